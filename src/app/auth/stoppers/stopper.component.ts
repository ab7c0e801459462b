import { Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { BackBarComponent } from '../back-bar.component';

/** Why a flow cannot simply go on: a picture, words, and the ways that lead further as buttons. */
@Component({
  selector: 'app-stopper',
  imports: [BackBarComponent, IonContent, IonFooter],
  template: `
    <app-back-bar (back)="back.emit()" />
    <ion-content>
      <main class="mz-page">
        <img class="mz-picture" [src]="picture()" alt="" />
        @if (heading(); as heading) {
          <h1 class="mz-display">{{ heading }}</h1>
        }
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
