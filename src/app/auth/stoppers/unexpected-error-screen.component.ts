import { Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonRouterLink } from '@ionic/angular/ion-router-link';
import { AuthStepResult } from '../sign-in-records';

/** A call of the flow failed; the code helps an adviser. */
@Component({
  selector: 'app-unexpected-error-screen',
  imports: [IonButton, IonContent, IonFooter, IonRouterLink, RouterLink],
  template: `
    <ion-content>
      <main class="mz-page">
        <div class="mz-result">
          <img src="assets/icon/svg/error_2.png" alt="" />
          <h1 class="mz-display">¡Oh no, algo sucedió!</h1>
          <p class="mz-lead">Código de error: {{ infoError()?.codigo_error }}</p>
        </div>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button routerLink="/auth-tobe/on-boarding" replaceUrl>Volver al inicio</ion-button>
      </div>
    </ion-footer>
  `,
  styles: ':host { display: contents }',
})
export class UnexpectedErrorScreenComponent {
  readonly infoError = input<AuthStepResult | null>();
}
