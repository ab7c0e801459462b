import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';

/** Why a flow cannot simply go on: a picture, words, and the ways that lead further as buttons. */
@Component({
  selector: 'app-stopper',
  imports: [IonButton, IonContent, IonFooter, IonHeader, IonToolbar],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-button slot="start" fill="clear" aria-label="Volver" (click)="back.emit()">
          <img src="assets/icon/auth-tobe/arrow-header-black.svg" alt="" />
        </ion-button>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <main class="mz-page">
        <img class="mz-picture" [src]="picture()" alt="" />
        <h1 class="mz-display">{{ heading() }}</h1>
        <ng-content />
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ng-content select="ion-button" />
      </div>
    </ion-footer>
  `,
  styles: ':host { display: contents }',
})
export class StopperComponent {
  readonly picture = input.required<string>();
  readonly heading = input.required<string>();
  readonly back = output();
}
