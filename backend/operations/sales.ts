import { randomInt } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { Customer, Product } from '../customer.ts';
import { productOf } from '../offers.ts';
import type { Operations } from '../operation.ts';
import { refusal } from '../operation.ts';
import { linesOf } from './codes.ts';
import { documentTypeOf, homeServices } from './identity.ts';

const places = JSON.parse(
  readFileSync(new URL('../../src/app/shared/geo/ubigeo.json', import.meta.url), 'utf8'),
) as Record<string, string>;

type Address = Record<string, unknown>;
interface Values {
  [field: string]: unknown;
  id: string;
  publicId: string;
  name: string;
  productOfferingId: string;
  placeInstallID: string | null;
  ubigeo: string | null;
}
const valuesOf = (product: Product) => product['values'] as Values;

const capitals = (text: string | undefined) => text?.toUpperCase();

/** Names and codes of a district, in the form of the outside back ends. */
function area(ubigeo: string) {
  const district = capitals(places[ubigeo]);
  return {
    stateOrProvince: ubigeo.slice(0, 2),
    region: capitals(places[ubigeo.slice(0, 2)]),
    regionCode: ubigeo.slice(0, 2),
    city: capitals(places[ubigeo.slice(0, 4)]),
    cityCode: ubigeo.slice(0, 4),
    neighborhood: district,
    neighborhoodCode: ubigeo,
    district,
    areaCode: ubigeo,
    country: 'PE',
  };
}

/** Address of a home: its own, or one that is made up from the inventory's data. */
function siteOf(customer: Customer, product: Product): Address {
  const { placeInstallID, ubigeo } = valuesOf(product);
  return (
    customer.sites?.[placeInstallID ?? ''] ?? {
      streetType: 'AV',
      streetName: 'LOS OLIVOS',
      streetNr: String(100 + Number(product.identifier.slice(-3))),
      block: 'NA',
      lot: 'NA',
      floor: 'NA',
      apartment: '',
      housingComplexType: '',
      housingComplex: '',
      buildingType: '',
      buildingName: '',
      ...area(ubigeo ?? ''),
      coordinates: { latitude: '-12.0931', longitude: '-77.0465' },
      townCenterType: 'URBANO',
      townCenterName: 'CENTRO',
      townCenterCode: '0001',
      areaType: 'U',
      timeZone: 'America/Lima',
      isValid: 'true',
    }
  );
}

const homeAt = ({ products }: Customer, place: string | null): Product | undefined =>
  products.find((product) => place && valuesOf(product).placeInstallID === place);

/** Addresses that fit a typed text; without a number there are several houses. */
function search(text: string, areaCode: string): Address[] {
  // a name after the number is another district; several districts may have the same name
  const [, named = ''] = /\d\W+(\p{L}.*)$/u.exec(text) ?? [];
  const found =
    Object.keys(places).find(
      (code) =>
        code.length === 6 &&
        places[code] !== places[areaCode] &&
        capitals(places[code]) === capitals(named.trim()),
    ) ?? areaCode;
  const [, name = ''] = /([\p{L} .]+)/u.exec(text) ?? [];
  const streetName = capitals(name.replace(/^\s*(av|jr|calle|ca)\b\.?/i, '').trim()) ?? '';
  if (streetName.length < 3) return [];
  const number = /\d+/.exec(text)?.[0];
  return (number ? [number] : ['120', '245', '380']).map((streetNr) => ({
    streetType: 'AV',
    streetName,
    streetNr,
    ...area(found),
    address: `AV ${streetName} ${streetNr} - ${capitals(places[found])} - ${capitals(places[found.slice(0, 2)])}`,
  }));
}

const addressId = ({ areaCode, streetNr }: Address) => `ADR${String(areaCode)}${String(streetNr)}`;

/** Technologies that the address can have: fibre first, then the present one. */
function availability(services: { '@type'?: string; networkAccessTechnology?: string }[]) {
  const speed = { maxSpeed: { dlDataRate: '1000', ulDataRate: '500' } };
  const fibre = { networkAccessTechnology: 'FTTH', ...speed };
  const now = services[0]?.networkAccessTechnology;
  const cable = {
    networkAccessTechnology: now,
    maxSpeed: { dlDataRate: '400', ulDataRate: '40' },
  };
  return {
    id: `FTTH${randomInt(1e5, 1e6)}`,
    commercialAreaId: '12',
    commercialAreaDescription: 'LIMA CENTRO',
    offers: [
      {
        priority: 1,
        services: [
          { '@type': 'landline', serviceTechnology: 'VOIP', ...fibre },
          { '@type': 'broadband', serviceTechnology: 'GPON', ...fibre },
          { '@type': 'tv', serviceTechnology: 'IPTV', ...fibre },
        ],
      },
      ...(now && now !== 'FTTH'
        ? [
            {
              priority: 2,
              services: [
                { '@type': 'landline', serviceTechnology: 'VOIP', ...cable },
                { '@type': 'broadband', serviceTechnology: 'DOCSIS', ...cable },
                { '@type': 'tv', serviceTechnology: 'CATV', ...cable },
              ],
            },
          ]
        : []),
    ],
  };
}

