import { randomInt } from 'node:crypto';
import type { Customer } from '../customer.ts';
import type { Operations } from '../operation.ts';
import { refusal } from '../operation.ts';

/** Tells the services of a customer's homes, which are what the face scan knows them by. */
function homeServices({ products }: Customer): { publicId: string; productType: string }[] {
  return products
    .flatMap(({ subProducts }) => subProducts as { publicId: string; productType: string }[])
    .filter(({ productType }) => productType !== 'mobile');
}

const documentTypeOf = ({ documentType }: Customer) =>
  documentType === 'CE' ? 'CEX' : documentType;

/** Whether a customer has proved who he is, and the code under which a partner's offer is sold. */
export default {
  'GET api-ne-enterprise-digitalidentity-oc/v1/digitalidentity': {
    headers: 'convergent',
    answer: ({ query, customer }) => {
      const owner = documentTypeOf(customer) + customer.documentNumber;
      const isOwn = homeServices(customer).some(
        ({ publicId }) => publicId + owner === query.get('id'),
      );
      return isOwn
        ? { body: customer.digitalIdentity ?? null }
        : refusal(404, '404', 'unknown identity');
    },
  },
  'GET api-ne-customermanagement-provisionconvergent-oc/v1/uniquecode': {
    headers: 'convergent',
    answer: ({ query, customer }) => {
      const isKnown =
        query.get('type') === 'AMM' &&
        query.get('flowType') === 'videoContent' &&
        query.get('nationalIdType') === documentTypeOf(customer) &&
        query.get('nationalId') === customer.documentNumber &&
        homeServices(customer).some(
          ({ publicId, productType }) =>
            publicId === query.get('publicId') && productType === query.get('productType'),
        );
      return isKnown
        ? { body: { uniqueCode: `AMM${randomInt(1e9, 1e10)}` } }
        : refusal(400, '400', 'not a line of this customer');
    },
  },
} satisfies Operations;
