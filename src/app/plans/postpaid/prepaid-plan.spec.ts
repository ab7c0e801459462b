import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { joinPlans, PrepaidPlanCard, priceInName } from './prepaid-plan';

const hours = () => ({ netflix: '', youtube: '', tiktok: '' });
const names = (plans: readonly PrepaidPlanCard[]) => plans.map(({ price }) => price).join(' ');

it.each([
  ['isNoAcotada', '39.9 59.9 29.9'],
  ['acotada', '39.9 59.9 29.9 49.9 99.9'],
] as const)('in the flow "%s" the plans are %s', (flow, expected) => {
  const offers = [59.9, 39.9].map((productPriceWithTax) => ({
    productPriceWithTax,
    components: [],
  }));
  const database = [99.9, 29.9, 49.9].map((price) => ({ name: `Plan S/${price}` }));
  expect(names(joinPlans(offers, database, flow, hours))).toBe(expected);
});

it('keeps every offer that was made for the customer when the database has few plans', () => {
  const offer = { productPriceWithTax: 39.9, components: [] } as CatalogueOffer;
  const odd = [{ name: 'Plan sin precio' }];
  const [card, ...more] = joinPlans([offer], odd, 'isNoAcotada', hours);
  expect([card.cardOn, more.length]).toEqual([true, 0]);
});

it('completes an offer with values of the database plan at the same price', () => {
  const entry = (key: string, value: string) => ({ key, value });
  const twin = [entry('internationalData', '2.5GB'), entry('averageRecharge', '20')];
  const offers = [{ productPriceWithTax: 39.9, components: [], planName: 'Plan Ahorro' }];
  const database = [{ name: 'Plan S/39.90', aditionalData: twin }];
  expect(joinPlans(offers, database, 'acotada', hours)[0]).toMatchObject({
    nameShow: 'Plan Ahorro Mi Zelkoran',
    internationalData: { value: '2.5GB' },
    recharge: { value: '20' },
  });
});

it.each([
  ['5', '30', 'B'],
  ['30', '30', undefined], // no code is better than that of another plan
])(
  'of two database plans with %s and %s GB at one price, an offer with 30 GB has the code %s',
  (one, other, code) => {
    const plan = (codigoPS: string, cantidadInternet: string) => ({
      name: 'Plan S/39.90',
      aditionalData: Object.entries({ codigoPS, cantidadInternet }).map(([key, value]) => ({
        key,
        value,
      })),
    });
    const offer = {
      productPriceWithTax: 39.9,
      components: [],
      moreDetails: { cantidadInternet: '30' },
    };
    const [card] = joinPlans([offer], [plan('A', one), plan('B', other)], 'acotada', hours);
    expect(card.aditionalData.find(({ key }) => key === 'codigoPS')?.value).toBe(code);
  },
);

it.each([
  ['Plan S/ 129.90', 129.9],
  ['Plan S/49.90 al mes', 49.9],
  ['Plan 49.90', Number.NaN],
])('the price in "%s" is %d', (name, price) => {
  expect(priceInName(name)).toBe(price);
});
