import { TestBed } from '@angular/core/testing';
import { ProductWidget, SelectedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { ChosenPlanService } from './chosen-plan.service';
import { databasePlans, fitsFilter } from './database-plan';
import { ageInDays, asksEligible, minimumAge } from './exchange-switches';
import { joinPlans, PrepaidPlanCard, priceInName } from './prepaid-plan';

const hours = () => ({ netflix: '', youtube: '', tiktok: '' });
const names = (plans: readonly PrepaidPlanCard[]) => plans.map(({ price }) => price).join(' ');

it.each([
  ['isNoAcotada', '39.9 59.9 29.9'],
  ['acotada', '39.9 59.9 29.9 49.9 99.9'],
] as const)('on the way "%s" the plans are %s', (flow, expected) => {
  const offers = [59.9, 39.9].map((productPriceWithTax) => ({
    productPriceWithTax,
    components: [],
  }));
  const database = [99.9, 29.9, 49.9].map((price) => ({ name: `Plan S/${price}` }));
  expect(names(joinPlans(offers, database, flow, hours))).toBe(expected);
});

it('keeps every offer that was made for the customer, also beside few plans of the database', () => {
  const offer = { productPriceWithTax: 39.9, components: [] } as CatalogueOffer;
  const odd = [{ name: 'Plan sin precio' }];
  const [card, ...more] = joinPlans([offer], odd, 'isNoAcotada', hours);
  expect([card.cardOn, more.length]).toEqual([true, 0]);
});

it('borrows from the database what the engine does not say', () => {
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
  ['Plan S/ 129.90', 129.9],
  ['Plan S/49.90 al mes', 49.9],
  ['Plan 49.90', Number.NaN],
])('the price in "%s" is %d', (name, price) => {
  expect(priceInName(name)).toBe(price);
});

it.each([
  [[], 60, false],
  [[['limite_prepost:90', true]], 90, false],
  [[['limite_prepost:90', false]], 60, false],
  [[['limite_prepost', true]], 0, false],
  [[['elegibles_flow', true]], 60, true],
])('with the switches %j a line waits %i days', (elements, days, isEligible) => {
  const widget = {
    name: 'ServiceExchangePlanComponent',
    elements: elements.map(([elementName, elementState]) => ({ elementName, elementState })),
  };
  const product = { widgets: [widget as ProductWidget] };
  expect([minimumAge(product), asksEligible(product)]).toEqual([days, isEligible]);
});

it.each([
  ['2026-04-02', 59],
  ['2026-04-01', 60],
  ['', Infinity],
])('a line of %s is %d days old', (startDate, days) => {
  expect(ageInDays(startDate, new Date(2026, 4, 31, 8))).toBe(days);
});

it('shows no line the plans of another one', () => {
  const products = TestBed.inject(ProductService);
  const pick = (identifier: string) =>
    products.setDataSelectedProduct({ productID: 11, identifier } as SelectedProduct);
  const service = TestBed.inject(ChosenPlanService);
  pick('911111111');
  service.keepList([]);
  expect(service.list).toEqual([]);
  pick('922222222');
  expect(service.list).toBeNull();
});

it('reads the services of a plan, in any order, and leaves out what leads nowhere', () => {
  const plan = (productID: string) => ({
    name: 'Dúo S/99.90',
    description: 'cableTv, broadband, img:https://a.example/b.png',
    aditionalData: [{ key: 'productID', value: productID }],
  });
  const plans = databasePlans([plan('5'), plan('99')]);
  expect(plans.map(({ components }) => components)).toEqual([['cableTv', 'broadband']]);
  const fits = ['Todos', 'Vazu', 'Dúo', 'Internet', 'TV'].filter((f) => fitsFilter(plans[0], f));
  expect(fits).toEqual(['Todos', 'Dúo']);
});
