import { inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, Validators } from '@angular/forms';
import { Observable } from 'rxjs';
import { isHandled } from '../core/api/handled-error';
import { CustomerService } from '../core/customer/customer.service';
import { SendingService } from '../core/sending.service';
import { ExternalSpinnerProperties } from '../core/spinner/external-spinner.service';
import { TermsAnswer, TermsService } from '../core/terms.service';
import { validateEmailFormat } from '../shared/inputs/email-validators';
import { hasArrived, OrderEnd } from './order.service';

/** Parts that every page with an order needs: the mail address, the terms, and the order itself. */
export function orderForm() {
  const terms = inject(TermsService);
  const answered = takeUntilDestroyed<TermsAnswer>();
  const sending = inject(SendingService);
  const isPending = signal(false);
  const isAccepted = signal(false);
  /** True once the page of the terms was accepted; `isAccepted` also follows the box beside them. */
  const hasRead = signal(false);
  const email = new FormControl(inject(CustomerService).selectedCustomer.current?.email ?? '', {
    nonNullable: true,
    validators: [Validators.required, validateEmailFormat],
  });
  const emailStatus = toSignal(email.statusChanges, { initialValue: email.status });

  return {
    isPending,
    isAccepted,
    hasRead,
    email,
    hasEmail: () => emailStatus() === 'VALID',

    /** Waits for the customer's answer to the terms. Call it before the page of the terms opens and hides this one. */
    askTerms(onAnswer?: (isAccepted: boolean) => unknown): void {
      terms
        .ask()
        .pipe(answered)
        .subscribe((answer) => {
          hasRead.set(answer.isAccepted);
          isAccepted.set(answer.isAccepted);
          onAnswer?.(answer.isAccepted);
        });
    },

    /** Sends the order. `follow` gets its end, unless the customer already sees a page about the failure. */
    send(
      order: () => Observable<OrderEnd>,
      cover: Partial<ExternalSpinnerProperties>,
      follow: (end: OrderEnd) => unknown,
    ): void {
      sending.run(order, cover).subscribe((end) => {
        if (!hasArrived(end) && isHandled(end.error)) isPending.set(false);
        else follow(end);
      });
    },
  };
}
