import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { ResultComponent } from '../../shared/result/result.component';

/** Says why an identity check was not passed, with one button to go on and a cross to close the page. */
@Component({
  selector: 'app-check-outcome',
  imports: [IonButton, IonButtons, IonHeader, IonToolbar, ResultComponent],
  template: `
    <app-result [picture]="picture()" [heading]="heading()">
      <ion-header ngProjectAs="app-header">
        <ion-toolbar>
          <ion-buttons slot="end">
            <ion-button fill="clear" aria-label="Cerrar" (click)="closed.emit()">
              <img src="assets/icon/svg/biometria/Close.svg" alt="" />
            </ion-button>
          </ion-buttons>
        </ion-toolbar>
      </ion-header>
      <ng-content ngProjectAs=".mz-lead" />
      @if (contingent()) {
        <p class="mz-notice">
          <img class="mz-icon" src="assets/icon/svg/biometria/icon-exclamation.svg" alt="" />
          Si no puedes pasar la validación acércate a nuestras tiendas, un asesor te ayudará
        </p>
      }
      <ion-button (click)="chosen.emit()">{{ action() }}</ion-button>
    </app-result>
  `,
  styles: `
    .mz-notice {
      text-align: start;
    }
  `,
})
export class CheckOutcomeComponent {
  readonly picture = input.required<string>();
  /** Heading, which may hold line breaks. */
  readonly heading = input.required<string>();
  /** True when customers who fail get help in the shops. */
  readonly contingent = input.required<boolean>();
  /** Label of the button. */
  readonly action = input.required<string>();
  readonly chosen = output();
  readonly closed = output();
}
