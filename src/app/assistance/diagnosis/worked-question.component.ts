import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

/** Asks in a page's footer whether the service works again. */
@Component({
  selector: 'app-worked-question',
  imports: [IonButton],
  template: `
    <h2>¿Funcionó?</h2>
    <div class="mz-actions" data-two>
      <ion-button fill="outline" [disabled]="isBusy()" (click)="worked.emit(false)">
        {{ no() }}
      </ion-button>
      <ion-button [disabled]="isBusy()" (click)="worked.emit(true)">{{ yes() }}</ion-button>
    </div>
  `,
  styles: `
    h2 {
      padding-top: var(--mz-4);
      font: var(--mz-title);
      text-align: center;
    }
  `,
})
export class WorkedQuestionComponent {
  readonly yes = input('SÍ');
  readonly no = input('NO');
  readonly isBusy = input(false);
  readonly worked = output<boolean>();
}
