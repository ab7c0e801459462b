import { inject } from '@angular/core';
import { goHome } from '../go-home';
import { whileInView } from '../in-view';
import { DebtPaymentService } from './debt-payment.service';

/**
 * Returns a function that opens the payment from a page that says that something is owed. Who comes back from there may
 * have paid, so the home opens instead of this page.
 */
export function overduePayment(): () => void {
  const debtPayment = inject(DebtPaymentService);
  const leave = goHome();
  let hasSeenBills = false;
  whileInView(() => {
    if (hasSeenBills) void leave();
  });
  return () => {
    hasSeenBills = true;
    void debtPayment.payOverdue();
  };
}
