import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { goHome } from '../../core/go-home';

/** Welcomes a prepaid customer to a monthly plan. The order is a sample: no back end tells of it yet. */
@Component({
  selector: 'app-assistance-request-confirmation-prepost',
  imports: [IonButton, IonContent, IonFooter],
  template: `
    <ion-content>
      <main class="mz-page">
        <header class="mz-empty">
          <img src="assets/icon/svg/suspension/success_process.svg" alt="" />
          <h1 class="mz-display">Bienvenido a Pospago</h1>
          <p class="mz-lead">
            Te llegará un correo confirmando tu <br />cambio de plan al día siguiente.
          </p>
        </header>
        <section class="mz-card">
          <h2>Detalle del nuevo plan:</h2>
          <dl>
            @for (row of order; track row[0]) {
              <div>
                <dt>{{ row[0] }}</dt>
                <dd>{{ row[1] }}</dd>
              </div>
            }
          </dl>
        </section>
        <p class="icons">
          <img src="assets/icon/svg/migration-pre-post/shared.svg" alt="" />
          <img src="assets/icon/svg/migration-pre-post/download.svg" alt="" />
        </p>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button (click)="goHome()">Volver al inicio</ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    h2 {
      font: var(--mz-strong);
    }

    dl {
      display: grid;
      gap: var(--mz-2);
      margin: var(--mz-3) 0 0;
    }

    dl div {
      display: flex;
      justify-content: space-between;
      gap: var(--mz-4);
      font: var(--mz-small);
    }

    dt {
      color: var(--mz-text-soft);
    }

    dd {
      margin: 0;
      text-align: end;
    }

    .icons {
      display: flex;
      justify-content: center;
      gap: var(--mz-5);

      img {
        width: 60px;
        height: 50px;
      }
    }
  `,
  host: { class: 'ion-page' },
})
export class ConfirmationPrepostPage {
  protected readonly goHome = goHome();
  protected readonly order = [
    ['Número de orden:', 'ORD001-C004'],
    ['Fecha de solicitud:', '02/12/22 - 05:15pm'],
    ['Nuevo plan:', 'Plan Ahorro Mi Zelkoran S/35.90'],
    ['Internet:', '25GB'],
  ];
}
