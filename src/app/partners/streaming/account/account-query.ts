import { CustomerModel } from '../../../core/customer/customer.service';
import { SelectedProduct } from '../../../core/products/product-records';
import { getAlias, getPublicId, getSuscriberId } from '../streaming-line';
import { StreamingOffer } from '../streaming-offer';

// Queries of the account back end, and its replies. It numbers its fields, and spells "aditional" with one d.

/** An account, or one of its services. */
export interface ZunfoSubscription {
  /** Document number of the customer. */
  aditionalInfo12?: string;
  /** Public id of the line. */
  aditionalInfo14?: string;
  /** E-mail address of the account. */
  aditionalInfo16?: string;
  /** Status: "ACTIVO", "SUSPENDIDO" or another. */
  aditionalInfo17?: string;
  /** Id of the account. */
  aditionalInfo18?: string;
  /** Name of the service, in the list of an account's services. */
  productService?: string;
}

export interface ZunfoAccountInfo {
  /** Code of the reply; 0, also as text, when all is well. */
  codeResponse?: string | number;
  /** Code of an exception; "04": the customer has no account. */
  exceptionAppCode?: string;
  subscription?: ZunfoSubscription[];
  /** Products that an offer brings to the line: "code-productId;…" */
  aditionalInfo2?: string;
}

export const isFine = (reply: ZunfoAccountInfo | null) => Number(reply?.codeResponse) === 0;

/** Customer and line of an account. */
export interface AccountOwner {
  customer: CustomerModel;
  product: SelectedProduct;
}

const INFO_FIELDS = Array.from({ length: 9 }, (_, i) => `aditionalInfo${i + 1}`);

/** Writes fields as a query; an empty one is sent as its bare name. */
const asQuery = (fields: Readonly<Record<string, string | undefined>>) =>
  Object.entries(fields)
    .map(([name, value]) => (value ? `${name}=${encodeURIComponent(value)}` : name))
    .join('&');

const numberedQuery = (
  operation: string,
  head: Record<string, string | undefined>,
  ...infos: string[]
) =>
  asQuery({
    ...{ documentType: '', document: '', telephone: '' },
    ...head,
    ...Object.fromEntries(INFO_FIELDS.map((name, i) => [name, infos[i]])),
    aditionalInfo10: operation,
  });

export const accountQueries = {
  /** Asks for the accounts that the customer has for the line. */
  CC: ({ customer, product }: AccountOwner) =>
    numberedQuery('CC', {
      documentType: customer.documentType,
      document: customer.documentNumber,
      telephone: getPublicId(product),
    }),
  /** Asks for the services that can be watched with an account. */
  CS: (accountId: string | undefined) =>
    asQuery({ aditionalInfo1: accountId, aditionalInfo10: 'CS' }),
  /** Asks for the products that an offer brings to the line. */
  CPS: ({ customer, product }: AccountOwner, { boName = '' }: StreamingOffer) =>
    numberedQuery('CPS', {}, getAlias(customer, product), fulfilment(product, boName)),
  /** Records a new account. */
  RU: (owner: AccountOwner, email: string, products: string) =>
    numberedQuery(
      'RU',
      {},
      getAlias(owner.customer, owner.product),
      registration(owner, email, products),
    ),
  /** Records that an account was deleted. */
  BU: (alias: string) => numberedQuery('BU', {}, alias),
};

/** Codes of the offer, of the line's television and of the channels that it has already. */
function fulfilment({ subProducts }: SelectedProduct, boName: string): string {
  const tv = subProducts?.find(({ productType }) => productType === 'cableTv');
  const codes = [tv, ...(tv?.svaChannels ?? [])].map((service) => service?.fulfillmentCode);
  return [boName, ...codes].filter(Boolean).join('|');
}

function registration(
  { customer, product }: AccountOwner,
  email: string,
  products: string,
): string {
  const { documentType, documentNumber } = customer;
  const name = product.values?.relatedPartyFullName;
  return [
    ...[documentType, documentNumber, getPublicId(product), name, '', ''],
    ...[getSuscriberId(product), '', '', product.originSystem, '', email, products],
  ].join('|');
}

const HELD_STATUSES: readonly string[] = ['ACTIVO', 'SUSPENDIDO'];

/** Active or suspended account of this customer for this line. */
export const accountOf = (reply: ZunfoAccountInfo | null, { customer, product }: AccountOwner) =>
  reply?.subscription?.find(
    (account) =>
      HELD_STATUSES.includes(account.aditionalInfo17 ?? '') &&
      account.aditionalInfo12 === customer.documentNumber &&
      account.aditionalInfo14 === getPublicId(product),
  );

/** True when the reply says that no account has one of these statuses; false for a reply that cannot be read. */
export const hasNoAccount = (reply: ZunfoAccountInfo | null, statuses = HELD_STATUSES) =>
  reply?.exceptionAppCode === '04' ||
  (isFine(reply) &&
    !reply?.subscription?.some(({ aditionalInfo17 = '' }) => statuses.includes(aditionalInfo17)));

/**
 * Address of the account that has to be deleted before the customer registers again: an active one, unless `statuses`
 * names others.
 */
export function pastAccount(
  reply: ZunfoAccountInfo | null,
  statuses: readonly string[] = ['ACTIVO'],
): { pastEmail: string } | null {
  const accounts = (isFine(reply) && reply?.subscription) || [];
  const account = accounts.find(({ aditionalInfo17 = '' }) => statuses.includes(aditionalInfo17));
  return account ? { pastEmail: account.aditionalInfo16 ?? '' } : null;
}
