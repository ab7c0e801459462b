import { orderSettings } from '../../environments/orders';
import { CustomerModel } from '../core/customer/customer.service';
import { localDay } from '../core/dates';
import { SelectedProduct } from '../core/products/product-records';
import { isBundleProduct, isMobileProduct, ProductTypes } from '../core/products/product-types';
import { CatalogueOffer } from './catalogue/catalogue-offer';
import { FoundAddress, SiteAddress } from './site-address';

// Bodies of the requests that a sale sends to the outside back ends, built from the arguments alone.

type Customer = Pick<CustomerModel, 'documentType' | 'documentNumber'>;

const { INTERNET_KETU, INTERNET_ROUTER, DUO_TV_INTERNET } = ProductTypes;
/** Home services without a phone number are known by the number of their first service. */
const WITHOUT_PHONE: readonly number[] = [INTERNET_KETU, INTERNET_ROUTER, DUO_TV_INTERNET];

export const getOriginProductType = (product: { productID: number }): 'JX' | 'MOVIL' | 'HOGAR' =>
  isBundleProduct(product) ? 'JX' : isMobileProduct(product) ? 'MOVIL' : 'HOGAR';

export type SearchCustomerRequest = ReturnType<typeof getRequestSearchCustomer>;

export function getRequestSearchCustomer(
  product: SelectedProduct,
  { documentType, documentNumber }: Customer,
  date: Date,
) {
  const { identifier, productID, subProducts } = product;
  const number = WITHOUT_PHONE.includes(productID) ? subProducts?.[0]?.publicId : identifier;
  return {
    QdnHeaderReq: {
      userLogin: isMobileProduct(product) ? `${documentType}_${documentNumber}` : documentNumber,
      serviceChannel: 'SS',
      sessionCode: '76',
      application: 'DUROVAZADAVUVI',
      ...orderSettings.customerSearch,
      functionalityCode: 'Customer',
      transactionTimestamp: date.toISOString(),
      serviceName: 'SearchCustomer',
      version: '1.0',
    },
    SearchCustomerRequestData: {
      customerIdentification: { telephoneNumber: { number } },
      isToGetCycleCode: false,
    },
  };
}

/** The kind of document as the outside back ends call it. */
export const nationalIdType = ({ documentType }: Customer) =>
  documentType === 'DNI' ? 'DNI' : 'C';

export type ScoringRequest = ReturnType<typeof getScoringRequest>;

export function getScoringRequest(product: SelectedProduct, customer: Customer) {
  const isMobile = isMobileProduct(product);
  return {
    identificacion: {
      tipoDocumento: nationalIdType(customer),
      numeroDocumento: customer.documentNumber,
    },
    sistemaOrigen: 'AMM',
    modelDecisional: isMobile || isBundleProduct(product) ? 'MV' : 'FJ',
    tipoMoneda: 'PEN',
    flagPortabilidad: '0',
    detalleServicioContexto: {
      serviciosContexto: [
        {
          servicioContexto: {
            identificacionServicioContexto: {
              tipoLineaNegocio: isMobile ? 'WRLS' : 'WRLN',
              indentificadorServicio: product.identifier,
            },
          },
        },
      ],
      SumaCargoRecurrente: (Number(product.totalPriceWithTax) || 0).toFixed(3),
      Tipo_Accion: 'CH',
    },
    describedByList: {
      Characteristic: [
        { name: 'CANAL', value: 'CC' },
        { name: 'CODVENDEDOR', value: 'Dummy' },
        { name: 'UBIGEO', value: 'Dummy' },
      ],
    },
  };
}

/** Address to look up: its parts, or the text that the customer has typed. */
export interface GeographicAddressRequest {
  validAddresses: [SiteAddress & { address: string; stateOrProvinceCode?: string }];
}

const UPDATED_FIELDS = [
  'streetNr',
  'streetName',
  'streetType',
  'streetSufix',
  'postCode',
  'city',
  'cityCode',
  'stateOrProvince',
  'region',
  'regionCode',
  'country',
  'coordinates',
  'floor',
  'apartment',
  'isDangerous',
  'addressFormat',
  'timezone',
  'areaCode',
  'neighborhood',
  'neighborhoodCode',
  'comments',
  'isValid',
  'housingComplexType',
  'housingComplex',
  'block',
  'townCenterType',
  'townCenterName',
  'townCenterCode',
  'lot',
  'urbanization',
  'buildingName',
  'buildingType',
] as const;

export interface SiteUpdateRequest {
  address: Partial<Record<(typeof UPDATED_FIELDS)[number], unknown>>;
  correlatorId?: string;
}

/** Sends only `UPDATED_FIELDS`: the back end does not know the others. */
export function getRequestUpdateAddressID(
  address: FoundAddress,
  correlatorId = address.addressId,
): SiteUpdateRequest {
  const { coordinates, timeZone: timezone } = address;
  const known: Readonly<Record<string, unknown>> = {
    ...address,
    timezone,
    coordinates: coordinates && {
      latitude: coordinates.latitude,
      longitude: coordinates.longitude,
    },
  };
  return {
    address: Object.fromEntries(UPDATED_FIELDS.map((field) => [field, known[field]])),
    correlatorId,
  };
}

export interface OrderToBlock {
  /** "MIGRATION", "ADDITIONAL", "EQUIPMENT", "SUSPENSION", "BAJA" or another. */
  transactionType: string;
  email: string;
  /** The sale's id. */
  orderCode: string;
  customer: Customer;
  product: SelectedProduct;
  /** Days of a suspension. */
  dates?: { from: Date; to: Date };
  /** New plan, or add-on. */
  offer?: CatalogueOffer;
}

/** Records an order that is under way, so that the customer cannot order the same again. */
export type BlockedOrderRecord = ReturnType<typeof getRequestSaveOrderProvision>;

export function getRequestSaveOrderProvision(order: OrderToBlock) {
  const { transactionType, email, orderCode, customer, product, dates, offer } = order;
  const isPlan = transactionType === 'MIGRATION';
  const { productOfferingIdFija } = offer?.moreDetails ?? {};
  const code = isPlan && isBundleProduct(product) ? productOfferingIdFija : offer?.offeringId;
  return {
    orderCode,
    caplCode: code ?? '',
    documentType: customer.documentType,
    documentNumber: customer.documentNumber,
    email,
    identifierNumber: product.identifier,
    originSystem: product.originSystem,
    originProductType: getOriginProductType(product),
    transactionType,
    offerName: offer?.productName ?? '',
    ...(dates && {
      initSuspensionDate: suspensionDate(dates.from),
      endSuspensionDate: suspensionDate(dates.to),
    }),
    ...(offer && !isPlan && { svaCode: code, offerType: offer.type }),
  };
}

/** Writes a time on the 12-hour clock without AM or PM, as the back end expects it: midnight is "12:00:00.000". */
export function suspensionDate(date: Date): string {
  const two = (part: number, digits = 2) => String(part).padStart(digits, '0');
  const time = [date.getHours() % 12 || 12, date.getMinutes(), date.getSeconds()];
  return `${localDay(date)} ${time.map((part) => two(part)).join(':')}.${two(date.getMilliseconds(), 3)}`;
}
