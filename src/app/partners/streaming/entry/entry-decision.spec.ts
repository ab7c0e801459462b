import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { SelectedProduct } from '../../../core/products/product-records';
import { ProductService } from '../../../core/products/product.service';
import { RetrievedSale } from '../../../orders/sales-search/retrieve-sales.service';
import { AccountCheckService, HeldAccount } from '../account/account-check.service';
import { LastSaleService } from '../last-sale.service';
import { StreamingOffersService } from '../offers/streaming-offers.service';
import { hasAddOnOrder, lastSaleState, streamingSales } from '../sale-in-flight';
import { STREAMING_IDS, STREAMING_NAMES, StreamingOffer } from '../streaming-offer';
import { EntryDecisionService } from './entry-decision.service';
import { ExternalEntryService } from './external-entry.service';
import { StreamingDeepLinkParams } from './link-params';

const { one, two, internet } = STREAMING_NAMES;
const line = (productID: number, held: string[] = []) =>
  ({
    productID,
    identifier: '15250001',
    hasZunfo: held.length > 0,
    svaExternals: held.map((name) => ({ nameAndDescription: name, nameofSVA: name })),
  }) as unknown as SelectedProduct;
const tv = line(2);
const home = line(14);
const sale = (id: string, more: Partial<RetrievedSale> = {}): RetrievedSale => ({
  id,
  status: 'submitted',
  creationDate: new Date().toISOString(),
  productOffering: { id: STREAMING_IDS.TV },
  ...more,
});
const saleOf = (name: string, id: string = STREAMING_IDS.TV) =>
  sale('S0', { productOffering: { id, productOfferingPrice: [{ name }] } });
/** Yesterday's sale, whose order has ended. */
const ended = (name: string, status = 'accepted'): RetrievedSale => ({
  ...saleOf(name),
  status,
  statusChangeReason: 'COMPLETADO',
  creationDate: new Date(Date.now() - 25 * 3_600_000).toISOString(),
});

const plus: StreamingOffer = { productName: 'Plus', boName: two, productPriceWithTax: 29.9 };
const cheap: StreamingOffer = {
  ...plus,
  mount: 'S/14.95',
  additionalData: [{ key: 'discountDuration', value: '3' }],
};
const max: StreamingOffer = { productName: 'Max', boName: two, productPriceWithTax: 39.9 };
const single: StreamingOffer = { productName: 'One', boName: one, productPriceWithTax: 19.9 };
const free: StreamingOffer = {
  productName: 'Free',
  boName: one,
  productPriceWithTax: 0,
  isBenefits: true,
};
const online: StreamingOffer = { productName: 'Web', boName: internet, productPriceWithTax: 34.9 };
const offers = [plus, max, single, free, online];

interface Known {
  product?: SelectedProduct;
  services?: string[];
  sales?: RetrievedSale[];
  /** Sales made on this phone, the latest one last. */
  sold?: [salesId: string, offer: StreamingOffer][];
}

/** Prepares what is known of the line: its inventory, and the sales of this phone. */
function prepare({ product = tv, sold }: Known) {
  localStorage.clear();
  const products = TestBed.inject(ProductService);
  products.setDataSelectedProduct(product);
  products.updateSelectedProduct(product, product);
  for (const [salesId, offer] of sold ?? [])
    TestBed.inject(LastSaleService).keep({
      salesId,
      isBenefits: offer === free,
      offer: { ...offer, line: product },
    });
}

const accountWith = (services?: string[]): HeldAccount | null =>
  services ? { email: 'a@gmail.com', services } : null;

/** What the flow shows: whether the customer "buys", "has" or "watches" an offer, its name and its prices. */
function shown(offer: StreamingOffer | null): string {
  if (!offer) return 'nothing';
  const how = offer.isFromMotor ? 'buys' : offer.isRegistered ? 'watches' : 'has';
  const { productName, productPriceWithTax, mount } = offer;
  return [how, productName, productPriceWithTax, mount].join(' ').trim();
}

