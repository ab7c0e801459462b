import type { Customer } from '../customer.ts';
import type { Call, Operations } from '../operation.ts';
import { refusal } from '../operation.ts';

interface Service {
  productType: string;
  publicId: string;
}

/** Home that the partner knows by this number, and its service. */
function homeOf({ documentNumber, products }: Customer, msisdn: unknown) {
  for (const product of products) {
    const services = (product['subProducts'] as Service[] | undefined) ?? [];
    const service = ['cableTv', 'broadband']
      .map((type) => services.find(({ productType }) => productType === type))
      .find(Boolean);
    if (service && msisdn === `${documentNumber}-${service.publicId}`)
      return { product, line: service.publicId };
  }
  return undefined;
}

const isComplete = ({ body, ids }: Call, day: string) =>
  body['transactionId'] === ids['id'] && /^20\d{12}$/.test(String(body[day]));

const page = ({ origin }: Call, line: string) => `${origin.pages}/cuenta-de-video/${line}`;

/** Operations for the partner videos that the plans of homes include. */
export default {
  'POST api-ne-customer-ottmanagementapp-oc/v1/subscribeinfo/disney/{id}': {
    headers: 'convergent',
    answer: (call) => {
      const { body, customer } = call;
      const home = homeOf(customer, body['msisdn']);
      if (!home || !isComplete(call, 'dateTime')) return refusal(400, '400', 'msisdn no es válido');
      const state = customer.benefits?.[home.line];
      if (!state) return refusal(401, '401', 'Sin suscripción', 'SVC1006');
      const isActive = state === 'active';
      const userSubscriptionsData = {
        statusPartnerId: isActive ? 28 : 10,
        statusPartnerDesc: isActive ? 'ACTIVATION_SUCCESS' : 'ACTIVATION_PENDING',
        subscriptionDate: '2024-03-01T03:30:00Z',
      };
      return {
        body: {
          subscriptions: [{ userSubscriptionsData }],
          redirectLink: isActive ? null : page(call, home.line),
          subjectId: isActive ? `ID-${home.line}` : null,
        },
      };
    },
  },
  'POST api-ne-customer-ottmanagementapp-oc/v1/subscribe/disney/{id}': {
    headers: 'convergent',
    answer: (call) => {
      const { body, customer } = call;
      const home = homeOf(customer, body['msisdn']);
      const { emailAddress } = body['profile'] as { emailAddress?: string };
      const offer = (body['productOffer'] as { id?: string }).id;
      const isRight =
        home &&
        isComplete(call, 'transactionDateTime') &&
        emailAddress?.includes('@') &&
        offer === (home.product['values'] as { productOfferingId: string }).productOfferingId;
      if (!isRight) return refusal(400, '400', 'La solicitud no es válida');
      if (customer.benefits?.[home.line]) return refusal(409, '409', 'Ya tiene el beneficio');
      customer.benefits = { ...customer.benefits, [home.line]: 'pending' };
      return { status: 202, body: { redirectLink: page(call, home.line) } };
    },
  },
} satisfies Operations;
