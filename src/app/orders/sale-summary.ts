import { inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, Validators } from '@angular/forms';
import { Observable } from 'rxjs';
import { isHandled } from '../core/api/handled-error';
import { CustomerService } from '../core/customer/customer.service';
import { whileInView } from '../core/in-view';
import { ExternalSpinnerProperties } from '../core/spinner/external-spinner.service';
import { SendingService } from '../core/sending.service';
import { TermsAnswer, TermsService } from '../core/terms.service';
import { validateEmailFormat } from '../shared/inputs/email-validators';
import { hasArrived, OrderEnd } from './order.service';
import { PreSaleRecordService } from './pre-sale/pre-sale-record.service';

/**
 * What every page has that sums up a sale: whom to write to, the terms, and the order. The page holds for
 * the sale that it was opened with: after its order, or when another one has begun, there is nothing to
 * order here, and it `leaves`.
 */
export function saleSummary(hasOffer: () => boolean, leave: () => unknown) {
  const record = inject(PreSaleRecordService);
  const terms = inject(TermsService);
  const answered = takeUntilDestroyed<TermsAnswer>();
  const sending = inject(SendingService);
  const results = record.current;
  const isPending = signal(false);
  const isAccepted = signal(false);
  /** The terms themselves, and not only their tick. */
  const hasRead = signal(false);
  const email = new FormControl(inject(CustomerService).selectedCustomer.current?.email ?? '', {
    nonNullable: true,
    validators: [Validators.required, validateEmailFormat],
  });
  const emailStatus = toSignal(email.statusChanges, { initialValue: email.status });

  whileInView(() => {
    const isOpen = hasOffer() && !!results?.salesID && record.isLast(results);
    if (!isPending() && !isOpen) leave();
    return undefined;
  });

  return {
    results,
    isPending,
    isAccepted,
    hasRead,
    email,
    hasEmail: () => emailStatus() === 'VALID',

    /** Ask before the page of the terms opens: its answer comes while this one is hidden. */
    askTerms(): void {
      terms
        .ask()
        .pipe(answered)
        .subscribe((answer) => {
          hasRead.set(answer.isAccepted);
          isAccepted.set(answer.isAccepted);
        });
    },

    /** `follow` hears of every end but those for which the customer sees a page already. */
    send(
      order$: Observable<OrderEnd>,
      cover: Partial<ExternalSpinnerProperties>,
      follow: (end: OrderEnd) => unknown,
    ): void {
      sending.run(order$, cover).subscribe((end) => {
        if (!hasArrived(end) && isHandled(end.error)) isPending.set(false);
        else follow(end);
      });
    },
  };
}