const onSale = (offer: StreamingOffer, { product = tv, sales = [] }: Known) => ({
  ...offer,
  isBenefits: !offer.productPriceWithTax,
  found: { offers, sales: streamingSales(sales, product), at: 0 },
});

/** What the flow shows after a tap on an offer's card. */
function entered(picked: StreamingOffer, known: Known) {
  prepare(known);
  const account = accountWith(known.services);
  return shown(TestBed.inject(EntryDecisionService).decide(onSale(picked, known), account));
}

/** What the flow shows after a link to an offer. */
function linked(named: StreamingOffer, link: Partial<StreamingDeepLinkParams>, known: Known) {
  const { boName: svaName = '', productName = '' } = named;
  const found = { held: () => of(accountWith(known.services)) };
  const search = {
    recentSales: () => of(known.sales ?? []),
    search: () => of(offers.map((offer) => onSale(offer, known))),
  };
  TestBed.overrideProvider(AccountCheckService, { useValue: found });
  TestBed.overrideProvider(StreamingOffersService, { useValue: search });
  prepare(known);
  let end = '';
  TestBed.inject(ExternalEntryService)
    .find({ svaName, productName, type: '2', ...link } as StreamingDeepLinkParams)
    .subscribe((offer) => (end = shown(offer)));
  return end;
}

