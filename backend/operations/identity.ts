import type { Customer } from '../customer.ts';
import type { Operations } from '../operation.ts';
import { refusal } from '../operation.ts';

/** Services of a customer's homes, by which the face scan knows them. */
export function homeServices({ products }: Customer): { publicId: string; productType: string }[] {
  return products
    .flatMap(({ subProducts }) => subProducts as { publicId: string; productType: string }[])
    .filter(({ productType }) => productType !== 'mobile');
}

export const documentTypeOf = ({ documentType }: Customer) =>
  documentType === 'CE' ? 'CEX' : documentType;

/** Operations that tell whether a customer has proved their identity. */
export default {
  'GET api-ne-enterprise-digitalidentity-oc/v1/digitalidentity': {
    headers: 'convergent',
    host: 'gw2',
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
} satisfies Operations;
