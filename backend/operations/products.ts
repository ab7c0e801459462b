import type { Balances, Customer, Product } from '../customer.ts';
import { inDays } from '../days.ts';
import type { Operations } from '../operation.ts';
import { linesOf } from './codes.ts';
import { documentTypeOf } from './identity.ts';

const family = 'api-ne-customermanagement-productconvergent-oc/v1/';

/** Inventory of a customer, with separate lists for home services, mobile lines and bundles. */
function inventory({ status, products, amazon = [], additionalData = [] }: Customer) {
  const isMobile = (kind: number) => kind >= 9 && kind <= 12;
  return {
    status,
    hogar: products.filter(({ productID: kind }) => kind !== 1 && !isMobile(kind)),
    mobile: products.filter(({ productID: kind }) => isMobile(kind)),
    jx: products.filter(({ productID: kind }) => kind === 1),
    amazon,
    additionalData,
  };
}

const ownLine = (customer: Customer, number: string | null) =>
  linesOf(customer).find(({ identifier }) => identifier === number);

/** Answer for a line without allowances. A prepaid line has a credit all the same: of nothing. */
const noBalances = (line?: Product): Balances => ({
  balances: [],
  ...([10, 11].includes(line?.productID ?? 0) && {
    prepaidBalance: { amount: 0, expirationDays: inDays(30) },
  }),
});

/** Operations for the customer's products, and for what is left of their allowances. */
export default {
  [`GET ${family}products`]: {
    headers: 'convergent',
    answer: ({ query, customer }) => {
      const { status, documentNumber } = customer;
      const documentType = documentTypeOf(customer);
      if (query.get('searchBy')?.startsWith('mobile')) {
        // after signing in by mobile number, only that line shows
        const line = ownLine(customer, query.get('mobile'));
        const { additionalData = [] } = customer;
        return line
          ? { body: { status, documentType, documentNumber, mobile: [line], additionalData } }
          : { status: 403 };
      }
      return query.get('documentNumber') === documentNumber &&
        query.get('documentType') === documentType
        ? { body: inventory(customer) }
        : { status: 403 };
    },
  },
  [`GET ${family}names`]: {
    headers: 'convergent',
    answer: ({ query, customer }) => {
      const { firstName, lastName, status } = customer;
      return ownLine(customer, query.get('mobile'))
        ? { body: { firstName, lastName, status } }
        : { status: 403 };
    },
  },
  'POST api-ne-customer-balances-oc/v1/balances': {
    headers: 'convergentTest',
    answer: ({ body, customer }) => {
      const phone = String(body['phone']);
      return { body: customer.balances[phone] ?? noBalances(ownLine(customer, phone)) };
    },
  },
} satisfies Operations;
