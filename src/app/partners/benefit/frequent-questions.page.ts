import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { RouterService } from '../../core/navigation/router.service';
import { HeaderComponent } from '../../shared/header/header.component';

/** Lists two questions about the partner videos. No page of the app leads here, only the address. */
@Component({
  selector: 'app-disney-frequent-questions',
  imports: [HeaderComponent, IonContent],
  template: `
    <app-header title="Preguntas frecuentes" backTo="/intranet/summary" />
    <ion-content>
      <main class="mz-page">
        <h2 class="mz-display">Selecciona una consulta sobre tu beneficio</h2>
        <img class="mz-icon" data-size="tile" src="assets/quorvandix/disney/combo.svg" alt="" />
        <div class="mz-card mz-list">
          @for (question of questions; track question) {
            <button class="mz-row" (click)="goToFQ()">
              <img class="mz-icon" src="assets/icon/icon_question.svg" alt="" />
              <span>{{ question }}</span>
              <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
            </button>
          }
        </div>
      </main>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class FrequentQuestionsPage {
  private readonly router = inject(RouterService);

  protected readonly questions = [
    'Tengo una cuenta Disney+ pero quiero afiliarlo con Zelkoran',
    '¿Cómo obtengo ayuda para mi servicio Zevod+?',
  ];

  /** Opens the answer, the same one for both questions. */
  protected goToFQ(): void {
    void this.router.navigateValidatingSuspension(['/intranet/disney-fq-content'], 'disney home', {
      replaceUrl: true,
    });
  }
}
