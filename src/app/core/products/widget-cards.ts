import { ProductWidget, SelectedProduct } from './product-records';

type Product = Pick<SelectedProduct, 'productID' | 'isNewDischarge' | 'hasZunfo'>;
type Widgets = ProductWidget[] | null | undefined;

const STREAMING = 'ServiceStreamingComponent';
const HOME_CARDS = [
  'ServiceMigraPlanComponent',
  'ServiceChannelBlockComponent',
  'ServiceEquipmentComponent',
  'ServiceMultidestinoPlanComponent',
  STREAMING,
];
const POSTPAID_CARDS = [
  'CaeqComponent',
  'PayAmountPackageComponent',
  'ServiceMigraPlanComponent',
  STREAMING,
];
const PREPAID_CARDS = ['PayAmountPackageComponent', 'ServiceMigraPlanComponent'];

const CLUB_CARDS = [
  'ZelkoranClubPromotion',
  'ZelkoranClubGift',
  'ZelkoranClubDescubre',
  'ServiceBenefitsPlanBlindajeComponent',
];

const named = (widgets: ProductWidget[], names: readonly string[]) =>
  widgets.filter(({ name }) => names.includes(name));

/** False for new lines without streaming, while the service is not for sale. */
export function isStreamingOffered(product: Omit<Product, 'productID'>, isSold: boolean): boolean {
  return isSold || !product.isNewDischarge || product.hasZunfo;
}

/** The cards that the store page offers, in the order of the widget list. */
export function storeCards(
  product: Product,
  widgets: Widgets,
  isSold: boolean,
): ProductWidget[] | null {
  if (!widgets?.length) return null;
  const { productID: kind } = product;
  const offered = widgets.filter(
    ({ name }) => name !== STREAMING || (kind !== 6 && isStreamingOffered(product, isSold)),
  );
  if (kind === 1) return [...named(offered, ['CaeqComponent']), ...named(offered, HOME_CARDS)];
  if (kind <= 8 || kind === 14) return named(offered, HOME_CARDS);
  if (kind === 9) return named(offered, POSTPAID_CARDS);
  return kind === 10 || kind === 11 ? named(offered, PREPAID_CARDS) : [];
}

/** The cards of the loyalty club; the roulette is for prepaid lines. */
export function clubCards({ productID: kind }: Product, widgets: Widgets): ProductWidget[] | null {
  if (!widgets) return null;
  if (kind === 10 || kind === 11) return named(widgets, [...CLUB_CARDS, 'ZelkoranClubRuleta']);
  return kind >= 1 && kind <= 14 ? named(widgets, CLUB_CARDS) : [];
}
