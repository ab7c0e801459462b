import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ContentService } from '../../core/content.service';
import { whileInView } from '../../core/in-view';
import { onePageBack } from '../../core/navigation/one-page-back';
import { HeaderComponent } from '../../shared/header/header.component';
import { SlidesComponent } from '../../shared/slider/slides.component';

/** Slide with the gifts after a number of months as a customer; all texts may hold markup. */
interface PrepaidBonusSlide {
  /** 1 for the customer's own gift. */
  canje?: number;
  clientDurationTime?: string;
  clientDurationDescription?: string;
  description1?: string;
  duration1?: string;
  description2?: string;
  duration2?: string;
}

/** Shows which gifts a prepaid line gets after how many months. */
@Component({
  selector: 'app-bono-nativo-prepago-carrusel',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter, SlidesComponent],
  template: `
    <app-header title="Beneficios Prepagoooo" backTo="/intranet/summary" />
    <ion-content>
      <main class="mz-page">
        <h2 class="mz-display">¡A más tiempo con nosotros,<br />más beneficios!</h2>
        @if (slides().length) {
          <app-slides [count]="slides().length" (indexChange)="slideChanged($event)">
            @for (slide of slides(); track $index) {
              <article class="mz-card">
                <header [attr.data-own]="slide.canje === 1 ? '' : null">
                  <b [innerHTML]="slide.clientDurationTime"></b>
                  <p [innerHTML]="slide.clientDurationDescription"></p>
                </header>
                <p [innerHTML]="slide.description1"></p>
                <small [innerHTML]="slide.duration1"></small>
                <hr />
                <p [innerHTML]="slide.description2"></p>
                <small [innerHTML]="slide.duration2"></small>
              </article>
            }
          </app-slides>
        }
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button (click)="closeCarruselButton()">REGRESAR</ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    h2 {
      text-align: center;
    }

    article {
      scroll-snap-align: start;
      text-align: center;
    }

    header {
      margin-bottom: var(--mz-4);
      padding: var(--mz-3);
      border-radius: var(--mz-r-small);
      background: var(--mz-canvas);

      &[data-own] {
        background: var(--mz-good-soft);
      }
    }

    small {
      color: var(--mz-text-soft);
    }

    hr {
      border: 0;
      border-top: 1px solid var(--mz-line);
    }
  `,
  host: { class: 'ion-page' },
})
export class BonoNativoPrepagoCarruselComponent {
  private readonly nav = inject(NavController);
  private readonly pop = onePageBack();
  private readonly content = inject(ContentService);
  private readonly analytics = inject(AnalyticsService);
  protected readonly slides = signal<readonly PrepaidBonusSlide[]>([]);

  constructor() {
    whileInView(() =>
      this.content.getStorage<unknown>(0, 'BONO_PREP_CARR').subscribe({
        next: (file) => {
          if (Array.isArray(file)) this.slides.set(file as PrepaidBonusSlide[]);
        },
        error: () => undefined, // without slides the way back stays
      }),
    );
  }

  protected slideChanged(index: number): void {
    void this.analytics.report({ gtm: ['beneficios', 'conoce mas', `bene${index + 1}`] });
  }

  protected async closeCarruselButton(): Promise<void> {
    if (!(await this.pop()))
      await this.nav.navigateForward('/intranet/summary', { replaceUrl: true });
  }
}
