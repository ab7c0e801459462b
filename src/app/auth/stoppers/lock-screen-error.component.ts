import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonRouterLink } from '@ionic/angular/ion-router-link';

/** Too many tries, or an account that the gateway has locked. */
@Component({
  selector: 'app-lock-screen-error',
  imports: [IonButton, IonContent, IonFooter, IonRouterLink, RouterLink],
  template: `
    <ion-content>
      <main class="mz-page">
        <div class="mz-result">
          <img src="assets/img/auth-tobe/blocked-access.svg" alt="" />
          <h1 class="mz-display">Máximo de intentos permitidos</h1>
          <p class="mz-lead">
            Los datos ingresados no son correctos. Vuelve a intentarlo <b>en 15 minutos</b>.
          </p>
        </div>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button routerLink="/auth-tobe/on-boarding" replaceUrl>Ir al inicio</ion-button>
      </div>
    </ion-footer>
  `,
  styles: ':host { display: contents }',
})
export class LockScreenErrorComponent {}
