import { inject } from '@angular/core';
import { whileInView } from '../core/in-view';
import { orderForm } from './order-form';
import { PreSaleRecordService } from './pre-sale/pre-sale-record.service';

/**
 * The form of a page that sums a sale up. It holds for the sale that it was opened with: after its order, or
 * when another one has begun, there is nothing to order here, and it `leaves`.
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
