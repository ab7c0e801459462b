import { Component, computed, input, OnInit } from '@angular/core';
import { onePageBack } from '../../core/navigation/one-page-back';
import { stepTo } from '../addresses';
import { QuestionAnswerComponent } from './question-answer.component';
import { QUESTIONS } from './question-pages';

/** The answers to one group of questions. Its address says which. */
@Component({
  selector: 'app-question-section',
  imports: [QuestionAnswerComponent],
  template: `
    <app-question-answer
      [filename]="isCombo() ? 'disney.json' : (filename() ?? '')"
      [title]="own(title())"
      [imageUrl]="own(imageUrl())"
      [description]="own(description())"
      [question]="own(question())"
      (left)="goBack()"
    />
  `,
  host: { class: 'ion-page' },
})
export class QuestionSectionPage implements OnInit {
  /** From the route: the partner's questions, whatever the query says. */
  readonly isCombo = input(false);
  readonly filename = input<string>();
  readonly title = input<string>();
  readonly imageUrl = input<string>();
  readonly description = input<string>();
  readonly question = input<string>();
  /** The partner's flow has opened it. */
  readonly fromDisney = input<string>();

  private readonly onePageBack = onePageBack();
  private readonly stepTo = stepTo();
  private readonly isPartner = computed(() => this.isCombo() || !!this.fromDisney());

  protected readonly own = (text: string | undefined) => (this.isCombo() ? undefined : text);

  ngOnInit(): void {
    if (!this.isCombo() && !this.filename()) void this.stepTo(QUESTIONS, true); // of no group
  }

  protected async goBack(): Promise<void> {
    if (this.isPartner() && (await this.onePageBack())) return;
    await this.stepTo(QUESTIONS, true);
  }
}
