import { Component, inject, input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { QuestionAnswerComponent } from './question-answer.component';

/** Shows frequent questions in a modal, so that the customer does not leave the flow below. */
@Component({
  selector: 'app-question-answer-modal',
  imports: [QuestionAnswerComponent],
  template: ` <app-question-answer [filename]="filename()" (left)="close()" /> `,
  host: { class: 'ion-page' },
})
export class QuestionAnswerModalComponent {
  readonly filename = input.required<string>();

  private readonly modals = inject(ModalController);

  protected close(): void {
    void this.modals.dismiss({ dismissed: true });
  }
}
