import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { HeaderComponent } from '../../shared/header/header.component';

/** Menu for self-service. It has no entries yet. */
@Component({
  selector: 'app-menu-burguer',
  imports: [HeaderComponent, IonContent],
  template: `
    <app-header title="¿Que quieres hacer hoy?" control="close" backTo="/intranet/summary" quiet />
    <ion-content>
      <main class="mz-page">
        <div class="mz-section"><h2>Autogestion</h2></div>
      </main>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class MenuBurguerPage {}
