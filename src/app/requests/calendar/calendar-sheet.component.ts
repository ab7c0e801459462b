import { Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { ModalController } from '@ionic/angular/modal-controller';

/**
 * Frame of a calendar above a form: the chosen days, the months, the button. A `p` inside shows above the button. The
 * cross closes it without a choice.
 */
@Component({
  selector: 'app-calendar-sheet',
  imports: [IonButton, IonButtons, IonContent, IonFooter, IonHeader, IonToolbar],
  template: `
    <ion-header>
      <ion-toolbar>
        @if (heading()) {
          <h1>{{ heading() }}</h1>
        }
        <ion-buttons slot="end">
          <ion-button fill="clear" aria-label="Cerrar" (click)="close()">
            <img src="assets/icon/close_modal.svg" alt="" />
          </ion-button>
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <main class="mz-page">
        <dl aria-live="polite">
          @for (day of days(); track $index) {
            <div>
              <dt>{{ day[0] }}</dt>
              <dd>{{ day[1] }}</dd>
            </div>
          }
        </dl>
        <ng-content />
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ng-content select="p" />
        <ion-button [disabled]="!isReady()" (click)="confirmed.emit()">Continuar</ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    /* leaves room for the cross on the same line, to save height for the days */
    h1 {
      padding: var(--mz-2) 52px;
      font: var(--mz-title);
      text-align: center;
    }

    dl {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--mz-3);
      margin: 0;
    }

    dl > div {
      padding: var(--mz-2) var(--mz-4);
      border-radius: var(--mz-r-small);
      background: var(--mz-action-soft);
      text-align: start;
    }

    dt {
      font: var(--mz-caption);
      color: var(--mz-good);
    }

    dd {
      margin: 0;
      min-height: 1.5rem;
      font: var(--mz-strong);
    }

    /* on a small phone all six weeks of a month fit */
    @container page (max-height: 37.5rem) {
      .mz-page {
        gap: var(--mz-1);
        padding-block: var(--mz-2) 0;
      }

      dl > div {
        display: flex;
        flex-wrap: wrap;
        align-items: baseline;
        justify-content: space-between;
        padding-block: var(--mz-1);
      }

      .mz-actions {
        gap: var(--mz-2);
        padding-block: var(--mz-2);
      }
    }
  `,
})
export class CalendarSheetComponent {
  readonly heading = input('');
  readonly days = input.required<readonly [label: string, day: string][]>();
  readonly isReady = input.required<boolean>();
  readonly confirmed = output();

  private readonly modals = inject(ModalController);

  protected close(): void {
    void this.modals.dismiss();
  }
}