/** Product as the sales back ends keep it: a home, the home part of a bundle or a line. */
function inventoryEntry(customer: Customer, product: Product) {
  const { id, publicId, name, placeInstallID } = valuesOf(product);
  const price = Number(product['totalPriceWithTax']);
  const priced = (title: string, amount: number) => [
    { name: title, taxIncluded: true, price: { amount, units: 'PEN' }, taxRate: 18 },
  ];
  const isMobile = product['productType'] === 'mobile';
  const site = placeInstallID && siteOf(customer, product);
  const subProducts = product['subProducts'] as { productType: string; publicId: string }[];
  const services = subProducts.map(({ productType }, i) => ({
    product: {
      id: `${id}${i + 1}`,
      productType,
      name: productType,
      characteristic: [],
      productPrice: priced(
        SERVICE_NAMES[productType] ?? name,
        Math.round((price / subProducts.length) * 100) / 100,
      ),
    },
  }));
  const addOns = (product['addOns'] ?? []) as { name: string; price: number }[];
  const added = addOns.map(({ name: title, price: amount }, i) => ({
    product: {
      id: `${id}9${i}`,
      productType: 'addOn',
      name: title,
      characteristic: [],
      productPrice: priced(title, amount),
    },
  }));
  const plan = {
    product: {
      id: `${id}0`,
      productType: 'mobile',
      name: 'Plan',
      characteristic: [
        { name: 'VoiceCreditLimit', value: '1' },
        { name: 'SMSCreditLimit', value: '500' },
      ],
      productPrice: priced(name, price),
    },
  };
  return {
    id,
    publicId,
    name,
    relatedParty: [
      {
        name: `${customer.firstName} ${customer.lastName}`,
        nationalIdType: customer.documentType,
        nationalId: customer.documentNumber,
      },
    ],
    place: site
      ? [
          {
            id: placeInstallID,
            description: ['streetType', 'streetName', 'streetNr', 'district']
              .map((field) => site[field])
              .join(' '),
          },
        ]
      : [],
    productPrice: priced(name, price),
    characteristic: isMobile
      ? [
          { '@type': 'MobileQuota', value: { dataQuota: [{ dataAllowance: '30' }] } },
          { '@type': 'MobileLine', value: { msisdn: publicId } },
        ]
      : [{ '@type': 'HomeService', value: { serviceId: publicId } }],
    productRelationship: isMobile ? [plan] : [...services, ...added],
  };
}

const SERVICE_NAMES: Record<string, string> = {
  landline: 'Telefonía fija',
  broadband: 'Internet fijo',
  cableTv: 'Televisión',
};

const isOwner = ({ documentNumber, documentType }: Customer, number: unknown, kind: unknown) =>
  number === documentNumber && (kind === 'DNI') === (documentType === 'DNI');

const scoring: Operations[string] = {
  headers: 'scoring',
  answer: ({ body, customer }) => {
    const { tipoDocumento, numeroDocumento } = (body['identificacion'] ?? {}) as Address;
    if (!isOwner(customer, numeroDocumento, tipoDocumento))
      return refusal(403, '403', 'not the owner');
    return {
      body: {
        idConsultaScoring: customer.hasNoScore ? null : `SC${customer.documentNumber}`,
        scoring: {
          score: '9990',
          limiteCredito: '6235',
          accion: 'APROBADO',
          cantidadLineas: '5',
          capacidadFinanciamiento: '1200',
          mensajeScore: 'CLIENTE APROBADO',
          restricciones: '0',
        },
      },
    };
  },
};

