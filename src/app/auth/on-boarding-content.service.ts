import { inject, Injectable } from '@angular/core';
import { concatMap, filter, map, Observable, take } from 'rxjs';
import { ContentService } from '../core/content.service';
import { ModalOpenerService } from '../core/modal/modal-opener.service';
import { ModalService } from '../core/modal/modal.service';
import { StorageService } from '../core/storage/storage.service';
import { TutorialSlide } from '../shared/slider/tutorial-slide';

/** A shortcut that works without signing in. */
export interface LoginOption {
  img: string;
  title: string;
  link: string;
  status: boolean;
  order: number;
}

const OPTIONS = 6;
const SLIDES = 4;

const shown = <T extends { status: boolean; order: number }>(entries: T[]) =>
  entries.filter(({ status }) => status).sort((one, other) => one.order - other.order);

/** Shortcuts and tutorial of the on-boarding pages. The tutorial shows once in each installation. */
@Injectable({ providedIn: 'root' })
export class OnBoardingContentService {
  private readonly storage = inject(StorageService);
  private readonly modals = inject(ModalOpenerService);
  private readonly modalService = inject(ModalService);
  private readonly content = inject(ContentService);

  getOptions(): Observable<LoginOption[]> {
    return this.content
      .getStorage<LoginOption[]>(0, 'OPTIONS_ONBOARDING')
      .pipe(map((options) => shown(options.slice(0, OPTIONS))));
  }

  getSteps(): Observable<TutorialSlide[]> {
    return this.content.getStorage<TutorialSlide[]>(0, 'STEPS_ONBOARDING').pipe(map(shown));
  }

  isTutorialDue(): boolean {
    return this.storage.getData('IS_ONBOARDING_SHOWED') !== 'true';
  }

  /** Shows the tutorial once start-up has no more permissions to ask for. */
  offerTutorial(slides: TutorialSlide[]): Observable<void> {
    return this.modalService.isProminentModalDidDismiss().pipe(
      filter((isDone) => isDone && slides.length > 0),
      take(1),
      concatMap(() => this.openTutorial(slides.slice(0, SLIDES))),
    );
  }

  private async openTutorial(steps: TutorialSlide[]): Promise<void> {
    const { SliderInfoComponent } = await import('../shared/slider/slider-info.component');
    this.storage.setData('IS_ONBOARDING_SHOWED', 'true');
    await this.modals.open('Bienvenida', SliderInfoComponent, { steps });
  }
}
