import type { Customer, Product } from '../customer.ts';
import type { Call, Operations, Reply } from '../operation.ts';
import { linesOf } from './codes.ts';
import { isOverdue } from './debts.ts';
import { documentTypeOf } from './identity.ts';

const byDocument = ({ body, journey }: Omit<Call, 'customer'>): Customer | undefined =>
  Object.values(journey.customers).find(
    (customer) =>
      customer.documentNumber === body['documentNumber'] &&
      documentTypeOf(customer) === body['documentType'],
  );

const promo = {
  imageUrl: '',
  duration: '<b>3 meses</b> gratis',
  expiration: 'Actívalo hasta el 31 de diciembre',
  amount: 'S/ 16.90',
};

const says = (responseMessage: string, responseData: object | null = null): Reply => ({
  body: { responseCode: 200, responseMessage, responseData },
});

const resumeUrl = (line: string) => `https://video.example/resume?line=${line}`;

const lineOf = (body: Call['body']) => String(body['mobileNumber']);

/** True when the line is this customer's. A bundle without lines sends the highest number there is. */
const takesPart = (customer: Customer, number: unknown) =>
  number === '9999999999' || linesOf(customer).some(({ identifier }) => identifier === number);

const bundled = (product: Product) => product['phonesList'] as Product[] | undefined;

/** Bills of the product with this line. The highest number stands for a bundle without lines. */
function billsOf({ products, bills }: Customer, number: unknown) {
  const has = (product: Product) =>
    [product, ...(bundled(product) ?? [])].some(({ identifier }) => identifier === number);
  const product = products.find(has) ?? products.find((one) => bundled(one)?.length === 0);
  return bills[product?.identifier ?? ''] ?? [];
}

/** Operations for a partner's free video: whether the line may have it, the terms, and the confirmation. */
export default {
  'POST amazonprime/v1/paso1': {
    headers: 'convergent',
    host: 'amazonprime',
    who: byDocument,
    answer: ({ body, customer }) => {
      if (!takesPart(customer, body['mobileNumber'])) return says('NOT_APPLY_TO_THE_CAMPAIGN');
      if (customer.partnerVideo?.[lineOf(body)] === 'active')
        return says('ALREADY_AMAZON_ACTIVATED', promo);
      if (billsOf(customer, body['mobileNumber']).some(isOverdue)) return says('PENDING_INVOICES');
      return says('APPLY_TO_THE_CAMPAIGN', promo);
    },
  },
  'POST amazonprime/v1/paso2': {
    headers: 'convergent',
    host: 'amazonprime',
    who: byDocument,
    answer: ({ body, customer }) => {
      if (!takesPart(customer, body['mobileNumber'])) return says('NOT_APPLY_TO_THE_CAMPAIGN');
      if (customer.partnerVideo?.[lineOf(body)] === 'active')
        return says('SUBSCRIPTION_ALREADY_PRESENT', { amazonPromo: promo });
      customer.partnerVideo = { ...customer.partnerVideo, [lineOf(body)]: 'accepted' };
      return says('SUCCESS_SUBSCRIPTION', { resumeUrl: resumeUrl(lineOf(body)) });
    },
  },
  'POST amazonprime/v1/paso3': {
    headers: 'convergent',
    host: 'amazonprime',
    who: byDocument,
    answer: ({ body, customer, origin }) => {
      const isRight =
        customer.partnerVideo?.[lineOf(body)] === 'accepted' &&
        body['resumeUrl'] === resumeUrl(lineOf(body));
      if (!isRight) return says('ERROR_CONFIRMATION');
      customer.partnerVideo = { ...customer.partnerVideo, [lineOf(body)]: 'active' };
      return says('SUCCESS_CONFIRMATION', { redirectionUrl: `${origin.pages}/video/activar` });
    },
  },
  'POST amazonprime/v2/cancelation': {
    headers: 'webAdmin',
    who: byDocument,
    answer: ({ customer }) => {
      delete customer.partnerVideo;
      return {};
    },
  },
} satisfies Operations;
