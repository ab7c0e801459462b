import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { ProductWidget, SelectedProduct } from '../../core/products/product-records';
import { HogarService } from './hogar.service';

it.each([
  ['completa-baf', 'HFC', 6, 'intranet/store/store-upselling-validate-address', 'internet'],
  ['completa-baf', 'ftth', 6, 'intranet/store/store-hogar/internet', 'internet'],
  ['completa-baf', 'HFC', 2, undefined, undefined],
  ['otro', 'HFC', 6, undefined, undefined],
])('the link "%s" for a home on %s of kind %i opens %s', (link, technology, kind, url, filter) => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideRouter([])] });
  const widgets = [{ name: 'CompletaBAFCampaign', status: true } as ProductWidget];
  const product = { productID: kind, widgets, internetTechnology: technology } as SelectedProduct;
  const target = TestBed.inject(HogarService).reedirectDeeplink(link, product);
  expect(target).toEqual(url ? { url, filter } : null);
});