it.each<[string, StreamingOffer, Known, string]>([
  ['no offer is held or under way', plus, {}, 'buys Plus 29.9'],
  ['another offer is under way', plus, { sales: [saleOf('Max')] }, 'has Max 39.9'],
  [
    'a paid offer is under way, and the free one is tapped',
    free,
    { sales: [saleOf('Max')] },
    'has Max 39.9',
  ],
  [
    'the free session is under way, ordered elsewhere',
    plus,
    { sales: [saleOf('Free')] },
    'buys Plus 29.9',
  ],
  [
    'the order is done, and the inventory lacks it',
    plus,
    { sales: [ended('Max')] },
    'has Max 39.9',
  ],
  [
    'the order is done, and the inventory has only the free session that she had before',
    plus,
    { product: line(3, [one]), sales: [ended('Max')] },
    'has Max 39.9',
  ],
  [
    'the order is done, and the inventory shows its service',
    plus,
    { product: line(3, [two]), sales: [ended('Max')] },
    'has Max 39.9',
  ],
  [
    'the order of the free session is done',
    plus,
    { product: line(3, [one]), sales: [ended('Free')] },
    'buys Plus 29.9',
  ],
  ['the order was cancelled', plus, { sales: [ended('Max', 'cancelled')] }, 'buys Plus 29.9'],
  ['a single session that is paid is under way', plus, { sales: [saleOf('One')] }, 'has One 19.9'],
  [
    'a single session that is paid is under way and registered',
    plus,
    { sales: [saleOf('One')], services: [one] },
    'watches One 19.9',
  ],
  [
    'the free session and a paid offer are under way',
    plus,
    { sales: [saleOf('Free'), saleOf('Max')] },
    'has Max 39.9',
  ],
  [
    'the sales name no offer, and this phone has sold two',
    plus,
    {
      sales: [sale('S1'), sale('S2')],
      sold: [
        ['S2', max],
        ['S1', free],
      ],
    },
    'has Max 39.9',
  ],
  [
    'this phone has made the sale, at a discount that has ended',
    max,
    { sales: [saleOf('Plus')], sold: [['S0', cheap]] },
    'has Plus 29.9 S/14.95',
  ],
  [
    'the sale names no offer, and several bring the service',
    plus,
    { sales: [sale('S1')] },
    'has Zelkoran TV App',
  ],
  [
    'the sale names no offer, and only one brings the service',
    { ...online, mount: 'S/17.45' },
    { product: home, sales: [sale('S1', { productOffering: { id: STREAMING_IDS.BAF } })] },
    'has Web 34.9 S/17.45',
  ],
  [
    'an adviser has made the sale',
    free,
    { sales: [sale('S1', { source: 'FRONT END' })] },
    'has Zelkoran TV App',
  ],
  [
    'the sale is for a line with television',
    online,
    { product: home, sales: [sale('S1')] },
    'buys Web 34.9',
  ],
  [
    'the sale is for internet alone',
    online,
    { product: home, sales: [saleOf('x', STREAMING_IDS.BAF)] },
    'has Web 34.9',
  ],
  [
    'the account has the service, which two offers bring',
    max,
    { services: [two] },
    'watches Zelkoran TV App',
  ],
  [
    'the account has the service, and a sale names its offer',
    plus,
    { services: [two], sales: [saleOf('Max')] },
    'watches Max 39.9',
  ],
  [
    'the account has the service, and this phone has sold its offer',
    plus,
    { services: [two], sold: [['', max]] },
    'watches Max 39.9',
  ],
  [
    'the account has the service, which this phone has sold with a discount',
    plus,
    { services: [two], sold: [['', cheap]] },
    'watches Plus 29.9 S/14.95',
  ],
  [
    'the account has the service, and nobody knows whether it was bought with the present discount',
    { ...online, mount: 'S/17.45', duration: '3 meses' },
    { product: home, services: [internet] },
    'watches Web 34.9',
  ],
  [
    'the home has added television since the registration',
    plus,
    { services: [internet] },
    'watches Web 34.9',
  ],
  [
    'the home has added television, whose free session would replace the account',
    free,
    { services: [internet] },
    'watches Web 34.9',
  ],
  [
    'the home has ended its television, and the inventory still has two sessions',
    online,
    { product: line(14, [two]) },
    'has Zelkoran TV App',
  ],
  ['only the free session is registered', plus, { services: [one] }, 'buys Plus 29.9'],
  [
    'the account has two sessions, and the free one is tapped',
    free,
    { services: [two] },
    'watches Zelkoran TV App',
  ],
  ['the line holds the free session', plus, { product: line(3, [one]) }, 'buys Plus 29.9'],
  ['the line holds what is picked', free, { product: line(3, [one]) }, 'has Free 0'],
  [
    'the line holds a single session and two',
    plus,
    { product: line(3, [one, two]) },
    'has Zelkoran TV App',
  ],
  ['the line holds two sessions', free, { product: line(3, [two]) }, 'has Zelkoran TV App'],
  [
    'a home without television holds what is picked',
    online,
    { product: line(14, [internet]) },
    'has Web 34.9',
  ],
])('the customer $3 when %s', (_, picked, known, expected) => {
  expect(entered(picked, known)).toBe(expected);
});

it('the customer reads the regular price again when the months of her discount are over', () => {
  vi.useFakeTimers();
  const known = { services: [two] };
  prepare({ sold: [['', cheap]] });
  const prices = [80, 20].map((days) => {
    vi.advanceTimersByTime(days * 86_400_000);
    const decision = TestBed.inject(EntryDecisionService);
    return shown(decision.decide(onSale(max, known), accountWith(known.services)));
  });
  vi.useRealTimers();
  expect(prices).toEqual(['watches Plus 29.9 S/14.95', 'watches Plus 29.9']);
});

