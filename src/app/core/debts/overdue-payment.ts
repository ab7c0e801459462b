import { inject } from '@angular/core';
import { goHome } from '../go-home';
import { whileInView } from '../in-view';
import { DebtPaymentService } from './debt-payment.service';

/** Follows each notice that an overdue bill has to be paid first: a payment can take a day to count. */
export const IF_PAID = 'Si ya pagaste, en un plazo máximo de 24\u00a0horas podrás hacerlo.';

/**
 * Returns a function that opens the payment from a page that says that something is owed. Who comes back from there may
 * have paid, so `goOn` opens another page instead of this one.
 */
export function overduePayment(goOn: () => unknown = goHome()): () => Promise<void> {
  const debtPayment = inject(DebtPaymentService);
  let hasSeenBills = false;
  whileInView(() => {
    if (hasSeenBills) goOn();
  });
  return () => {
    hasSeenBills = true;
    return debtPayment.payOverdue();
  };
}
