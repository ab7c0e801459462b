import { Component, computed, input, OnInit } from '@angular/core';
import { onePageBack } from '../../core/navigation/one-page-back';
import { QUESTIONS, stepTo } from '../addresses';
import { QuestionAnswerComponent } from './question-answer.component';

/** Shows one group of questions, which the address names. */
@Component({
  selector: 'app-question-section',
  imports: [QuestionAnswerComponent],
  template: `
    <app-question-answer
      [filename]="isCombo() ? 'disney.json' : (filename() ?? '')"
      [title]="unlessCombo(title())"
      [imageUrl]="unlessCombo(imageUrl())"
      [description]="unlessCombo(description())"
      [question]="unlessCombo(question())"
      (left)="goBack()"
    />
  `,
  host: { class: 'ion-page' },
})
export class QuestionSectionPage implements OnInit {
  /** True for the partner's questions, from the route's data, whatever the query says. */
  readonly isCombo = input(false);
  readonly filename = input<string>();
  readonly title = input<string>();
  readonly imageUrl = input<string>();
  readonly description = input<string>();
  readonly question = input<string>();
  /** Query parameter: set when the partner's flow has opened the page. */
  readonly fromDisney = input<string>();

  private readonly onePageBack = onePageBack();
  private readonly stepTo = stepTo();
  private readonly isPartner = computed(() => this.isCombo() || !!this.fromDisney());

  protected readonly unlessCombo = (text: string | undefined) =>
    this.isCombo() ? undefined : text;

  ngOnInit(): void {
    if (!this.isCombo() && !this.filename()) void this.stepTo(QUESTIONS, true); // the address names no group
  }

  protected async goBack(): Promise<void> {
    if (this.isPartner() && (await this.onePageBack())) return;
    await this.stepTo(QUESTIONS, true);
  }
}
