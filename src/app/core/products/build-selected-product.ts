import {
  ContractedProduct,
  OttEntry,
  PrepaidBalance,
  ProductWidget,
  SelectedJxLine,
  SelectedProduct,
  SubProduct,
  Subscription,
  Sva,
} from './product-records';
import { isBundleProduct, isSuspended } from './product-types';

const HOME_KINDS = [1, 2, 3, 4, 5, 6, 7, 8, 13, 14];

/** Whether a kind is a home service or the bundle; every other code counts as mobile. */
export const isHome = (productID: number) => HOME_KINDS.includes(productID);

export interface ProductExtras {
  widgets?: ProductWidget[] | null;
  balances?: unknown[] | null;
  debts?: unknown;
  balanceToUp?: PrepaidBalance | null;
}

/** Builds the record of the selected product, from an entry of the inventory or from an earlier such record. */
export function buildSelectedProduct(
  product: ContractedProduct | SelectedProduct,
  extras: ProductExtras,
): SelectedProduct {
  const values = homePart(product)?.values;
  const partners = partnerLists(product);
  return {
    ...pick(product, COPIED_FIELDS),
    ...pick(product.values ?? {}, [
      'placeInstallID',
      'ubigeo',
      'productType',
      'publicId',
      'billingAccountBillingMethod',
    ]),
    originSystem: values?.originSystem,
    indicatorJX: values?.indicatorJX,
    internetTechnology: values?.internetTechnology,
    values,
    widgets: shownWidgets(extras.widgets),
    balances: extras.balances ? [...extras.balances] : null,
    debts: extras.debts ?? null,
    balanceToUp: extras.balanceToUp ?? null,
    ...addOnLists(product),
    isSuspend: isSuspended(product),
    hasBO: partners.ott.length > 0,
    hasZunfo: partners.zunfo.length > 0,
    ...partners,
    nilOrderId: product.subProducts?.[0]?.accessNilOrderId,
    additionalData: product.additionalData ?? [],
  };
}

/** Builds the record of one part of the bundle: its home service, or one of its lines. */
export function buildSelectedJxLine(
  line: ContractedProduct | SelectedJxLine,
  extras: Pick<ProductExtras, 'widgets' | 'balances'>,
): SelectedJxLine {
  const values = homePart(line)?.values;
  return {
    ...pick(line, COPIED_FIELDS),
    originSystem: values?.originSystem,
    indicatorJX: values?.indicatorJX,
    internetTechnology: values?.internetTechnology,
    widgets: shownWidgets(extras.widgets),
    balances: extras.balances ? [...extras.balances] : null,
    isSuspend: isSuspended(line),
    hasBO: !!line.ott?.length,
    ott: line.ott,
  };
}

const COPIED_FIELDS = [
  'status',
  'productID',
  'productPS',
  'productName',
  'identifier',
  'selectorName',
  'order',
  'internetSpeed',
  'hasPromoSpeed',
  'commercialInternetSpeed',
  'promotionalInternetSpeed',
  'identifierType',
  'salesID',
  'totalPriceWithTax',
  'totalPrice',
  'phonesList',
  'accountCode',
  'codeService',
  'subscriberCode',
  'productInfo',
  'province',
  'department',
  'district',
  'parkType',
  'subProducts',
  'totalPlanRank',
  'renovationDate',
  'valorDeuda',
  'suspensionDetail',
  'typeRent',
  'isNewDischarge',
] as const satisfies (keyof ContractedProduct)[];

function pick<T extends object, K extends keyof T>(from: T, keys: readonly K[]): Pick<T, K> {
  return Object.fromEntries(keys.map((key) => [key, from[key]])) as Pick<T, K>;
}

/** The product whose `values` count: for a bundle its first member, the home service. */
function homePart(product: ContractedProduct): ContractedProduct | undefined {
  return isBundleProduct(product) && product.productInfo?.length ? product.productInfo[0] : product;
}

function shownWidgets(widgets?: ProductWidget[] | null): ProductWidget[] | null {
  return widgets?.length ? widgets.filter(({ status }) => status) : null;
}

/** Joins the parts that are known: some inventories have only one. */
const joined = (...parts: readonly (string | undefined)[]) => parts.filter(Boolean).join(' ');

/** Add-ons of a home product with the labels under which the app shows them. */
function addOnLists(product: ContractedProduct): { svaContracts: Sva[]; svaExternals: Sva[] } {
  const svaContracts: Sva[] = [];
  const svaExternals: Sva[] = [];
  if (!isHome(product.productID)) return { svaContracts, svaExternals };
  const label = (list: Sva[] | undefined, text: (sva: Sva) => string | undefined) =>
    (list ?? []).map((sva) => Object.assign(sva, { nameAndDescription: text(sva) }));

  for (const sub of product.subProducts ?? []) {
    const { productType, svaRepeaters, svaChannels, svaDecos } = sub;
    if (productType !== 'broadband' && productType !== 'cableTv') continue;
    const externals = label(sub.svaExternals, ({ nameofSVA }) => nameofSVA);
    if (productType === 'broadband')
      svaContracts.push(
        ...label(svaRepeaters, (sva) => joined(sva.redeableName, sva.ultraWifiModel)),
      );
    else
      svaContracts.push(
        ...label(
          svaChannels?.filter(
            (sva) => !sva.includedInPlans && sva.tryAndBuyModality !== 'FreeView',
          ),
          ({ redeableName }) => redeableName,
        ),
        ...label(
          svaDecos?.filter((sva) => !sva.isPartOfTheService),
          (sva) => joined(sva.redeableName, sva.description),
        ),
      );
    svaContracts.push(...externals);
    svaExternals.push(...externals);
  }
  return { svaContracts, svaExternals };
}

type PartnerLists = Required<Pick<ContractedProduct, 'ott' | 'zunfo'>>;

/**
 * Partner video and streaming subscriptions: the product's own lists, else those of its TV service, internet or line.
 * The first of these services that the product has decides, even when it has no subscription.
 */
function partnerLists(product: ContractedProduct): PartnerLists {
  const source = ['cableTv', 'broadband', 'mobile']
    .map((type) => product.subProducts?.find(({ productType }) => productType === type))
    .find((sub) => sub);
  const found = source && subscribed(source);
  return { ott: product.ott ?? found?.ott ?? [], zunfo: product.zunfo ?? found?.zunfo ?? [] };
}

function subscribed({ subscriptionList = [] }: SubProduct): PartnerLists {
  const characteristics = ({ products = [] }: Subscription) =>
    products.flatMap((product) => product.productCharacteristics ?? []);
  const on = (platform: string) =>
    subscriptionList.findLast((subscription) =>
      characteristics(subscription).some(
        ({ characteristic, value }) => characteristic === 'plataforma' && value === platform,
      ),
    );
  const video = on('VORNE');
  const streaming = on('HXL')?.products?.[0];
  return {
    ott: video ? [ottEntry(video)] : [],
    zunfo: streaming
      ? [
          {
            ...Object.fromEntries(
              (streaming.productCharacteristics ?? []).map((c) => [c.characteristic, c.value]),
            ),
            productStatus: streaming.productStatus ?? '',
          },
        ]
      : [],
  };
}

function ottEntry({ products, frameworkAgreementId, offeringId }: Subscription): OttEntry {
  const first = products?.[0];
  return {
    ottId: first?.id,
    ottName: first?.name,
    serviceProviderId: frameworkAgreementId,
    productId: offeringId,
    serviceId: first?.productCharacteristics?.find((c) => c.characteristic === 'serviceId')?.value,
  };
}
