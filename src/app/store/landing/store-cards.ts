import { ProductWidget, SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct, isMobileProduct, ProductTypes } from '../../core/products/product-types';
import { Campaign } from '../../plans/home/campaigns';

/** Card that leads into one of the store's flows. */
export interface StoreCard {
  /** Name of the widget that it comes from, or of a campaign. */
  identifier: string;
  name: string;
  /** Name in analytics. */
  label: string;
  icon: string;
}

type Product = Pick<SelectedProduct, 'productID' | 'phonesList'>;
type Row = Omit<StoreCard, 'identifier'>;

const row = (name: string, icon: string, label = name): Row => ({ name, label, icon });

const CARDS: Readonly<Record<string, Row>> = {
  CaeqComponent: row('Renovar mi equipo', 'assets/icon/svg/caeq-card.svg'),
  ServiceEquipmentComponent: row(
    'Punto adicional y repetidores',
    'assets/icon/svg/ico equipos decos repetidores.svg',
  ),
  ServiceChannelBlockComponent: row(
    'Bloques de canales',
    'assets/icon/svg/ico bloque canales.svg',
    'Bloques y canales',
  ),
  PayAmountPackageComponent: row('Paquetes', 'assets/icon/svg/Union2.svg'),
  ServiceMultidestinoPlanComponent: row('Planes Multidestino', 'assets/icon/svg/multidestino.svg'),
  ServiceStreamingComponent: row(
    'Servicios de Streaming',
    'assets/quorvandix/streaming/tienda_streaming.svg',
    'Streaming',
  ),
};

const { POSTPAGO, RODIVED, PREPAGO } = ProductTypes;
const SINGLE_LINES: readonly number[] = [POSTPAGO, RODIVED, PREPAGO];

const changePlan = (product: Product): Row =>
  row(
    SINGLE_LINES.includes(product.productID) ? 'Mejora tu plan' : 'Cambiar mi plan',
    'assets/icon/svg/ico-service-exchange-plan1.svg',
    `Cambiar plan ${isMobileProduct(product) ? 'móvil' : 'hogar'}`,
  );

/** Cards that show only while their campaign is offered. */
export const CAMPAIGN_CARDS: readonly (StoreCard & {
  campaign: Campaign;
  /** Name of the campaign on the pages behind the card. */
  filter: string;
  event: string;
})[] = [
  {
    identifier: 'MigraFibra',
    ...row('Migra a Fibra', 'assets/icon/svg/migra-tienda.svg'),
    campaign: 'fibra',
    filter: 'fibra',
    event: 'migrar_fibra_tienda_click',
  },
  {
    identifier: 'InternetSpeed',
    ...row('Aumenta tu Velocidad', 'assets/quorvandix/home/internet-speed.svg'),
    campaign: 'internetSpeed',
    filter: 'internetSpeed',
    event: 'mejorar_plan_tienda_click',
  },
  {
    identifier: 'CompletaInternet',
    ...row('Agrega Internet', 'assets/quorvandix/home/completa-internet.svg'),
    campaign: 'completaBAF',
    filter: 'internet',
    event: 'agregar_internet_tienda_click',
  },
  {
    identifier: 'CompletaTV',
    ...row('Agrega Televisión', 'assets/quorvandix/home/completa-tv.svg'),
    campaign: 'completaTV',
    filter: 'completaTV',
    event: 'agregar_tv_tienda_click',
  },
];

/** Cards of a product: first the move to fibre, then the cards that the back end lists, then the other campaigns. */
export function storeCardsOf(
  product: Product,
  widgets: readonly Pick<ProductWidget, 'name'>[],
  isOffered: (campaign: Campaign) => boolean,
): StoreCard[] {
  const listed = widgets.flatMap(({ name: identifier }) => {
    const card =
      identifier === 'ServiceMigraPlanComponent' ? changePlan(product) : CARDS[identifier];
    return card ? [{ identifier, ...card }] : [];
  });
  const [fibre, ...campaigns] = CAMPAIGN_CARDS.map((card) =>
    isOffered(card.campaign) ? [card] : [],
  );
  // a bundle buys packages for its lines
  const hasPackages = isBundleProduct(product) && !!product.phonesList?.length;
  const packages = 'PayAmountPackageComponent';
  return [
    ...fibre,
    ...listed,
    ...campaigns.flat(),
    ...(hasPackages ? [{ identifier: packages, ...CARDS[packages] }] : []),
  ];
}
