import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ModalController } from '@ionic/angular/modal-controller';
import { AnalyticsService } from '../../core/analytics/analytics.service';

/** Explains how the app uses the customer's data, before the phone asks for permissions; closes with the answer. */
@Component({
  selector: 'app-modal-prominent-disclosure-qpr',
  imports: [IonButton, IonContent, IonFooter],
  templateUrl: './modal-prominent-disclosure-qpr.component.html',
  styles: `
    .mz-page {
      text-align: start;
    }

    h2 {
      font: var(--mz-strong);
      margin-top: var(--mz-2);
    }

    li + li {
      margin-top: var(--mz-1);
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class ModalProminentDisclosureQprComponent {
  private readonly modals = inject(ModalController);
  private readonly analytics = inject(AnalyticsService);

  constructor() {
    void this.analytics.report({ firebasePlain: 'politicas_view' });
  }

  protected answer(isAllowed: boolean): void {
    const word = isAllowed ? 'permitir' : 'denegar';
    void this.analytics.report({ firebasePlain: `politicas_${word}_click` });
    void this.modals.dismiss(isAllowed);
  }
}
