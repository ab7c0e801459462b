import type { Product } from '../customer.ts';
import {
  callingPlans,
  callRecords,
  campaignPlans,
  catalogueReply,
  channels,
  contingentPlans,
  databasePlans,
  equipment,
  homePlans,
  lusketPlans,
  mobilePlans,
  type Offer,
  productOf,
  remainingPlan,
  security,
  streaming,
} from '../offers.ts';
import type { Call, Operations, Reply } from '../operation.ts';
import { refusal } from '../operation.ts';
import { linesOf } from './codes.ts';

const family = 'api-ne-customermanagement-offerconvergent-oc/v1/';

type KeyValues = { key: string; value: string | number }[] | null | undefined;
const valueOf = (entries: KeyValues, key: string) =>
  entries?.find((entry) => entry.key === key)?.value;

interface Asked {
  product?: {
    fija?: { identifierNumber?: string };
    home?: { number?: string };
    mobiles?: { identifierNumber?: string; additionalData?: KeyValues }[];
  };
  catalogType?: string;
  additionalData?: KeyValues;
}

/** Offers of the catalogue that is asked for, by its type and the fields beside it. */
function offersFor(asked: Asked, product: Product, content: string): Offer[] | undefined {
  const { catalogType, additionalData, product: named } = asked;
  const isMobile = !named?.fija && !named?.home;
  const isLusket = valueOf(named?.mobiles?.[0]?.additionalData, 'PlanProduct') === 'Lusket';
  const campaign = valueOf(additionalData, 'campaign');
  switch (catalogType) {
    case 'MIGRATION':
      if (isMobile)
        return isLusket ? lusketPlans() : mobilePlans(Number(product['totalPriceWithTax']));
      if (campaign) return campaignPlans(product, String(campaign));
      return valueOf(additionalData, 'SOURCE_CATALOG') === 'appDatabase'
        ? databasePlans(product)
        : homePlans(product);
    case 'CONTINGENT':
      return isMobile
        ? lusketPlans(String(valueOf(additionalData, 'offer_price')).split(', ').map(Number))
        : contingentPlans(product);
    case 'EQUIPMENT':
      return equipment(product, content);
    case 'ADDITIONAL':
      return channels(product, content);
    case 'MULTIDESTINO':
      return callingPlans(content);
    case 'TARVESCA':
      return security(content);
    case 'OUTCALLS':
      return callRecords();
    case 'SVIDEOSTREAMING':
      return streaming(product, content);
    default:
      return undefined;
  }
}

function answerCatalogue({ body, customer, origin }: Call): Reply {
  const asked = body as Asked;
  const { fija, home, mobiles } = asked.product ?? {};
  const number = fija?.identifierNumber ?? home?.number ?? mobiles?.[0]?.identifierNumber;
  const product = productOf(customer, number);
  if (!product) return refusal(404, '404', 'unknown product');
  const offers = offersFor(asked, product, origin.content);
  return offers
    ? { body: catalogueReply(offers, product) }
    : refusal(400, '400', 'unknown catalogType');
}

const json = (key: string, value: unknown) => ({
  key,
  value: JSON.stringify(value),
  dataType: 'json',
});

/** Rules by which the app puts the lists of mobile plans together. */
const KEY_LISTS: Record<string, unknown[]> = {
  CAPL_Movil: [
    json('upsell', { order: 'D', jump: 1, position: '1-2', M2: '1-2' }),
    json('downsell', { jump: 1, position: '1-2' }),
    json(
      'equivalent',
      ['netflix', 'youtube', 'tiktok'].map((key) => ({ key, value: '0.7' })),
    ),
  ],
};

/** Plans of the app's own database for prepaid lines; their name holds the price. */
const databaseMobilePlans = (content: string) =>
  lusketPlans([29.9, 39.9, 49.9]).map(({ offeringId, planName, moreDetails }) => {
    const { cantidadInternet } = moreDetails as { cantidadInternet: string };
    return {
      name: `Plan ${String(planName).replace('Ilimitado ', 'Ilimitado S/')}`,
      description: `mobile, img:${content}/pictures/offer-1.svg`,
      correlationId: offeringId,
      offeringUrl: `${content}/pictures/offer-1.svg`,
      aditionalData: [
        { key: 'productID', value: '9' },
        { key: 'codigoPS', value: offeringId },
        { key: 'cantidadApps', value: '5' },
        { key: 'cantidadInternet', value: cantidadInternet },
        { key: 'internationalData', value: '2.5GB en roaming' },
        { key: 'averageRecharge', value: '20' },
      ],
      hasBono: false,
      hasDiscount: false,
    };
  });

