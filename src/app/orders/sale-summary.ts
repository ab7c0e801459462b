import { inject } from '@angular/core';
import { whileInView } from '../core/in-view';
import { orderForm } from './order-form';
import { PreSaleRecordService } from './pre-sale/pre-sale-record.service';

/**
 * The form of a page that sums a sale up, for the sale with which it was opened. Once that was ordered, or another sale
 * has begun, there is nothing to order here: `leave` leads the customer away when the page shows again.
 */
export function saleSummary(hasOffer: () => boolean, leave: () => unknown) {
  const record = inject(PreSaleRecordService);
  const results = record.current;
  const form = orderForm();
  whileInView(() => {
    const isOpen = hasOffer() && !!results?.salesID && record.isLast(results);
    if (!form.isPending() && !isOpen) leave();
  });
  return { ...form, results };
}
