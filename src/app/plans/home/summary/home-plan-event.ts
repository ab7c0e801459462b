import { toLimaIso } from '../../../core/date-formats';
import { isBundleProduct } from '../../../core/products/product-types';
import { networkFacts } from '../../../orders/catalogue/network-facts';
import { workOrderDelivery } from '../../../orders/event/delivery';
import { dropMobileQuota, findInventoryProduct } from '../../../orders/event/inventory-product';
import { getSalesAction, LineKind, OfferedPlan } from '../../../orders/event/sales-action';
import {
  customerTypePairs,
  Sale,
  salesEvent,
  SalesPair,
  SoldService,
} from '../../../orders/event/sales-event';
import { PreSaleResults } from '../../../orders/pre-sale/pre-sale-results';

export interface HomePlanSale extends Omit<Sale, 'salesId'> {
  record: PreSaleResults;
  offer: OfferedPlan & {
    gradeType?: string;
    moreDetails?: { needsScheduling?: unknown };
    formData?: { cellPhone?: string };
    /** Number of the line that stays in a bundle with several, from 1. */
    mantenerElMovil?: string | number;
    /** Offering of the new plan, then the offering for a line that leaves the bundle. */
    offering?: unknown;
    leavingOffering?: unknown;
  };
  /** For a move to fibre with the same plan: the offerings that the app has made. */
  fibreMove?: readonly unknown[];
}

/** Order of a home plan change. For a bundle it names every line. */
export function homePlanEvent(sale: HomePlanSale) {
  const { record, offer, customer, product, fibreMove } = sale;
  const { responseServiceAvailability: availability, responsePI } = record;
  const needsVisit = !!offer.moreDetails?.needsScheduling && offer.gradeType === 'UP';
  const service = (line: LineKind, id: string | undefined): SoldService => {
    const held = findInventoryProduct(responsePI, id);
    return {
      name: line === 'fija' ? 'LINEA FIJA' : line === 'jx1' ? 'MOBILE' : 'MOBILE2',
      action: getSalesAction('MIGRACION', line, product, offer),
      product: line === 'fija' ? held : dropMobileQuota(held),
      serviceAvailability: availability,
    };
  };
  const lines = isBundleProduct(product) && !fibreMove ? (product.phonesList ?? []) : [];
  if (lines.length > 1 && !offer.mantenerElMovil)
    throw new Error('Nobody has said which line keeps the plan.');
  // a third line counts as the second
  const staysOn = (place: number) =>
    lines.length === 1 || Number(offer.mantenerElMovil) === Math.min(place, 2);
  const technology = networkFacts(availability, { stopsEarly: true }).networkTechnology;

  return salesEvent(
    {
      createdAt: toLimaIso(),
      productType: fibreMove && isBundleProduct(product) ? 'WIRELINE' : undefined,
      isTechnologyChanged: technology !== product.internetTechnology,
      score: record.scoreInfo,
      services: [
        {
          ...service('fija', product.values?.id),
          offerings: fibreMove ?? [offer.offering],
          delivery: needsVisit ? workOrderDelivery(record, offer.formData?.cellPhone) : undefined,
          note: product.identifier,
        },
        ...lines.map((line, i) => ({
          ...service(i === 0 ? 'jx1' : 'jx2', line.values?.id),
          offerings: [staysOn(i + 1) ? offer.offering : offer.leavingOffering],
          note: 'BAJA',
        })),
      ],
      more: [
        ...customerTypePairs(record.customerInformation),
        { key: 'CODCLI', value: product.identifier },
        { key: 'CICLYCODE', value: product.values?.cycleBilling },
        { key: 'CLIENTECORREO', value: customer.email },
        ...(fibreMove ? [{ key: 'SaltoCero', value: 'S' } satisfies SalesPair] : []),
      ],
    },
    { salesId: record.salesID, customer, product },
  );
}
