import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { ProductWidget, SelectedProduct } from '../../core/products/product-records';
import { getappoitmentTag, getFirebaseCampaignDimensions } from './campaign-dimensions';
import { HogarService } from './hogar.service';

const sub = (...kinds: string[]) => kinds.map((productType) => ({ productType }));

it.each([
  ['keeps the internet, on fibre', ['broadband'], 'FTTH', 'Mantiene', 'Completa'],
  ['gives the internet up', ['landline'], undefined, 'Quita', 'No Tiene'],
])('a home on cable that %s', (_, components, internetTechnology, internet, fibre) => {
  const product = { subProducts: sub('broadband'), internetTechnology: 'HFC' };
  expect(
    getFirebaseCampaignDimensions(product, { components, moreDetails: { internetTechnology } }),
  ).toMatchObject({ componente_ba: internet, componente_fibra: fibre });
});

it.each([
  [false, {}, 'sin agendamiento'],
  [true, { withAppoitment: true }, 'SI'],
  [true, { motive: 'downsell' }, 'SLA'],
  [true, {}, 'error motivo'],
])('a visit (needed: %s, %j) is reported as "%s"', (needsScheduling, appoitmentData, expected) => {
  const offer = { moreDetails: { needsScheduling }, appoitmentData };
  expect(getappoitmentTag(offer, null)).toEqual({
    fecha_turno: 'sin fecha',
    agendamiento: expected,
  });
});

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
