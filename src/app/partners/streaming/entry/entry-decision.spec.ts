import { SelectedProduct } from '../../../core/products/product-records';
import { RetrievedSale } from '../../../orders/sales-search/retrieve-sales.service';
import { explains, stopperOf, streamingSale } from '../sale-in-flight';
import { STREAMING_IDS, StreamingOffer } from '../streaming-offer';
import { entryMarks, KnownOfLine } from './entry-decision';

const TWO = 'SVA ZELKORAN TV APP TV X2';
const ONE = 'SVA ZELKORAN TV APP TV';
const INTERNET = 'SVA ZELKORAN TV APP INTERNET';
const line = (productID: number, held: string[] = []) =>
  ({
    productID,
    identifier: '15250001',
    hasZunfo: held.length > 0,
    svaExternals: held.map((nameAndDescription) => ({ nameAndDescription })),
  }) as unknown as SelectedProduct;
const tv = line(2);
const internet = line(14);
const sale = (id: string, more: Partial<RetrievedSale> = {}): RetrievedSale => ({
  id,
  status: 'submitted',
  creationDate: new Date().toISOString(),
  productOffering: { id: STREAMING_IDS.TV },
  ...more,
});
const known = (more: Partial<KnownOfLine>): KnownOfLine => ({
  product: tv,
  account: null,
  sale: null,
  lastSale: null,
  priceOfTwo: 29.9,
  ...more,
});
const account = (...services: string[]) => ({ email: 'a@gmail.com', services });

const paid: StreamingOffer = { isBenefits: false, boName: TWO };
const free: StreamingOffer = { isBenefits: true, boName: ONE };
const paidOne: StreamingOffer = { isBenefits: false, boName: ONE };
const freeMax: StreamingOffer = { isBenefits: true, boName: INTERNET };
const toBuy = { isFromMotor: true };
const bought = { isFromMotor: false, isPurchaseCompleted: true, isRegistered: false };
const registered = { ...bought, isRegistered: true, email: 'a@gmail.com' };

it.each<[string, StreamingOffer, Partial<KnownOfLine>, StreamingOffer]>([
  ['nothing is known', paid, {}, toBuy],
  ['the account can watch it', paid, { account: account(TWO) }, registered],
  ['only the free session is registered', paid, { account: account(ONE) }, toBuy],
  [
    'two sessions leave no use for the free one',
    free,
    { account: account(TWO) },
    { ...registered, isBenefits: false, productPriceWithTax: 29.9 },
  ],
  ['a sale is under way, made elsewhere', paid, { sale: sale('S1') }, bought],
  [
    'this phone knows another sale',
    paid,
    { sale: sale('S2'), lastSale: { salesId: 'S1', isBenefits: true } },
    bought,
  ],
  [
    'the sale was the free session',
    paid,
    { sale: sale('S1'), lastSale: { salesId: 'S1', isBenefits: true } },
    toBuy,
  ],
  [
    'the sale was a paid one',
    free,
    { sale: sale('S1'), lastSale: { salesId: 'S1', isBenefits: false } },
    { ...bought, isBenefits: false },
  ],
  [
    'an adviser has sold it',
    free,
    { sale: sale('S1', { source: 'FRONT END' }) },
    { ...bought, isBenefits: false },
  ],
  ['the sale is for a television', paid, { product: internet, sale: sale('S1') }, toBuy],
  [
    'the sale is for the internet',
    paid,
    { product: internet, sale: sale('S1', { productOffering: { id: STREAMING_IDS.BAF } }) },
    bought,
  ],
  ['the line holds the free session', paid, { product: line(3, [ONE]) }, toBuy],
  [
    'the account has the single session that is paid',
    paidOne,
    { account: account(ONE) },
    registered,
  ],
  [
    'the line holds the single session that is paid',
    paidOne,
    { product: line(3, [ONE]) },
    { isFromMotor: false },
  ],
  [
    'a free offer for a home without television is registered',
    freeMax,
    { product: internet, account: account(INTERNET) },
    registered,
  ],
  [
    'a home without television holds its free offer',
    freeMax,
    { product: line(14, [INTERNET]) },
    { isFromMotor: false },
  ],
  [
    'two sessions are free, and one is known',
    { ...paid, isBenefits: true },
    { account: account(ONE) },
    toBuy,
  ],
  ['the line holds it', free, { product: line(3, [ONE]) }, { isFromMotor: false }],
  [
    'the line holds two sessions',
    free,
    { product: line(3, [TWO]) },
    { isFromMotor: false, isBenefits: false, productPriceWithTax: 29.9 },
  ],
])('where %s', (_, offer, more, marks) => {
  expect(entryMarks(offer, known(more))).toEqual(expect.objectContaining(marks));
});

describe('of the sales that are found', () => {
  const other = sale('S0', { productOffering: { id: '62001' } });
  const elsewhere = sale('S9', { commercialOperation: [{ product: { publicId: '1' } }] });
  const accepted = sale('S3', { status: 'accepted', statusChangeReason: 'Ingresado' });

  it.each<[string, RetrievedSale[], string | undefined]>([
    ['other services and other homes do not count', [other, elsewhere], undefined],
    ['the streaming one counts, wherever it stands', [other, sale('S1')], 'S1'],
    ['a paid one says more than the free session', [sale('FREE'), accepted], 'S3'],
    ['one that came to nothing does not count', [sale('S1', { status: 'cancelled' })], undefined],
  ])('%s', (_, sales, id) => {
    const lastSale = { salesId: 'FREE', isBenefits: true };
    expect(streamingSale(sales, tv, lastSale)?.id).toBe(id);
  });

  it('an add-on order is explained by any that is under way, or by its own', () => {
    expect(explains([other], tv, 'X')).toBe(true);
    expect(explains([accepted], tv, 'X')).toBe(false);
    expect(explains([accepted], tv, 'S3')).toBe(true);
  });

  it('a purchase blocks a line until it is through, and a day longer', () => {
    const hoursAgo = (hours: number) =>
      sale('S1', {
        status: 'accepted',
        creationDate: new Date(Date.now() - hours * 3_600_000).toISOString(),
      });
    expect([sale('S1'), other, hoursAgo(23.9), hoursAgo(24), null].map(stopperOf)).toEqual([
      'waiting',
      null,
      'recent',
      null,
      null,
    ]);
  });
});
