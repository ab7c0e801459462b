import { localDay } from '../../core/dates';
import { SelectedProduct } from '../../core/products/product-records';
import { SelectedOffer } from '../../orders/catalogue/selected-offer';
import { minOfferPriority } from '../../orders/catalogue/service-availability';
import { PreSaleResults } from '../../orders/pre-sale/pre-sale-results';
import { setOperationTypeAppointment } from './home-plan-work-order';
import { lastDay } from './visit-days';

const KINDS = [
  { kind: 'cableTv', type: 'tv', end: 'TV' },
  { kind: 'broadband', type: 'broadband', end: 'BAF' },
  { kind: 'landline', type: 'landline', end: 'Voz' },
] as const;

const queryDay = (date: Date) => `${localDay(date)}-05:00`;

/** Query for the technicians' free times, with the new services, the present ones and the place. */
export function visitQuery(
  offer: SelectedOffer,
  product: SelectedProduct,
  { responseServiceAvailability: available, siteAddress, customerInformation }: PreSaleResults,
  today: Date,
) {
  if (!available) throw new Error('Nothing says what the address can have.');
  const lowest = minOfferPriority(available);
  const best = available.offers.find(({ priority }) => Number(priority) === lowest);
  const services = KINDS.map(({ kind, type, end }) => {
    // a move to fibre with the same plan changes only the internet
    const counts = kind === 'broadband' || !offer.isSaltoCero;
    const next =
      counts && offer.components.includes(kind)
        ? best?.services?.find((service) => service['@type'] === type)
        : undefined;
    const now = counts
      ? product.subProducts?.find(({ productType }) => productType === kind)
      : undefined;
    return {
      [`networkTechnology_${end}`]: next?.networkAccessTechnology,
      [`serviceTechnology_${end}`]: next?.serviceTechnology,
      [`currentNetworkTechnology_${end}`]: now?.accessNetworkTechnology,
      [`currentServiceTechnology_${end}`]: now?.serviceTechnology,
    };
  });
  const found =
    customerInformation?.SearchCustomerResponseData?.searchCustomerResultsList
      ?.searchCustomerResults?.[0]?.customerInfo;
  const { latitude, longitude } = siteAddress?.[0]?.sites.address.coordinates ?? {};
  return {
    ...(Object.assign({}, ...services) as Record<string, string | undefined>),
    latitude,
    longitude,
    priority: 'Regular',
    'activity.type': 'MULTISKILL',
    customerSegment: found?.customerTypeCode,
    customerSubsegment: found?.customerSubTypeCode,
    id: '',
    'channel.id': 'CC',
    'channel.name': 'DUROVAZADAVUVI',
    operationType: setOperationTypeAppointment(offer, product),
    changeTechnologyFlag: '*',
    newEquipmentType: '*',
    startDate: queryDay(today),
    endDate: queryDay(lastDay(today)),
  };
}
