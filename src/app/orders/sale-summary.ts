import { inject } from '@angular/core';
import { whileInView } from '../core/in-view';
import { orderForm } from './order-form';
import { PreSaleRecordService } from './pre-sale/pre-sale-record.service';

/**
 * Form of a page that sums up a sale. The page can order only the sale with which it was opened. When that sale is
 * ordered, or another one has begun, `leave` takes the customer away as soon as the page shows again.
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
