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
  'productID' | 'productInfo' | 'internetTechnology' | 'commercialInternetSpeed'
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

/** Kinds of product in which a service shows. */
const KINDS: Readonly<Record<string, readonly number[]>> = {
  Internet: [1, 2, 4, 5, 13, 14, 17, 18, 20],
  Telefonía: [1, 2, 3, 4, 6, 13, 16, 17, 19],
  TV: [1, 2, 3, 5, 8, 13, 16, 18, 21],
};

function getHomePlanFeatures(
  technology: string | undefined,
  speed: string | number | undefined,
  decoders: number,
): PlanFeatureCard[] {
  const network = technology === 'FTTH' ? 'optica-fiber-regular' : 'hfc-red-regular';
  return [
    { subTitle: 'Internet', des: speed ? `${speed} Mbs` : '', img: `${PICTURES}/${network}.svg` },
    { subTitle: 'Telefonía', des: 'Ilimitada', img: `${PICTURES}/call-landline-regular.svg` },
    {
      subTitle: 'TV',
      des: `${decoders} ${decoders > 1 ? 'Decos' : 'Deco'}`,
      img: `${PICTURES}/tv-content-regular.svg`,
    },
  ];
}

/** Services that the plan has, followed by those that can be added. */
export function planFeatures(
  product: Product,
  decoders: number,
  isOffered: (campaign: Campaign) => boolean,
  hasFiber: boolean | null,
): PlanFeatureCard[] {
  const { productID, productInfo, internetTechnology, commercialInternetSpeed } = product;
  const isBundle = isBundleProduct(product);
  const kind = (isBundle && productInfo?.[0]?.productID) || productID;
  const contracted = getHomePlanFeatures(
    internetTechnology,
    commercialInternetSpeed,
    decoders,
  ).filter(({ subTitle }) => KINDS[subTitle]?.includes(kind));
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
