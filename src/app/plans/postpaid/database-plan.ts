import { ProductTypes } from '../../core/products/product-types';
import { OrderDebtValidation } from '../../core/restrictions/restrictions';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { missingSpeed, PlanValues } from '../home/list/current-plan';
import { keyOfferMap } from '../home/list/segments';
import { productTypeCatalog } from '../parts/product-type-catalog';
import { CatalogDbPlan, priceInName } from './prepaid-plan';

/** A plan of the app's database, ready to be shown and to be asked for. */
export interface DatabasePlan extends CatalogDbPlan {
  /** Kind of product that the plan leads to, for `productTypeCatalog`. */
  icon: number;
  components: string[];
  /** Code by which the back office knows the plan. */
  codigoPS?: string;
  /** Price in soles a month; NaN where the name holds none. */
  price: number;
}

export const valueOf = ({ aditionalData }: CatalogDbPlan, key: string) =>
  aditionalData?.find((entry) => entry.key === key)?.value ?? '';

/** Shapes the plans of the database; those that lead to no known kind of product are left out. */
export const databasePlans = (plans: readonly CatalogDbPlan[] | null | undefined): DatabasePlan[] =>
  (Array.isArray(plans) ? (plans as readonly CatalogDbPlan[]) : [])
    .filter((plan) => !!plan?.name && productTypeCatalog[Number(valueOf(plan, 'productID'))])
    .map((plan) => {
      const parts = (plan.description ?? '').replaceAll(' ', '').split(',').filter(Boolean);
      return {
        ...plan,
        icon: Number(valueOf(plan, 'productID')),
        components: parts.filter((part) => !part.includes('img')),
        codigoPS: valueOf(plan, 'codigoPS') || undefined,
        price: priceInName(plan.name),
      };
    });

/** Number before the unit: 200 of "200 Mbps". */
const speedOf = (plan: DatabasePlan, key: string) => Number.parseInt(valueOf(plan, key), 10) || 0;

/** Turns a plan into an offer, as the lists of home plans show it. */
export function asHomeOffer(plan: DatabasePlan): CatalogueOffer {
  const { components, price, bonos, discounts } = plan;
  const has = (kind: string) => components.includes(kind);
  const internetTechnology = valueOf(plan, 'internetTechnology');
  const down = speedOf(plan, 'downLoadSpeed');
  const details = {
    internetTechnology,
    internetDownloadSpeed: down,
    internetUploadSpeed: speedOf(plan, 'upLoadSpeed'),
    offerFixedInternet: down,
    offerInternetTechnology: has('broadband') ? internetTechnology || 'internet' : '',
    offerCableChannels: has('cableTv') ? 'Canales HD' : '',
    offerFixedLine: has('landline') ? 'Llamadas Ilimitadas' : '',
  };
  const offer: CatalogueOffer = {
    offeringId: plan.correlationId,
    productName: plan.name.split('S/')[0].trim(),
    productPriceWithTax: price,
    offerProductPrice: price,
    offerProductJxPrice: price,
    components,
    moreDetails: details,
    offerMoreDetail: details,
    bonos:
      plan.hasBono && bonos
        ? [{ bonoDataSpeed: bonos.bonoSpeed ?? '', bonoDuration: bonos.bonoDuration ?? '' }]
        : [],
    discounts:
      plan.hasDiscount && discounts
        ? [{ discountId: 'plan', discountAmountWithTax: discounts.discountAmount ?? 0 }]
        : [],
    additionalData: [{ key: 'plan', value: String(discounts?.discountDuration ?? '') }],
  };
  const isBundle = plan.icon === ProductTypes.JX; // the database names only the services of a bundle's home
  return { ...offer, keyOfferMap: isBundle ? '1111' : keyOfferMap(offer) };
}

/** Mbps by which a cheaper plan is slower than the home's own. */
export function slowerBy(now: PlanValues, plan: DatabasePlan): number {
  const speed = speedOf(plan, 'downLoadSpeed');
  return now.productPrice > plan.price && speed ? missingSpeed(now, speed) : 0;
}

type Services = readonly string[];
const [INTERNET, PHONE, TELEVISION] = ['broadband', 'landline', 'cableTv'];
/** Sets of services that each filter shows. */
export const HomeFilters: Readonly<Record<string, readonly Services[] | null>> = {
  Todos: null,
  Vazu: [[INTERNET, PHONE, TELEVISION]],
  Dúo: [
    [INTERNET, PHONE],
    [PHONE, TELEVISION],
    [INTERNET, TELEVISION],
  ],
  Internet: [[INTERNET]],
  TV: [[TELEVISION]],
};

export const fitsFilter = ({ components }: DatabasePlan, filter: string): boolean =>
  HomeFilters[filter]?.some(
    (services) =>
      services.length === components.length && services.every((kind) => components.includes(kind)),
  ) ?? true;

const FIRST: Readonly<Record<number, string>> = {
  3: 'Vazu',
  4: 'Vazu',
  5: 'Dúo',
  6: 'Dúo',
  7: 'Dúo',
  8: 'Dúo',
  14: 'Dúo',
};

/** Filter that a home begins with: the next larger set of services. */
export function firstFilter(productID: number, speed: string | number | undefined): string {
  if (productID === 2) return Number(speed) > 600 ? 'Todos' : 'Vazu';
  return FIRST[productID] ?? 'Todos';
}

/** Means "no order and no debt". The comparison of home plans needs a value, and nothing was checked here. */
export const NOTHING_PENDING: OrderDebtValidation = {
  pendingType: 0,
  pendingTypeDesc: '',
  uniqueCode: '0',
  deuda: false,
  origin: '',
  productName: '',
};
