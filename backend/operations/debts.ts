import type { Bill, Customer, Product } from '../customer.ts';
import type { Call, Operations, Reply } from '../operation.ts';
import { refusal } from '../operation.ts';

const family = 'api-ne-customermanagement-debts-oc/v1/debts/v1/';

export const isOverdue = ({ expiration }: Bill) => expiration === 1;

const amountOf = (bills: readonly Bill[]) =>
  bills.reduce((sum, bill) => sum + Number(bill['taxTotal']), 0);

const productWith = ({ products }: Customer, field: string, code: unknown): Product | undefined =>
  products.find((one) => code && one[field] === code);

/** As the older back offices answer. The checks before a sale look for the list inside `data`. */
function debts(customer: Customer, product: Product | undefined): Reply {
  if (!product) return refusal(404, '404', 'unknown product');
  const invoiceList = customer.bills[product.identifier] ?? [];
  return {
    body: {
      codeStatusDebt: invoiceList.length ? (invoiceList.some(isOverdue) ? 'V' : 'P') : 'S',
      // a bundle whose services have bills of their own
      debtConsolidatorMode:
        new Set(invoiceList.map((one) => one['codService'])).size > 1 ? '1' : '0',
      invoiceList,
      positiveAmount: { amount: 0 },
      sumTaxTotal: amountOf(invoiceList).toFixed(2),
      data: { invoiceList },
    },
  };
}

interface PaymentItem {
  itemId?: string;
  amount?: string;
  itemInvoiceDate?: string;
}

/** The address of a page on which these bills can be paid. Paid bills are gone from the next answer. */
function paymentPage(call: Call, accountId: unknown, items: unknown): string | null {
  const { customer, journey, origin } = call;
  const product = productWith(customer, 'accountCode', accountId);
  if (!product || !Array.isArray(items) || !items.length) return null;
  const unpaid = customer.bills[product.identifier] ?? [];
  const chosen = (items as PaymentItem[]).map((item) =>
    unpaid.find(
      (bill) =>
        bill['billNo'] === item.itemId &&
        bill['taxTotal'] === item.amount &&
        /^\d{8}$/.test(item.itemInvoiceDate ?? ''),
    ),
  );
  if (!chosen.every((bill) => bill !== undefined)) return null;
  journey.payments.push(() => {
    customer.bills[product.identifier] = unpaid.filter((bill) => !chosen.includes(bill));
  });
  const amount = amountOf(chosen).toFixed(2);
  return `${origin.pages}/pago?pago=${journey.payments.length}&monto=${amount}`;
}

/** The pages that draw a bill, and under which name the answer has their address. */
const BILL_PAGES = {
  verolisurl: 'verolisURL',
  verolisurlhogar: 'verolisURLHogar',
  verolisurlmovil: 'verolisURLMovil',
};

/** A bill comes back with every field that it was sent with, null too. */
function isAsSent({ bills }: Customer, invoices: unknown): boolean {
  const written = (bill: unknown) => JSON.stringify(bill).replaceAll('"', ''); // numbers may be texts
  const sent = Object.values(bills).flat().map(written);
  return Array.isArray(invoices) && invoices.every((bill) => sent.includes(written(bill)));
}

/** What a product owes, and where it is paid. */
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
      return debts(customer, productWith(customer, field, codPayment));
    },
  },
  [`POST ${family}jxconsultdebts`]: {
    headers: 'convergentTest',
    answer: ({ body, customer }) => {
      const [home] = (body['products'] ?? []) as { codPayment?: string }[];
      return debts(customer, productWith(customer, 'identifier', home?.codPayment));
    },
  },
  [`POST ${family}getinvoices`]: {
    headers: 'convergentTest',
    answer: ({ body, customer }) => {
      const { subscriberCode } = (body['data'] ?? {}) as { subscriberCode?: string };
      const product = productWith(customer, 'subscriberCode', subscriberCode);
      if (!product) return refusal(404, '404', 'unknown product');
      const recibosList = customer.bills[product.identifier] ?? [];
      const totalAmount = amountOf(recibosList);
      return {
        body: { responseCode: recibosList.length ? '0' : '2', data: { recibosList, totalAmount } },
      };
    },
  },
  [`POST ${family}generatewebviewtoken`]: {
    headers: 'convergentTest',
    answer: (call) => {
      const { application, callbackUrl, accountId, paymentItems } = call.body;
      const url = paymentPage(call, accountId, paymentItems);
      if (application !== 'TARVO' || !callbackUrl || !url)
        return refusal(400, '400', 'no such payment');
      return { body: { responseCode: '0', data: { url } } };
    },
  },
  [`POST ${family}generatewebviewtokenpaychk`]: {
    headers: 'convergentTest',
    answer: (call) => {
      const payload = (call.body['payload'] ?? {}) as Record<string, unknown>;
      // chosen bills, or a single one
      const isOfMany = payload['version'] === '2.0';
      const items = isOfMany ? payload['paymentItems'] : [payload];
      const url = paymentPage(call, payload['accountId'], items);
      if (!url || (!isOfMany && !payload['displayedText']))
        return refusal(400, '400', 'no such payment');
      return { body: { responseData: { url } } };
    },
  },
  ...Object.fromEntries(
    Object.entries(BILL_PAGES).map(([path, field]) => [
      `POST ${family}${path}`,
      {
        headers: 'convergentTest' as const,
        answer: ({ body, customer, origin }: Call) => {
          if (
            body['documentNumber'] !== customer.documentNumber ||
            !isAsSent(customer, body['invoiceList'])
          )
            return refusal(403, '403', 'not the owner');
          return { body: { [field]: `${origin.pages}/recibo?de=${path}` } };
        },
      },
    ]),
  ),
} satisfies Operations;
