import { bundleHas } from '../../core/products/bundle-services';
import { SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct, isMobileProduct, ProductTypes } from '../../core/products/product-types';
import { speedWithoutOffer } from '../../core/start-up/noted-settings';
import { StorageService } from '../../core/storage/storage.service';

export type Campaign = 'fibra' | 'completaTV' | 'completaBAF' | 'internetSpeed';

/** Campaign that a page of the home plan change is for; "upselling" is the plain change. */
export type CampaignFilter = 'fibra' | 'internet' | 'internetSpeed' | 'completaTV' | 'upselling';

/** Names of the campaigns in events. */
export const CampaignLabels: Readonly<Record<string, string | undefined>> = {
  completaTV: 'tv',
  internet: 'ba',
  internetSpeed: 'up',
  fibra: 'fo',
} satisfies Record<Exclude<CampaignFilter, 'upselling'>, string>;

/** Reads a campaign from the URL; any other text means the plain plan change. */
export const campaignFilter = (text: string | null | undefined): CampaignFilter =>
  text && Object.hasOwn(CampaignLabels, text) ? (text as CampaignFilter) : 'upselling';

type Product = Pick<
  SelectedProduct,
  | 'productID'
  | 'widgets'
  | 'productInfo'
  | 'phonesList'
  | 'internetTechnology'
  | 'commercialInternetSpeed'
  | 'nilOrderId'
>;

const { JX, TRIO, DUO_TV_FIJO, DUO_INTERNET_FIJO, DUO_TV_INTERNET, FIJO, TV } = ProductTypes;
const { INTERNET_ROUTER, INTERNET_KETU } = ProductTypes;
const WITHOUT_INTERNET = [FIJO, TV, DUO_TV_FIJO];
const WITH_INTERNET = [
  INTERNET_KETU,
  INTERNET_ROUTER,
  DUO_INTERNET_FIJO,
  DUO_TV_INTERNET,
  TRIO,
  JX,
];
const WITHOUT_TV = [INTERNET_KETU, INTERNET_ROUTER, DUO_INTERNET_FIJO];

const CAMPAIGNS: Readonly<
  Record<Campaign, { widget: string; notFor: readonly number[]; fits?: Condition }>
> = {
  fibra: {
    widget: 'MigraFibraCampaign',
    notFor: WITHOUT_INTERNET,
    fits: (product) => hasInternet(product) && !isFibre(product, WITH_INTERNET),
  },
  completaTV: {
    widget: 'CompletaTVCampaign',
    notFor: [TV, JX, TRIO, DUO_TV_INTERNET, DUO_TV_FIJO],
    fits: (product) => !isFibre(product, WITHOUT_TV) || !product.nilOrderId,
  },
  completaBAF: { widget: 'CompletaBAFCampaign', notFor: WITH_INTERNET },
  internetSpeed: {
    widget: 'SpeedInternetCampaign',
    notFor: WITHOUT_INTERNET,
    fits: (product, storage) =>
      hasInternet(product) && Number(product.commercialInternetSpeed) < speedWithoutOffer(storage),
  },
};

type Condition = (product: Product, storage: StorageService) => boolean;

/** False for a bundle whose home has no internet. The kind of a bundle does not say it, that of any other product does. */
const hasInternet = (product: Product) =>
  !isBundleProduct(product) || bundleHas(product, 'broadband');

const isFibre = ({ productID, internetTechnology }: Product, kinds: readonly number[]) =>
  kinds.includes(productID) && internetTechnology?.toUpperCase() === 'FTTH';

/** True when the campaign would change something for the product, whether or not the operator offers it now. */
export function suitsCampaign(
  storage: StorageService,
  product: Product,
  campaign: Campaign,
): boolean {
  const { notFor, fits } = CAMPAIGNS[campaign];
  return (
    !isMobileProduct(product) &&
    !notFor.includes(product.productID) &&
    (fits?.(product, storage) ?? true)
  );
}

/** True when the store offers this campaign for the product. */
export const isCampaignEligible = (
  storage: StorageService,
  product: Product,
  campaign: Campaign,
): boolean =>
  product.widgets?.find(({ name }) => name === CAMPAIGNS[campaign].widget)?.status === true &&
  suitsCampaign(storage, product, campaign);

/** Segment of the offers that a campaign opens; empty for a home with more than two services. */
export function campaignOfferLabel(
  filter: 'internet' | 'tv',
  { subProducts = [] }: Pick<SelectedProduct, 'subProducts'>,
  completesTv: boolean,
  migratesToFibre: boolean,
): string {
  const fibre = migratesToFibre && 'Migra a fibra';
  const tv = completesTv && 'Completa TV';
  const [withOne, withTwo] =
    filter === 'internet'
      ? [fibre || 'Duo', fibre || 'Trio']
      : [fibre || tv || 'Duo', tv || 'Trio'];
  return { 1: withOne, 2: withTwo }[subProducts.length] ?? '';
}
