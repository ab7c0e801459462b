import { Directive, inject, signal } from '@angular/core';
import { filter } from 'rxjs';
import { onBackKey } from '../../core/back-key';
import { focusSteps } from '../../core/focus-steps';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { Answer } from '../answer';
import { FlowRecord } from '../flow-record.service';
import { LmaFlow } from '../lma-flow.service';
import { ShownOutcome } from '../outcomes';
import { Waiting } from '../waiting';

/**
 * Base of the pages that show the outcome of a step. The outcome can change while its page shows. Without an outcome
 * the flow begins again.
 */
@Directive()
export abstract class OutcomePage<T extends ShownOutcome> {
  protected readonly flow = inject(LmaFlow);
  protected readonly record = inject(FlowRecord);
  protected readonly goHome = goHome();
  protected readonly wait = new Waiting();
  protected readonly outcome = signal<T | null>(null);

  protected abstract readonly isShownHere: (outcome: ShownOutcome | null) => outcome is T;
  /** Shows an outcome. Runs when the page comes into view, and when the outcome changes. */
  protected abstract show(outcome: T): void;
  protected forget(): void {
    this.record.keep({ joining: undefined });
  }

  constructor() {
    onBackKey(() => void this.goHome());
    focusSteps(this.outcome);
    whileInView(() => {
      const { outcome$ } = this.flow;
      if (!this.isShownHere(outcome$.value)) void this.flow.backTo('home');
      const shown = outcome$
        .pipe(filter((outcome): outcome is T => this.isShownHere(outcome)))
        .subscribe((outcome) => {
          this.show(outcome);
          this.outcome.set(outcome);
        });
      shown.add(() => {
        this.forget();
        this.flow.forgetOutcome(this.outcome());
      });
      return shown;
    });
  }

  /** Asks whether there is room for one more line, and goes on. */
  protected addAnother(): void {
    const act = ({ outcome }: Answer) => this.flow.open(outcome, { replaceUrl: true });
    this.wait.during(this.flow.checkHolder(), act).subscribe();
  }
}
