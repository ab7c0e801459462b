import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { focusSteps } from '../core/focus-steps';
import { HeaderComponent } from '../shared/header/header.component';
import { InternalSpinnerComponent } from '../shared/loading/internal-spinner.component';
import { lmaAddress } from './addresses';
import { Waiting } from './waiting';

/** Frame of a page of the flow: its header, and its content, or a spinner while the page waits. */
@Component({
  selector: 'app-lma-frame',
  imports: [HeaderComponent, InternalSpinnerComponent, IonContent],
  template: `
    <app-header [title]="title()" [backTo]="backButton()" />
    <ion-content>
      @if (wait().isLoading()) {
        <app-internal-spinner
          [spinnerText]="wait().spinnerText()"
          [spinnerTextHidden]="wait().spinnerTextHidden()"
        />
      } @else {
        <main class="mz-page"><ng-content /></main>
      }
    </ion-content>
    @if (!wait().isLoading()) {
      <ng-content select="ion-footer" />
    }
  `,
})
export class LmaFrameComponent {
  readonly title = input('Líneas adicionales');
  readonly backButton = input(lmaAddress('home'));
  readonly wait = input(new Waiting());

  constructor() {
    focusSteps(computed(() => this.wait().isLoading()));
  }
}