/** Plans of the app's own database for homes. */
const databaseHomePlans = (content: string) =>
  [
    ['2', 'Vazu 200 Mbps', 'landline, broadband, cableTv', 200, 139.9],
    ['2', 'Vazu 400 Mbps FO', 'landline, broadband, cableTv', 400, 169.9],
    ['5', 'Dúo Internet + TV 200 Mbps', 'broadband, cableTv', 200, 119.9],
    ['4', 'Dúo Internet + Fijo 100 Mbps', 'landline, broadband', 100, 89.9],
    ['14', 'Internet 100 Mbps', 'broadband', 100, 69.9],
  ].map(([productID, name, services, speed, price], i) => ({
    name: `${name} S/${Number(price).toFixed(2)}`,
    description: `${services}, img:${content}/pictures/offer-2.svg`,
    correlationId: `72000${i + 1}`,
    offeringUrl: `${content}/pictures/offer-2.svg`,
    aditionalData: [
      { key: 'productID', value: productID },
      { key: 'codigoPS', value: `72000${i + 1}` },
      { key: 'internetTechnology', value: String(name).includes('FO') ? 'FTTH' : 'HFC' },
      { key: 'downLoadSpeed', value: `${speed} Mbps` },
      { key: 'upLoadSpeed', value: `${Number(speed) / 2} Mbps` },
    ],
    hasBono: services === 'broadband',
    bonos: { bonoSpeed: '200 Mbps', bonoDuration: 2 },
    hasDiscount: false,
  }));

/** Operations for the catalogues, and for the rules by which offers are shown. */
export default {
  [`POST ${family}offercatalogqost`]: { headers: 'convergent', answer: answerCatalogue },
  [`POST ${family}offermotortobe`]: {
    headers: 'convergent',
    answer: ({ body, customer }) => {
      const { fija } = (body['product'] ?? {}) as { fija?: { subscriberCode?: string } };
      const all = [...customer.products, ...linesOf(customer)];
      const product = all.find(({ subscriberCode }) => subscriberCode === fija?.subscriberCode);
      const kind = String(body['plan']);
      if (!product || !['MOVIL', 'DUO', 'MONO'].includes(kind))
        return refusal(404, '404', 'unknown product or plan');
      const { offerList, offeringsApiResponse } = catalogueReply([remainingPlan(product, kind)]);
      return { body: { offer: offerList[0], offeringsApiResponse } };
    },
  },
  [`GET ${family}contingent`]: {
    headers: 'convergent',
    answer: ({ query }) => {
      const missing = ['amount', 'productType', 'typeOfRent'].find((key) => !query.get(key));
      if (missing) return refusal(400, '400', `${missing} is missing`);
      const [offer] = lusketPlans([49.9]);
      return {
        body: {
          offers: [
            {
              id: offer.offeringId,
              name: offer.productName,
              type: 'MOBILE',
              amount: offer.productPriceWithTax,
              productType: query.get('productType'),
              imageURL: 'pictures/offer-1.svg',
              bonos: [],
            },
          ],
        },
      };
    },
  },
  [`GET ${family}offercatalogdb`]: {
    headers: 'convergent',
    answer: ({ query, origin }) =>
      query.get('currentPlanType')
        ? {
            body: ['9', '10', '11', '12'].includes(query.get('currentPlanType')!)
              ? databaseMobilePlans(origin.content)
              : databaseHomePlans(origin.content),
          }
        : refusal(400, '400', 'currentPlanType is missing'),
  },
  'GET api-ne-customermanagement-supportconvergent-oc/v2/keylist': {
    headers: 'convergent',
    answer: ({ query }) => {
      const list = KEY_LISTS[query.get('key') ?? ''];
      return list ? { body: { list } } : refusal(404, '404', 'unknown key');
    },
  },
  'GET api-ne-commitment-penalty-management-oc/v1/penalties': {
    headers: 'penalties',
    answer: ({ query, customer }) => {
      const line = query.get('productPublicId') ?? '';
      return productOf(customer, line)
        ? { body: [{ totalAmount: { amount: customer.penalties?.[line] ?? 0, units: 'PEN' } }] }
        : refusal(404, '404', 'unknown line');
    },
  },
} satisfies Operations;
