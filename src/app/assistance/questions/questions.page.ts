import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { whileInView } from '../../core/in-view';
import { HeaderComponent } from '../../shared/header/header.component';
import { FaultPages, QUESTION_SECTION } from '../addresses';
import { FaqSectionEntry, QuestionsService } from './questions.service';

/** Lists what customers with the same kind of product ask. */
@Component({
  selector: 'app-assistance-question',
  imports: [HeaderComponent, IonContent, IonSkeletonText],
  template: `
    <app-header title="Preguntas Frecuentes" [below]="hub" reported />
    <ion-content>
      <main class="mz-page">
        @if (sections(); as sections) {
          @if (sections.length) {
            <div class="mz-card mz-list">
              @for (section of sections; track $index) {
                <button class="mz-row" (click)="question(section)">
                  <span>{{ section.title }}</span>
                  <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
                </button>
              }
            </div>
          } @else {
            <div class="mz-card mz-empty">
              <img src="assets/img/empty_question.svg" alt="" />
              <p class="mz-lead">Por ahora no hay preguntas para tu servicio.</p>
            </div>
          }
        } @else {
          <div class="mz-card mz-list" aria-busy="true">
            @for (row of [1, 2, 3, 4]; track row) {
              <div class="mz-row"><ion-skeleton-text animated /></div>
            }
          </div>
        }
      </main>
    </ion-content>
  `,
  styles: `
    .mz-row > span {
      flex: 1;
    }
  `,
  host: { class: 'ion-page' },
})
export class QuestionsPage {
  private readonly router = inject(Router);
  private readonly questions = inject(QuestionsService);
  private readonly analytics = inject(AnalyticsService);

  protected readonly hub = FaultPages.hub;
  protected readonly sections = signal<readonly FaqSectionEntry[] | null>(null);

  constructor() {
    whileInView(() => {
      void this.analytics.report({ firebaseBasic: 'home_preguntas_frecuentes' });
      return this.questions
        .getSections()
        .subscribe((sections) =>
          this.sections.set(
            sections.filter(({ state, fileName, title }) => state && fileName && title),
          ),
        );
    });
  }

  protected question({ fileName, imageUrl, description, title }: FaqSectionEntry): void {
    void this.analytics.report({ firebaseBasic: `${fileName!.split('.json')[0]}_faq_click` });
    void this.router.navigate([QUESTION_SECTION], {
      queryParams: { filename: fileName, imageUrl, description, title },
    });
  }
}
