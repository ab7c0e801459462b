import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { Observable, Subject, take } from 'rxjs';
import { inLima, localMoment } from './dates';

/** The customer's answer, and its time: "YYYY-MM-DD HH:mm:ss.SSS". */
export interface TermsAnswer {
  isAccepted: boolean;
  at: string;
}

/** An answer with the present time. */
export function acceptedNow(isAccepted = true): TermsAnswer {
  const now = inLima();
  const milliseconds = String(now.getMilliseconds()).padStart(3, '0');
  return { isAccepted, at: `${localMoment(now)}.${milliseconds}` };
}

/**
 * Carries the answer from a page of terms to the page that has opened it. Only the page that asked last gets it, and
 * only once, so that it never counts for another purchase.
 */
@Injectable({ providedIn: 'root' })
export class TermsService {
  private asked = new Subject<TermsAnswer>();

  /** Call it before the page of terms opens. The result completes after the answer, or when another page asks. */
  ask(): Observable<TermsAnswer> {
    this.asked.complete();
    this.asked = new Subject();
    return this.asked.pipe(take(1));
  }

  answer(isAccepted: boolean): void {
    this.asked.next(acceptedNow(isAccepted));
  }
}

/** Returns a function that opens a page of terms. `answered` gets the answer before this page is in view again. */
export function termsOpener(answered: (answer: TermsAnswer) => void): (address: string) => void {
  const terms = inject(TermsService);
  const nav = inject(NavController);
  const destroyRef = inject(DestroyRef);
  return (address) => {
    terms.ask().pipe(takeUntilDestroyed(destroyRef)).subscribe(answered);
    void nav.navigateForward(address);
  };
}
