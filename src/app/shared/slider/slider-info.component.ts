import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { ModalController } from '@ionic/angular/modal-controller';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { SlidesComponent } from './slides.component';
import { TutorialSlide } from './tutorial-slide';

/** A short tutorial, opened as a full-screen modal. */
@Component({
  selector: 'app-slider-info',
  imports: [IonButton, IonContent, IonFooter, IonHeader, IonToolbar, SlidesComponent],
  templateUrl: './slider-info.component.html',
  styleUrl: './slider-info.component.scss',
  host: { class: 'ion-page mz-plain' },
})
export class SliderInfoComponent {
  readonly steps = input<TutorialSlide[]>([]);
  readonly showOmitir = input(true);
  /** Category of the tutorial's events in analytics. */
  readonly firebaseTitle = input('onboarding');

  private readonly modals = inject(ModalController);
  private readonly analytics = inject(AnalyticsService);
  private readonly slides = viewChild.required(SlidesComponent);

  protected readonly activeIndex = signal(0);
  private readonly isLast = computed(() => this.activeIndex() >= this.steps().length - 1);
  protected readonly textButton = computed(() => (this.isLast() ? 'Entiendo' : 'Siguiente'));

  protected getIndex(index: number): void {
    this.activeIndex.set(index);
    this.report('view', this.firebaseTitle());
  }

  protected nextSlide(): void {
    this.report('click', 'siguiente');
    if (this.isLast()) void this.modals.dismiss();
    else this.slides().next();
  }

  protected salirOmitir(): void {
    this.report('click', 'omitir');
    this.report('view', this.firebaseTitle());
    void this.modals.dismiss();
  }

  private report(action: string, label: string): void {
    const slide = this.activeIndex() + 1;
    void this.analytics.report({
      product: null,
      gtm: [this.firebaseTitle(), action, `${label}${slide}`],
    });
  }
}
