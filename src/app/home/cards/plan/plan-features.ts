import { BundledService, bundleHas } from '../../../core/products/bundle-services';
import { SelectedProduct } from '../../../core/products/product-records';
import { isBundleProduct } from '../../../core/products/product-types';
import { Campaign } from '../../../plans/home/campaigns';

/** Service that the plan has, or one that can be added: then a tap leads to the offers of `filter`. */
export interface PlanFeatureCard {
  subTitle: string;
  des: string;
  img: string;
  filter?: 'completaTV' | 'internet';
}

type Product = Pick<
  SelectedProduct,
  | 'productID'
  | 'productInfo'
  | 'subProducts'
  | 'phonesList'
  | 'internetTechnology'
  | 'commercialInternetSpeed'
>;

const PICTURES = 'assets/quorvandix/home/plan';
const ZELKORAN = 'Mi plan Zelkoran';
const DUO = 'Mi plan Dúo Zelkoran';

/** Titles of the plan card, by the kind of product. Mobile lines have no plan card. */
export const PLAN_TITLES: Readonly<Record<number, string>> = {
  1: 'Mi plan Zelkoran Total',
  2: 'Mi Plan Vazu Zelkoran',
  3: DUO,
  4: DUO,
  5: DUO,
  6: ZELKORAN,
  7: ZELKORAN,
  8: ZELKORAN,
  13: 'Mi plan Trio Zelkoran',
  14: ZELKORAN,
};

/** Name of each service in a bundle, and the kinds of home in which it shows. */
const SERVICES: Readonly<Record<string, { inBundle: BundledService; kinds: readonly number[] }>> = {
  Internet: { inBundle: 'broadband', kinds: [2, 4, 5, 13, 14] },
  Telefonía: { inBundle: 'landline', kinds: [2, 3, 4, 6, 13] },
  TV: { inBundle: 'cableTv', kinds: [2, 3, 5, 8, 13] },
};

function getHomePlanFeatures(
  technology: string | undefined,
  speed: string | number | undefined,
  decoders: number | undefined,
): PlanFeatureCard[] {
  const network = technology === 'FTTH' ? 'optica-fiber-regular' : 'hfc-red-regular';
  return [
    { subTitle: 'Internet', des: speed ? `${speed} Mbs` : '', img: `${PICTURES}/${network}.svg` },
    { subTitle: 'Telefonía', des: 'Ilimitada', img: `${PICTURES}/call-landline-regular.svg` },
    {
      subTitle: 'TV',
      des: decoders === undefined ? '' : `${decoders} ${decoders > 1 ? 'Decos' : 'Deco'}`,
      img: `${PICTURES}/tv-content-regular.svg`,
    },
  ];
}

/** Services that the plan has, followed by those that can be added. `decoders` is undefined when nobody knows them. */
export function planFeatures(
  product: Product,
  decoders: number | undefined,
  isOffered: (campaign: Campaign) => boolean,
  hasFiber: boolean | null,
): PlanFeatureCard[] {
  const { productID, internetTechnology, commercialInternetSpeed } = product;
  const isBundle = isBundleProduct(product);
  const contracted = getHomePlanFeatures(
    internetTechnology,
    commercialInternetSpeed,
    decoders,
  ).filter(({ subTitle }) => {
    const { inBundle, kinds } = SERVICES[subTitle];
    return isBundle ? bundleHas(product, inBundle) : kinds.includes(productID);
  });
  if (isBundle) return contracted;
  const add = { subTitle: 'Agregar', img: `${PICTURES}/add-more-circle-regular.svg` };
  // a home that can move to fibre gets the offer of TV only while it is on cable
  const addsTv = isOffered('completaTV') && (!hasFiber || internetTechnology === 'HFC');
  return [
    ...contracted,
    ...(addsTv ? [{ ...add, des: 'TV', filter: 'completaTV' } as const] : []),
    ...(isOffered('completaBAF') ? [{ ...add, des: 'Internet', filter: 'internet' } as const] : []),
  ];
}

/** Text with the number of mobile lines in the bundle. */
export function postpaidLines(lines: readonly unknown[] | undefined): string {
  if (!lines?.length) return '';
  return lines.length === 1 ? 'Línea postpago' : `${lines.length} Líneas postpago`;
}
