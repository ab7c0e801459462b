import { CatalogueOffer } from '../../../orders/catalogue/catalogue-offer';
import { shapePlan } from '../../../orders/catalogue/shape-offer';
import { keyOfComponents, mergeOffers, segmentsFor, shownOffers } from './segments';

const offer = (
  name: string,
  components: string[],
  speed: number,
  price: number,
  more: Partial<CatalogueOffer> & { technology?: string } = {},
) =>
  shapePlan(
    {
      productName: name,
      offeringId: name,
      components,
      productPriceWithTax: price,
      gradeType: 'UP',
      moreDetails: {
        internetDownloadSpeed: speed,
        internetTechnology: more.technology ?? 'FTTH',
      },
      ...more,
    },
    more.origin,
  );
const trio = ['landline', 'broadband', 'cableTv'];
const names = (offers: CatalogueOffer[]) => offers.map(({ productName }) => productName);
const on = (isFiber: boolean, tv: boolean) => ({ broadBand: { include: true, isFiber }, tv });

it.each([
  ['on fibre with television', on(true, true), 'Trio'],
  ['on cable with television', on(false, true), 'Migra a fibra'],
  ['on fibre without television', on(true, false), 'Completa TV'],
])('the first segment for a home %s is "%s"', (_, plan, first) => {
  expect(segmentsFor([offer('A', trio, 100, 90)], { productID: 2 }, plan)[0]).toBe(first);
});

it('shows no segments when no offer belongs to any', () => {
  expect(
    segmentsFor(
      [offer('A', ['mobile'], 0, 9, { technology: '' })],
      { productID: 2 },
      on(false, true),
    ),
  ).toEqual([]);
});

it('shows at most four offers to move to fibre, and no smaller plan', () => {
  const offers = [
    offer('smaller', trio, 50, 10, { gradeType: 'DOWN' }),
    ...[50, 40, 30, 20, 60].map((price) => offer(String(price), trio, 100, price)),
    offer('of the database', trio, 100, 1, { origin: 'db' }),
  ];
  expect(names(shownOffers('Migra a fibra', offers, { productID: 2 }))).toEqual([
    '20',
    '30',
    '40',
    '50',
  ]);
});

it('finds the plans of a bundle by the services of its home', () => {
  const offers = [offer('Total', ['broadband', 'cableTv', 'mobile'], 200, 90)];
  expect(names(shownOffers('Duo', offers, { productID: 1 }))).toEqual(['Total']);
});

it('lists the offers for this home by price and speed, then those of the database, the dearest first', () => {
  const offers = [
    offer('cheap db', trio, 100, 10, { origin: 'db' }),
    offer('dear db', trio, 100, 20, { origin: 'db' }),
    offer('slow', trio, 100, 50),
    offer('fast', trio, 300, 50),
    offer('cheap', trio, 60, 40),
  ];
  expect(names(shownOffers('Trio', offers, { productID: 2 }))).toEqual([
    'cheap',
    'fast',
    'slow',
    'dear db',
    'cheap db',
  ]);
});

it.each([
  [['landline', 'broadband', 'cableTv'], '0111'],
  [['broadband', 'landline', 'mobile'], '0101'],
  [['mobile'], '0000'],
])('the key of a home plan with %s is %s', (components, key) => {
  expect(keyOfComponents(components)).toBe(key);
});

it('adds from the database only what the engine has not offered', () => {
  const match = (value: string) => ({ additionalData: [{ key: 'appDatabaseMatchName', value }] });
  const engine = [offer('A', ['broadband'], 100, 9), offer('TV', ['cableTv'], 0, 9, match('x'))];
  const database = [
    offer('A', ['broadband'], 100, 9),
    offer('A', ['broadband'], 200, 9),
    offer('tv', ['cableTv'], 0, 9, match('x')),
    offer('nameless', ['cableTv'], 0, 9),
  ];
  expect(names(mergeOffers(engine, database))).toEqual(['A', 'TV', 'A', 'nameless']);
});
