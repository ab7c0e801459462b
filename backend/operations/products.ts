import type { Customer } from '../customer.ts';
import type { Operations, Reply } from '../operation.ts';
import { linesOf } from './codes.ts';

const family = 'api-ne-customermanagement-productconvergent-oc/v1/';

/** Home services, mobile lines and bundles are lists of their own. */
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

/** Whoever signed in by mobile number gets that line alone. */
function lineInventory(customer: Customer, number: string | null): Reply {
  const line = linesOf(customer).find(({ identifier }) => identifier === number);
  if (!line) return number === customer.phone ? { body: { status: 204 } } : { status: 403 };
  const { documentType, documentNumber, additionalData = [] } = customer;
  return {
    body: { status: 200, documentType, documentNumber, mobile: [line], additionalData },
  };
}

/** What the customer holds, and how much of it is left. */
export default {
  [`GET ${family}products`]: {
    headers: 'convergent',
    answer: ({ query, customer }) => {
      if (query.get('searchBy')?.startsWith('mobile'))
        return lineInventory(customer, query.get('mobile'));
      const documentType = customer.documentType === 'CE' ? 'CEX' : customer.documentType;
      return query.get('documentNumber') === customer.documentNumber &&
        query.get('documentType') === documentType
        ? { body: inventory(customer) }
        : { status: 403 };
    },
  },
  [`GET ${family}names`]: {
    headers: 'convergent',
    answer: ({ query, customer }) => {
      const { status, firstName, lastName, phone } = customer;
      const numbers = [phone, ...linesOf(customer).map(({ identifier }) => identifier)];
      return numbers.includes(String(query.get('mobile')))
        ? { body: { status, firstName, lastName } }
        : { status: 403 };
    },
  },
  'POST api-ne-customer-balances-oc/v1/balances': {
    headers: 'convergentTest',
    answer: ({ body, customer }) => ({
      body: customer.balances[String(body['phone'])] ?? { balances: [] },
    }),
  },
} satisfies Operations;
