import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';

/** How a check ended that was not passed: why, one way on, and a cross. */
@Component({
  selector: 'app-check-outcome',
  imports: [IonButton, IonButtons, IonContent, IonFooter, IonHeader, IonToolbar],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="end">
          <ion-button fill="clear" aria-label="Cerrar" (click)="closed.emit()">
            <img src="assets/icon/svg/biometria/Close.svg" alt="" />
          </ion-button>
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <main class="mz-page">
        <div class="mz-result">
          <img [src]="picture()" alt="" />
          <h1 class="mz-display">{{ heading() }}</h1>
          <ng-content />
        </div>
        @if (contingent()) {
          <p class="mz-notice">
            <img class="mz-icon" src="assets/icon/svg/biometria/icon-exclamation.svg" alt="" />
            Si no puedes pasar la validación acércate a nuestras tiendas, un asesor te ayudará
          </p>
        }
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button (click)="chosen.emit()">{{ action() }}</ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    :host {
      display: contents;
    }

    h1 {
      white-space: pre-line;
    }

    .mz-result {
      padding-inline: 0;
    }

    .mz-result > img {
      width: clamp(120px, 66vh - 340px, 264px);
    }

    .mz-notice {
      text-align: start;
    }
  `,
})
export class CheckOutcomeComponent {
  readonly picture = input.required<string>();
  readonly heading = input.required<string>();
  /** Whether the shops help. */
  readonly contingent = input.required<boolean>();
  /** What the button says. */
  readonly action = input.required<string>();
  readonly chosen = output();
  readonly closed = output();
}
