import type { Bill, Customer } from '../customer.ts';
import type { Operations, Reply } from '../operation.ts';
import { refusal } from '../operation.ts';

const family = 'api-ne-customermanagement-debts-oc/v1/debts/v1/';

export const isOverdue = ({ expiration }: Bill) => expiration === 1;

/** The bills of the product in which `field` holds `code`, in a list that each back office names. */
function bills(customer: Customer, field: string, code: unknown, list: string): Reply {
  const product = customer.products.find((one) => code && one[field] === code);
  if (!product) return refusal(404, '404', 'unknown product');
  return { body: { data: { [list]: customer.bills[product.identifier] ?? [] } } };
}

/** What a product owes. */
export default {
  [`POST ${family}consultdebts`]: {
    headers: 'convergentTest',
    answer: ({ body, customer }) => {
      const { codPayment, codService, documentNumber } = body;
      const isByIdentifier = codService === 'T' || codService === 'C';
      // products of other kinds of service are known by their subscriber, and the document names them
      const [document] = String(documentNumber).split('-');
      if (document !== customer.documentNumber) return refusal(403, '403', 'not the owner');
      const field = isByIdentifier ? 'identifier' : 'subscriberCode';
      return bills(customer, field, codPayment, 'invoiceList');
    },
  },
  [`POST ${family}jxconsultdebts`]: {
    headers: 'convergentTest',
    answer: ({ body, customer }) => {
      const [home] = (body['products'] ?? []) as { codPayment?: string }[];
      return bills(customer, 'identifier', home?.codPayment, 'invoiceList');
    },
  },
  [`POST ${family}getinvoices`]: {
    headers: 'convergentTest',
    answer: ({ body, customer }) => {
      const { subscriberCode } = (body['data'] ?? {}) as { subscriberCode?: string };
      return bills(customer, 'subscriberCode', subscriberCode, 'recibosList');
    },
  },
} satisfies Operations;
