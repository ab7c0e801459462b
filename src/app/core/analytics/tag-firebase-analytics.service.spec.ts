import { TestBed } from '@angular/core/testing';
import { SelectedProduct } from '../products/product-records';
import { ProductService } from '../products/product.service';
import { FirebaseAnalyticsService } from './firebase-analytics.service';
import { TagFirebaseAnalyticsService } from './tag-firebase-analytics.service';

it.each([
  [null, undefined],
  [{ productID: 11, renovationDate: '2026-01-05', internetTechnology: 'FTTH' }, {}],
  [
    {
      productID: 1,
      phonesList: [{ renovationDate: '2026-01-05' }],
      values: { internetTechnology: 'FTTH' },
    },
    { ciclica: '2026-01-05', tecnologia_origen: 'FTTH' },
  ],
])('an event about %j has the dimensions %j', (product, expected) => {
  if (product) TestBed.inject(ProductService).setDataSelectedProduct(product as SelectedProduct);
  const log = vi.spyOn(TestBed.inject(FirebaseAnalyticsService), 'logFirebaseEvent');
  const dimensions = { tipo_averia: 'internet', tiempo_carga: null };
  TestBed.inject(TagFirebaseAnalyticsService).setFirebaseAnalytics('event', dimensions);
  const { ciclica, tecnologia_origen, ...sent } = log.mock.calls[0]?.[1] ?? {};
  expect(log.mock.calls.length && { ciclica, tecnologia_origen }).toEqual(expected ?? 0);
  if (expected) expect(sent).toMatchObject({ tipo_averia: 'internet' });
  expect(sent).not.toHaveProperty('tiempo_carga');
});
