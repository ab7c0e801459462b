import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { HeaderComponent } from '../../shared/header/header.component';

/** Shows an answer about the partner videos. Its text is a placeholder until the operator has written one. */
@Component({
  selector: 'app-disney-fq-content',
  imports: [HeaderComponent, IonContent],
  template: `
    <app-header title="Preguntas frecuentes" backTo="/intranet/summary" />
    <ion-content>
      <main class="mz-page" tabindex="0">
        <h2 class="mz-display">Tengo una cuenta Disney+ pero quiero afiliarlo con Zelkoran</h2>
        <p class="mz-card">
          Si tienes una cuenta en Disney+ y/o Star+, usa el mismo correo electrónico al activar tu
          beneficio.
        </p>
      </main>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class FrequentAnswerPage {}
