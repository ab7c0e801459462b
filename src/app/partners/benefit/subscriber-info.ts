import { listOf } from '../../core/api/record-reply';
import { CustomerModel } from '../../core/customer/customer.service';
import { inLima, localMoment } from '../../core/dates';
import { schemeOf } from '../../core/links/link-opener.service';
import { SelectedProduct } from '../../core/products/product-records';

export interface DisneySubscriberInfo {
  subscriptions?: {
    userSubscriptionsData?: {
      statusPartnerId?: number | string;
      statusPartnerDesc?: string;
      subscriptionDate?: string;
    };
  }[];
  /** Address of the page where the customer makes an account with the partner. */
  redirectLink?: string;
  subjectId?: string;
}

/**
 * Status of a line with the partner. "new": never subscribed; "offered": known to the partner, without a
 * subscription; "pending": the customer still has to make an account, at `link`; "unsure": the subscription got
 * no answer, and the partner does not know of it.
 */
export type Benefit =
  { state: 'new' | 'offered' | 'unsure' } | { state: 'pending'; link: string } | ActiveBenefit;

export interface ActiveBenefit {
  state: 'active';
  since: Date | null;
  identifier: string;
}

/** Statuses of an active subscription; a code counts only together with its name. */
const DisneyPartnerStatus = [
  '12 CLIENT_ACTIVATE',
  '26 SUSPENSION_SUCCESS',
  '28 ACTIVATION_SUCCESS',
];

export function benefitOf(info: DisneySubscriberInfo | null): Benefit {
  const [first] = listOf(info?.subscriptions);
  if (!first) return { state: 'new' };
  const { statusPartnerId, statusPartnerDesc, subscriptionDate } =
    first.userSubscriptionsData ?? {};
  if (DisneyPartnerStatus.includes(`${statusPartnerId} ${statusPartnerDesc}`)) {
    const since = new Date(subscriptionDate ?? NaN);
    return {
      state: 'active',
      since: Number.isNaN(since.getTime()) ? null : since,
      identifier: info?.subjectId ?? '',
    };
  }
  return subscriptionDate
    ? { state: 'pending', link: partnerPage(info?.redirectLink) }
    : { state: 'offered' };
}

/** Address of the partner's page, or "" for anything but a web address: the link comes from outside. */
export const partnerPage = (link: unknown): string =>
  typeof link === 'string' && /^https?:$/.test(schemeOf(link) ?? '') ? link : '';

/** Number by which the partner knows a line; null for a product with neither television nor internet. */
export function partnerLine(product: SelectedProduct, customer: CustomerModel): string | null {
  const services = product.subProducts ?? [];
  const service = ['cableTv', 'broadband']
    .map((type) => services.find(({ productType }) => productType === type))
    .find(Boolean);
  return service?.publicId ? `${customer.documentNumber}-${service.publicId}` : null;
}

const now = () => localMoment(inLima()).replace(/\D/g, '');
const lineKind = ({ productID }: SelectedProduct) => (productID >= 9 && productID <= 12 ? 2 : 3);

export const subscriberInfoRequest = (product: SelectedProduct, msisdn: string) => ({
  dateTime: now(),
  msisdn,
  msisdnType: lineKind(product),
  transactionId: '',
});

export function subscribeRequest(
  product: SelectedProduct,
  customer: CustomerModel,
  msisdn: string,
  emailAddress: string | undefined,
) {
  const { billingOfferId, serviceProviderId, productId, serviceId } = product.ott?.[0] ?? {};
  return {
    transactionId: '',
    channel: 'CC',
    application: 'DUROVAZADAVUVI',
    productType: product.productType,
    publicId: product.publicId,
    accountType: product.billingAccountBillingMethod,
    msisdn,
    msisdnType: lineKind(product),
    customer: {
      customerType: 'residencial',
      nationalIdType: customer.documentType,
      nationalId: customer.documentNumber,
    },
    profile: { alias: customer.fullName, emailAddress: emailAddress ?? customer.email },
    productPrice: { id: billingOfferId || 0, price: { amount: product.totalPrice } },
    productOffer: { id: product.values?.productOfferingId },
    indicatorJX: product.indicatorJX,
    ottOffer: { serviceProviderId, productId, serviceId },
    transactionDateTime: now(),
  };
}
