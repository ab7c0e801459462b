import type { Operations } from '../operation.ts';
import { refusal } from '../operation.ts';
import { ordersInTheWay, ordersOf } from '../orders.ts';
import { serviceOf } from './codes.ts';
import { isOverdue } from './debts.ts';

const NEEDED = [
  'documentType',
  'originSystem',
  'originProductType',
  'restrictions',
  'searchOrder.fromDB',
  'searchOrder.fromService',
];

/** Operation that tells which orders are under way for a product, and whether it owes anything. */
export default {
  'GET api-ne-customermanagement-validationconvergent-oc/v1/restrictions': {
    headers: 'convergent',
    answer: ({ query, customer }) => {
      const missing = NEEDED.find((key) => !query.get(key));
      if (missing) return refusal(400, '400', `${missing} is missing`);
      const number = query.get('identifierNumber') ?? '';
      const product = serviceOf(customer, number);
      if (!product || query.get('documentNumber') !== customer.documentNumber)
        return refusal(404, '404', 'unknown product');
      const overdue = (...kinds: string[]) =>
        Number(
          kinds.includes(query.get('originProductType') ?? '') &&
            (customer.bills[number] ?? []).some(isOverdue),
        );
      return {
        body: {
          orders: ordersInTheWay(ordersOf(customer, number), query).map((order) => ({
            ...order,
            typeDesc: order.of?.replace('_', ' '),
          })),
          overdueReceiptsHogar: overdue('HOGAR'),
          overdueReceipts: overdue('MOVIL'),
          overdueReceiptsJX: overdue('JX'),
          ...(query.get('transactionType') === 'SUSPENSION' && !product['internetSpeed']
            ? { body: { suspensionAvailableDays: customer.suspensionDays?.[number] ?? 60 } }
            : {}),
        },
      };
    },
  },
} satisfies Operations;
