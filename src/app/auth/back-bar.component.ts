import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { onBackKey } from '../core/back-key';

/** Plain bar with a back arrow. The phone's back button does the same as the arrow, even where the arrow is hidden. */
@Component({
  selector: 'app-back-bar',
  imports: [IonButton, IonHeader, IonToolbar],
  template: `
    <ion-header>
      <ion-toolbar>
        @if (hasArrow() && !isBusy()) {
          <ion-button slot="start" fill="clear" aria-label="Volver" (click)="back.emit()">
            <img src="assets/icon/auth-tobe/arrow-header-black.svg" alt="" />
          </ion-button>
        }
      </ion-toolbar>
    </ion-header>
  `,
  styles: ':host { display: contents }',
})
export class BackBarComponent {
  readonly hasArrow = input(true);
  /** True while something runs that the customer must not leave: back then does nothing. */
  readonly isBusy = input(false);
  readonly back = output();

  constructor() {
    onBackKey(() => {
      if (!this.isBusy()) this.back.emit();
    });
  }
}
