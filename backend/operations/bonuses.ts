import type { Customer, Product } from '../customer.ts';
import { hasService } from '../offers.ts';
import type { Call, Operations, Reply } from '../operation.ts';
import { contentsOf } from '../packages.ts';
import { isOverdue } from './debts.ts';

interface Bonus {
  id: string;
  description: string;
  responseTrackingCD: string | null;
  detail: Record<
    'detailQuantity' | 'detailDuration' | 'detailExpiration' | 'detailDescription',
    string
  >;
}

const MOBILE = 'mobile';

/** Product or line of a bundle with that number, and the product on whose bill it is. */
function findLine({ products }: Customer, number: unknown): [Product, Product] | undefined {
  for (const product of products) {
    const lines = (product['phonesList'] ?? []) as Product[];
    const line = [product, ...lines].find(({ identifier }) => identifier === number);
    if (line) return [line, product];
  }
  return undefined;
}

const ownerOfLine = ({ body, journey }: Omit<Call, 'customer'>): Customer | undefined =>
  Object.values(journey.customers).find((customer) => findLine(customer, body['publicId']));

const bonus = (id: string, quantity: string, what: string, duration = '30 días'): Bonus => ({
  id,
  description: `BN ${quantity}`,
  responseTrackingCD: `T-${id}`,
  detail: {
    detailQuantity: quantity,
    detailDuration: duration,
    detailExpiration: '',
    detailDescription: what,
  },
});

/** Bonuses that a line may redeem. Their ids hold its number, so that tests can tell them apart. */
function offers(line: Product, number: string): Bonus[] {
  if (line['productType'] !== MOBILE)
    return [
      {
        ...bonus(`${number}-4`, '600 Mbps', 'de velocidad', '6 meses'),
        responseTrackingCD: null,
      },
    ];
  return isPrepaid(line)
    ? [
        bonus(`${number}-1`, '1 GB', 'para navegar', '7 días'),
        bonus(`${number}-2`, '60 minutos', 'para llamar', '3 días'),
      ]
    : [bonus(`${number}-3`, '5 GB', 'de datos adicionales')];
}

const spin = (number: string): Bonus => {
  const prize = bonus(`${number}-R`, '1 GB', 'Youtube y Netflix', '1 día');
  return { ...prize, description: 'BN 1GB Youtube+Netflix 1d' };
};

const isPrepaid = ({ productID, productName }: Product) =>
  productID === 10 || productID === 11 || productName === 'Prepago';

const code = (responseCode: string, bonoList?: unknown[]): Reply => ({
  body: { responseCode, responseData: bonoList ? { bonoList } : null },
});

/**
 * Operations for the bonuses of the loyalty campaigns. One bonus is a free move to fibre, for homes on cable.
 */
export default {
  'POST campaign-fidelizacion/v3/getAvailablePromotions': {
    headers: 'bonuses',
    who: ownerOfLine,
    answer: ({ body, customer }) => {
      const { publicId, billingMethod, marketingCampaingId: campaign } = body;
      const number = String(publicId);
      const [line, product] = findLine(customer, number)!;
      const { hasSpin, isRedeemed } = customer.bonuses?.[number] ?? {};
      if (campaign === 'FIXED_MIGRATION_FTTH')
        return product['internetTechnology'] === 'HFC'
          ? code('0', [{ detail: { detailDescription: 'COBERTURATECNOLOGICA:FTTH' } }])
          : code('1280');
      if (campaign === 'PREPAID_GAMES_ROULETTE' && hasSpin) return code('0', [spin(number)]);
      if (campaign) return code('1209');
      const isMobile = line['productType'] === MOBILE;
      if (isMobile && isPrepaid(line) !== (billingMethod === 'prepaid')) return code('400');
      if (isRedeemed) return code('1283');
      if (customer.bills[product.identifier]?.some(isOverdue)) return code('1284');
      if (!isMobile && !hasService(product, 'broadband')) return code('1282'); // homes get more speed
      return code('0', offers(line, number));
    },
  },
  'POST campaign-fidelizacion/v3/canjearBono': {
    headers: 'bonuses',
    who: ownerOfLine,
    answer: ({ body, customer }) => {
      const number = String(body['publicId']);
      const isGame = body['marketingCampaingId'] === 'PREPAID_GAMES_ROULETTE';
      const state = ((customer.bonuses ??= {})[number] ??= {});
      const offered = isGame
        ? state.hasSpin && [spin(number)]
        : !state.isRedeemed && offers(findLine(customer, number)![0], number);
      const isOffered = (one: Bonus) =>
        one.id === body['bonoId'] &&
        one.description === body['description'] &&
        one.responseTrackingCD === body['responseTrackingCD']; // null has to come back as null
      const taken = offered && offered.find(isOffered);
      if (!taken) return code('1300');
      if (isGame) state.hasSpin = false;
      else state.isRedeemed = true;
      const { detailQuantity, detailDescription, detailDuration } = taken.detail;
      const gift = contentsOf('Bono', `${detailQuantity} ${detailDescription}`, detailDuration);
      if (gift.length) (customer.balances[number] ??= { balances: [] }).balances.push(...gift);
      return code('0');
    },
  },
} satisfies Operations;