/** Operations that a sale needs before it offers anything, and the search for earlier sales. */
export default {
  'GET api-ne-customermanagement-provisionconvergent-oc/v1/uniquecode': {
    headers: 'convergent',
    answer: ({ query, customer }) => {
      // a code for a partner's video is for one service, which has to be known; others need no check
      const isKnown =
        !query.has('flowType') ||
        (query.get('flowType') === 'videoContent' &&
          query.get('nationalIdType') === documentTypeOf(customer) &&
          query.get('nationalId') === customer.documentNumber &&
          homeServices(customer).some(
            ({ publicId, productType }) =>
              publicId === query.get('publicId') && productType === query.get('productType'),
          ));
      return isKnown && query.get('type') === 'AMM'
        ? { body: { uniqueCode: `AMM${randomInt(1e9, 1e10)}` } }
        : refusal(400, '400', 'not a line of this customer');
    },
  },
  'GET api-ne-externos-sitemanagement-oc/v1/getAddress': {
    headers: 'site_address',
    answer: ({ query, customer }) => {
      const id = query.get('id');
      const home = homeAt(customer, id);
      return { body: home ? [{ id, sites: { id, address: siteOf(customer, home) } }] : [] };
    },
  },
  'PUT api-ne-externos-sitemanagement-oc/v1/sites/{id}': {
    headers: 'site_address',
    answer: ({ ids, body, customer }) => {
      const home = homeAt(customer, ids['id']);
      const address = body['address'] as Address | undefined;
      if (!home) return refusal(404, '404', 'unknown site');
      if (!body['correlatorId'] || !address?.['streetName'])
        return refusal(400, '400', 'the address has not been validated');
      customer.sites = {
        ...customer.sites,
        [ids['id']]: { ...siteOf(customer, home), ...address },
      };
      return { body: {} };
    },
  },
  'POST api-ne-customerinformation-customerinformation-oc/v1/searchCustomer': {
    headers: 'customer_information',
    answer: ({ body, customer }) => {
      const { customerIdentification } = (body['SearchCustomerRequestData'] ?? {}) as {
        customerIdentification?: { telephoneNumber?: { number?: string } };
      };
      const number = customerIdentification?.telephoneNumber?.number;
      const isKnown =
        productOf(customer, number) ??
        homeServices(customer).find(({ publicId }) => publicId === number);
      if (!body['QdnHeaderReq'] || !number) return refusal(400, '400', 'number is missing');
      const result = {
        customerInfo: {
          customerTypeCode: 'R',
          customerSubTypeCode: 'RM',
          customerTypeTitle: 'Residencial',
          customerSubTypeTitle: 'Masivo',
        },
        userIndividualInfo: {
          individualName: { givenNames: customer.firstName, familyNames: customer.lastName },
        },
      };
      return {
        body: {
          SearchCustomerResponseData: {
            searchCustomerResultsList: { searchCustomerResults: isKnown ? [result] : [] },
          },
        },
      };
    },
  },
  'POST fe/customer/v3/score': scoring,
  'POST fe/customer/v3/customer/v1/score': scoring,
  'POST api-ne-frontend-addressvalidationmanagement-oc/v1/geographicAddressValidation': {
    headers: 'geographic_address',
    answer: ({ body }) => {
      const [asked] = (body['validAddresses'] ?? []) as Record<string, string>[];
      if (!asked) return refusal(400, '400', 'validAddresses is missing');
      const found = asked['address']
        ? search(asked['address'], asked['areaCode'])
        : asked['streetName']
          ? [{ ...asked, ...area(asked['neighborhoodCode']) }]
          : [];
      return {
        body: {
          Addresses: found.map((address) => ({
            ...address,
            coordinates: { latitude: '-12.0931', longitude: '-77.0465' },
            isValid: 'true',
            timeZone: 'America/Lima',
            addressId: addressId(address),
          })),
        },
      };
    },
  },
  'POST api-ne-servicedomain-serviceavailability-oc/v1/serviceAvailability': {
    headers: 'service_availability',
    answer: ({ body }) => {
      const { date, operationType, address, currentServices } = body;
      if (!date || operationType !== 'MODIFY' || !address || !Array.isArray(currentServices))
        return refusal(400, '400', 'date, address or current services are missing');
      return { body: availability(currentServices as Address[]) };
    },
  },
  'GET api-ne-customermanagement-productconvergent-oc/v1/productInventoryInfo': {
    headers: 'convergent',
    answer: ({ query, customer }) => {
      if (!isOwner(customer, query.get('documentNumber'), query.get('documentType')))
        return refusal(403, '403', 'not the owner');
      const products = new Set([...customer.products, ...linesOf(customer)]);
      const entries = [...products].map((product) => inventoryEntry(customer, product));
      return { body: { piJsonResp: JSON.stringify(entries) } };
    },
  },
  'POST api-ne-service-orderservices-oc/v1/retrieveProductHeader': {
    headers: 'convergent',
    answer: ({ body, customer }) => {
      const { productComponent } = (body['RetrieveProductHeaderRequest_data'] ?? {}) as {
        productComponent?: { externalProductID?: string };
      };
      const product = productOf(customer, productComponent?.externalProductID);
      if (!product) return refusal(404, '404', 'unknown product');
      // the plan has an id here, even when the inventory lacks it
      const { productOfferingId, name } = valuesOf(product);
      const price = Math.round(Number(product['totalPriceWithTax']) * 10);
      const _productOffering = { id: productOfferingId || String(5_100_000 + price), name };
      return {
        body: { RetrieveProductHeaderResponse_data: { productHeader: { _productOffering } } },
      };
    },
  },
  'GET api-ne-visor-salesmanagementvisor-oc/v3/sales': {
    headers: 'retrieveSales',
    answer: ({ query, customer }) => {
      const [from, to] = ['startSaleDate', 'endSaleDate'].map((key) =>
        Date.parse(query.get(key) ?? ''),
      );
      if (!(from <= to)) return refusal(400, '400', 'no span of time');
      const [kind, number] = ['nationalIdType', 'nationalId'].map((key) =>
        query.get(`relatedParty.legalId.${key}`),
      );
      if (!isOwner(customer, number, kind)) return refusal(403, '403', 'not the owner');
      const sales = (customer.sales ?? []).filter(({ creationDate }) => {
        const sold = Date.parse(creationDate);
        return sold >= from && sold <= to;
      });
      return { body: sales.length ? sales : { exceptionId: 'SVC1006', exceptionText: 'no sales' } };
    },
  },
} satisfies Operations;
