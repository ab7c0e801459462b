import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Recorded } from '../../platform/recorder';
import { CustomerService } from '../customer/customer.service';
import { SelectedProduct } from '../products/product-records';
import { ProductService } from '../products/product.service';
import { AnalyticsService, AppEvent } from './analytics.service';
import { FirebaseAnalyticsService } from './firebase-analytics.service';
import { GtmService } from './gtm.service';

const heard = globalThis as { recorded?: Recorded[] };
const sent = () => (heard.recorded ?? []).map((line) => [line.what, line.with]);

let firebase: FirebaseAnalyticsService;
beforeEach(() => {
  vi.spyOn(console, 'debug').mockReturnValue();
  heard.recorded = [];
  TestBed.configureTestingModule({ providers: [provideHttpClient()] });
  firebase = TestBed.inject(FirebaseAnalyticsService);
});

it.each([
  ['internet-error', 'interneterror'],
  [' Mañana  será otro_día ', 'Manana_sera_otro_dia'],
  ['a'.repeat(41), 'a'.repeat(40)],
])('the event "%s" is called "%s"', (name, called) => {
  firebase.logFirebaseEvent(name);
  expect(sent()).toEqual([[called, {}]]);
});

it('sends an event before its dimensions, and an error for a dimension without a number', async () => {
  const dimensions = { dimension1: '1', other: '2', dimension3: '3' };
  await TestBed.inject(GtmService).pushGTM('home', 'click', 'pagar', dimensions);
  expect(sent()).toEqual([
    ['event', ['home', 'click', 'pagar']],
    ['dimension', [1, '1']],
    ['event', ['home', 'click', 'errorGTM']],
    ['dimension', [15, 'other']],
    ['dimension', [3, '3']],
  ]);
});

it('sends no event before the former one has all its dimensions', async () => {
  const gtm = TestBed.inject(GtmService);
  const reports = ['a', 'b'].map((label) =>
    gtm.pushGTM('home', 'click', label, { dimension1: label }),
  );
  await Promise.all(reports);
  expect(sent()).toEqual([
    ['event', ['home', 'click', 'a']],
    ['dimension', [1, 'a']],
    ['event', ['home', 'click', 'b']],
    ['dimension', [1, 'b']],
  ]);
});

it.each([
  {
    product: { productID: 9, values: { name: 'Max' }, renovationDate: '5' },
    said: { tipo_cliente: 'postpago', tipo_producto: 'Max 0GB', ciclica: '5' },
  },
  {
    product: { productID: 2, internetSpeed: '200' },
    said: {
      tipo_cliente: 'trio hogar',
      tipo_producto: 'trio hogar  200 Mbps',
      tecnologia_origen: 'HFC',
    },
  },
])('describes a product as $said.tipo_producto', ({ product, said }) => {
  const selected = { ...product, internetTechnology: 'HFC' } as unknown as SelectedProduct;
  firebase.setFirebaseNewDimensions('view', selected, null, { precio: 0, bono: 'NO' });
  expect(sent()).toEqual([['view', { ...said, bono: 'NO', hora: expect.any(String) as string }]]);
});

const LINE = { productID: 9, identifier: '2' } as SelectedProduct;

it.each<{ event: AppEvent; dimensions: unknown[] }>([
  { event: {}, dimensions: ['D', 'trio hogar', '1', 'x'] },
  { event: { product: LINE }, dimensions: ['D', 'postpago', '2', 'x'] },
  { event: { product: null }, dimensions: ['x'] },
])('reports $event to the services that it names, and no other', async ({ event, dimensions }) => {
  const selected = { productID: 2, identifier: '1' } as SelectedProduct;
  TestBed.inject(ProductService).setDataSelectedProduct(selected);
  const customer = { ...CustomerService.defaultCustomer(), documentNumber: 'D' };
  TestBed.inject(CustomerService).setSelectedCustomer(customer);
  await TestBed.inject(AnalyticsService).report({
    ...event,
    gtm: ['home', 'click', 'pagar', { dimension4: 'x' }],
    firebasePlain: ['pagar', { precio: 1 }],
    adjust: 'pay',
  });
  const recorded = heard.recorded!.map(({ to, what, with: details }) => [to, what, details]);
  expect(recorded.filter(([to]) => to !== 'ga')).toEqual([
    ['firebase', 'pagar', { precio: 1 }],
    ['adjust', 'pay', expect.anything()],
  ]);
  const [[, , first], ...rest] = recorded.filter(([to]) => to === 'ga');
  expect(first).toEqual(['home', 'click', 'pagar']);
  expect(rest.map(([, , details]) => (details as unknown[])[1])).toEqual(dimensions);
});