const buyer = { type: '1', price: '39.90' };
it.each<[string, string, StreamingOffer, Partial<StreamingDeepLinkParams>, Known, string]>([
  ['an offer', 'nothing is bought', max, {}, {}, 'buys Max 39.9'],
  [
    'an offer',
    'another one is registered',
    plus,
    {},
    { services: [two] },
    'watches Zelkoran TV App',
  ],
  [
    'an offer',
    'this phone has sold another one, which is registered',
    plus,
    { price: '29.90' },
    { services: [two], sold: [['', max]] },
    'watches Max 39.9',
  ],
  ['an offer', 'another one is under way', plus, {}, { sales: [saleOf('Max')] }, 'has Max 39.9'],
  [
    'an offer',
    'the line holds two sessions',
    plus,
    {},
    { product: line(3, [two]) },
    'has Zelkoran TV App',
  ],
  [
    'an offer',
    'the line holds the free session',
    plus,
    {},
    { product: line(3, [one]) },
    'buys Plus 29.9',
  ],
  [
    'an offer',
    'the free session is registered',
    plus,
    {},
    { product: line(3, [one]), services: [one] },
    'buys Plus 29.9',
  ],
  [
    'an offer',
    'another one was bought beside the registered free session',
    plus,
    {},
    { product: line(3, [one]), services: [one], sales: [ended('Max')] },
    'has Max 39.9',
  ],
  [
    'the free session',
    'the line holds it',
    free,
    {},
    { product: line(3, [one]), services: [one] },
    'watches Free',
  ],
  ['a sale', 'it is under way', max, { salesId: 'S1' }, { sales: [sale('S1')] }, 'has Max 0'],
  [
    'a sale',
    'the line holds the free session, too',
    max,
    { salesId: 'S1' },
    { product: line(3, [one]), sales: [sale('S1')] },
    'has Max 0',
  ],
  ['a purchase', 'it is not registered', max, buyer, {}, 'has Max 39.9'],
  ['a purchase', 'it is registered', max, buyer, { services: [two] }, 'watches Max 39.9'],
  [
    'a purchase',
    'this phone has sold the offer at a discount',
    plus,
    buyer,
    { sold: [['', cheap]] },
    'has Plus 29.9 S/14.95',
  ],
  [
    'a purchase',
    'the line holds the free session, too',
    max,
    buyer,
    { product: line(3, [one]), services: [one] },
    'has Max 39.9',
  ],
  [
    'a purchase',
    'the account is older, from when the home had television',
    online,
    { ...buyer, price: '34.90' },
    { product: home, services: [two] },
    'has Web 34.9',
  ],
  [
    'the free session',
    'the line now holds two sessions',
    free,
    { type: '1' },
    { product: line(3, [two]) },
    'has Zelkoran TV App',
  ],
])('a link to %s shows when %s: the customer $5', (_, __, named, link, known, expected) => {
  expect(linked(named, link, known)).toBe(expected);
});

describe('the sales found for a line', () => {
  const other = sale('S0', { productOffering: { id: '62001' } });
  const elsewhere = sale('S9', { commercialOperation: [{ product: { publicId: '1' } }] });
  const accepted = sale('S3', { status: 'accepted', statusChangeReason: 'Ingresado' });

  it('count when they are not cancelled, for this line and for streaming', () => {
    const cancelled = sale('S4', { status: 'cancelled' });
    const found = streamingSales([other, elsewhere, sale('S1'), accepted, cancelled], tv);
    expect(found.map(({ id }) => id)).toEqual(['S1', 'S3']);
  });

  it('include the add-on order when a sale still waits, or has the code of that order', () => {
    expect(hasAddOnOrder([other], tv, 'X')).toBe(true);
    expect(hasAddOnOrder([accepted], tv, 'X')).toBe(false);
    expect(hasAddOnOrder([accepted], tv, 'S3')).toBe(true);
  });

  it('block the line while they wait, and on their first day until the order is done', () => {
    const hoursAgo = (hours: number, more?: Partial<RetrievedSale>) => ({
      ...accepted,
      creationDate: new Date(Date.now() - hours * 3_600_000).toISOString(),
      ...more,
    });
    const done = hoursAgo(1, { statusChangeReason: 'COMPLETADO' });
    const sales = [sale('S1'), other, hoursAgo(23.9), hoursAgo(24), done, null];
    expect(sales.map(lastSaleState)).toEqual(['waiting', null, 'recent', null, null, null]);
  });
});
