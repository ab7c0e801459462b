import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { StartUpService } from '../../core/start-up/start-up.service';

/** Stands at the address of every page that the app does not have yet. */
@Component({
  selector: 'app-not-available',
  imports: [IonButton, IonContent, IonFooter],
  template: `
    <ion-content>
      <main class="mz-page">
        <div class="mz-result">
          <img src="assets/img/empty_question.svg" alt="" />
          <h1 class="mz-display">Muy pronto</h1>
          <p class="mz-lead">Esta parte de Mi Zelkoran todavía no está lista.</p>
        </div>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button (click)="back()">Volver</ion-button>
      </div>
    </ion-footer>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class NotAvailablePage {
  private readonly nav = inject(NavController);
  private readonly startUp = inject(StartUpService);

  protected async back(): Promise<void> {
    // opened by a link, it has no page to go back to
    if (!(await this.nav.pop())) this.startUp.open();
  }
}
