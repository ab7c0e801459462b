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

/** What the customer holds, and how much of it is left. */
export default {
  [`GET ${family}products`]: {
    headers: 'convergent',
    answer: ({ query, customer }) => {
      const isOwn = query.get('documentNumber') === customer.documentNumber;
      return isOwn ? { body: inventory(customer) } : { status: 403 };
    },
  },
  'POST api-ne-customer-balances-oc/v1/balances': {
    headers: 'convergentTest',
    answer: ({ body, customer }) => ({
      body: customer.balances[String(body['phone'])] ?? { balances: [] },
    }),
  },
} satisfies Operations;
