import { Component, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

/** Asks in a page's footer whether the service works again. */
@Component({
  selector: 'app-worked-question',
  imports: [IonButton],
  template: `
    <h2>¿Funcionó?</h2>
    <div class="mz-actions" data-two>
      @for (answer of [false, true]; track answer) {
        <ion-button
          [fill]="answer ? 'solid' : 'outline'"
          [disabled]="isBusy()"
          (click)="choose(answer)"
        >
          @if (isBusy() && chosen() === answer) {
            <span slot="start" class="mz-ring" data-size="small"></span>
          }
          {{ answer ? yes() : no() }}
        </ion-button>
      }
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

  protected readonly chosen = signal<boolean | null>(null);

  protected choose(hasWorked: boolean): void {
    this.chosen.set(hasWorked);
    this.worked.emit(hasWorked);
  }
}
