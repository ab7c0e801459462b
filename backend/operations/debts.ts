import type { Bill, Customer, Product } from '../customer.ts';
import type { Call, Operations, Reply } from '../operation.ts';
import { refusal } from '../operation.ts';

const family = 'api-ne-customermanagement-debts-oc/v1/debts/v1/';

export const isOverdue = ({ expiration }: Bill) => expiration === 1;

const amountOf = (bills: readonly Bill[]) =>
  bills.reduce((sum, bill) => sum + Number(bill['taxTotal']), 0);

/** Product with this code. The code of a bundle's line finds the bundle, which has the line's bills. */
const productWith = ({ products }: Customer, field: string, code: unknown): Product | undefined =>
  products.find((product) =>
    [product, ...((product['phonesList'] ?? []) as Product[])].some(
      (one) => code && one[field] === code,
    ),
  );

/**
 * Reply with the debts of a product, in the form of the older back offices. The checks before a sale look for
 * the list inside `data`.
 */
function debts(customer: Customer, product: Product | undefined): Reply {
  if (!product) return refusal(404, '404', 'unknown product');
  const invoiceList = customer.bills[product.identifier] ?? [];
  return {
    body: {
      codeStatusDebt: invoiceList.length ? (invoiceList.some(isOverdue) ? 'V' : 'P') : 'S',
      // "1" for a bundle whose services have their own bills
      debtConsolidatorMode:
        new Set(invoiceList.map((one) => one['codService'])).size > 1 ? '1' : '0',
      invoiceList,
      positiveAmount: { amount: 0 },
      sumTaxTotal: amountOf(invoiceList).toFixed(2),
      data: { invoiceList },
    },
  };
}

/** Day by which a payment names a bill: when it falls due, in the older back offices when it was written. */
function dayOf({ values }: Product, bill: Bill): unknown {
  const { originSystem } = values as { originSystem: string };
  return bill[originSystem === 'QOST' ? 'invoiceDate' : 'originalInvoiceDate'];
}

interface PaymentItem {
  itemId?: string;
  amount?: string;
  itemInvoiceDate?: string;
}

/** Address of the page on which these bills can be paid. After that they are missing from the next answer. */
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
        item.itemInvoiceDate === dayOf(product, bill),
    ),
  );
  if (!chosen.every((bill) => bill !== undefined)) return null;
  journey.payments.push(() => {
    customer.bills[product.identifier] = unpaid.filter((bill) => !chosen.includes(bill));
  });
  const amount = amountOf(chosen).toFixed(2);
  return `${origin.pages}/pago?pago=${journey.payments.length}&monto=${amount}`;
}

/** Operations that draw a bill, with the field of the answer that holds the page's address. */
const BILL_PAGES = {
  verolisurl: 'verolisURL',
  verolisurlhogar: 'verolisURLHogar',
  verolisurlmovil: 'verolisURLMovil',
};

/** True when the app has sent the bills with every field that it has received, null too. */
function isAsSent({ bills }: Customer, invoices: unknown): boolean {
  // numbers may have been written as texts, and empty texts as null
  const written = (bill: unknown) => JSON.stringify(bill).replace(/"|null/g, '');
  const sent = Object.values(bills).flat().map(written);
  return Array.isArray(invoices) && invoices.every((bill) => sent.includes(written(bill)));
}

/** Operations for the debts of a product, and for their payment. */
export default {
  [`POST ${family}consultdebts`]: {
    headers: 'convergentTest',
    answer: ({ body, customer }) => {
      const { codPayment, codService, documentNumber } = body;
      const isByIdentifier = codService === 'T' || codService === 'C';
      // for other kinds of service the document number has more text behind it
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
      // version 2.0 sends the chosen bills, the older one a single bill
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
