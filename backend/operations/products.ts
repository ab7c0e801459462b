import type { Customer } from '../customer.ts';
import type { Operations } from '../operation.ts';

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
function lineInventory({ status, documentType, documentNumber, products }: Customer, line: string) {
  const mobile = products.filter(({ identifier }) => identifier === line);
  return mobile.length
    ? { status, documentType, documentNumber, mobile, additionalData: [] }
    : { status: 204 };
}

/** What the customer holds, and how much of it is left. */
export default {
  [`GET ${family}products`]: {
    headers: 'convergent',
    answer: ({ query, customer }) => {
      const { documentNumber, phone } = customer;
      if (query.get('searchBy')?.startsWith('mobile'))
        return query.get('mobile') === phone
          ? { body: lineInventory(customer, phone) }
          : { status: 403 };
      const documentType = customer.documentType === 'CE' ? 'CEX' : customer.documentType;
      return query.get('documentNumber') === documentNumber &&
        query.get('documentType') === documentType
        ? { body: inventory(customer) }
        : { status: 403 };
    },
  },
  [`GET ${family}names`]: {
    headers: 'convergent',
    answer: ({ query, customer: { phone, status, firstName, lastName } }) =>
      query.get('mobile') === phone ? { body: { status, firstName, lastName } } : { status: 403 },
  },
  'POST api-ne-customer-balances-oc/v1/balances': {
    headers: 'convergentTest',
    answer: ({ body, customer }) => ({
      body: customer.balances[String(body['phone'])] ?? { balances: [] },
    }),
  },
} satisfies Operations;
