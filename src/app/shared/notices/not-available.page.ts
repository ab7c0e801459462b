import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { StartUpService } from '../../core/start-up/start-up.service';
import { ResultComponent } from '../result/result.component';

/** Stands at the address of every page that the app does not have yet. */
@Component({
  selector: 'app-not-available',
  imports: [IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/img/empty_question.svg"
      heading="Muy pronto"
      [lines]="['Esta parte de Mi Zelkoran todavía no está lista.']"
    >
      <ion-button (click)="back()">Volver</ion-button>
    </app-result>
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
