import type { Customer } from '../customer.ts';
import { inDays } from '../days.ts';
import type { Operations } from '../operation.ts';
import { refusal } from '../operation.ts';
import { contentsOf, packages, packageTypes } from '../packages.ts';
import { linesOf } from './codes.ts';

const offers = 'api-ne-customermanagement-offerconvergent-oc/v1/';
const provision = 'api-ne-customermanagement-provisionconvergent-oc/v1/';

/** Packages that a line may buy, and how it pays. */
function catalogueOf(customer: Customer, number: unknown) {
  const line = linesOf(customer).find(({ identifier }) => identifier === number);
  if (!line) return null;
  const billingMethod = [10, 11].includes(line.productID) ? 'prepaid' : 'postpaid';
  return { billingMethod, packages: packages[billingMethod] } as const;
}

const localTime = () => new Date(Date.now() - 5 * 3_600_000).toISOString().slice(11, 16);

/** Operations for the add-on packages of mobile lines. */
export default {
  [`GET ${offers}packagetypes`]: {
    headers: 'convergent',
    answer: () => ({ body: { packageTypes } }),
  },
  [`GET ${offers}packagemobilecatalog`]: {
    headers: 'convergent',
    answer: ({ query, customer }) => {
      const catalogue = catalogueOf(customer, query.get('phone'));
      if (!catalogue) return refusal(404, '404', 'unknown line');
      const { billingMethod } = catalogue;
      return {
        body: { packageCatalog: catalogue.packages.map((item) => ({ ...item, billingMethod })) },
      };
    },
  },
  // takes the price from the balance, and adds what the package brings to the allowances
  [`POST ${provision}packagemobile`]: {
    headers: 'convergent',
    answer: ({ body, customer }) => {
      const phone = String(body['phone']);
      const catalogue = catalogueOf(customer, phone);
      const item = catalogue?.packages.find(({ paqueteId }) => paqueteId === body['idPaquete']);
      if (!catalogue || !item || body['documentNumber'] !== customer.documentNumber)
        return refusal(404, '404', 'unknown line or package');
      if (body['lineType'] !== catalogue.billingMethod)
        return refusal(400, '400', 'lineType does not fit the line');

      const allowances = (customer.balances[phone] ??= { balances: [] });
      if (catalogue.billingMethod === 'prepaid') {
        const { prepaidBalance } = allowances;
        if (!prepaidBalance || prepaidBalance.amount < item.amount)
          return { body: { responseCode: '1', responseData: null } };
        prepaidBalance.amount = Math.round((prepaidBalance.amount - item.amount) * 100) / 100;
      }
      allowances.balances.push(...contentsOf('Paquete', item.name, item.periodDuration));
      return {
        body: {
          responseCode: '0',
          responseData: {
            orderNumber: `PED-${allowances.balances.length}${phone.slice(-4)}`,
            date: inDays(0).split('-').reverse().join('/'),
            hour: localTime(),
          },
        },
      };
    },
  },
} satisfies Operations;
