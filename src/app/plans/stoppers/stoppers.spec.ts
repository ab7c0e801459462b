import { provideHttpClient } from '@angular/common/http';
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { OrderedMobileOffer } from '../mobile/mobile-offer';
import { HomeStopperPage } from './home-stopper.page';
import { MobileStopperPage } from './mobile-stopper.page';
import { StopperService } from './stopper.service';

const orders = [
  { type: 3, uniqueCode: 'AMM-7', requestDate: '05/06/2026 10:30', planName: 'Plan 59.90' },
];
const product = {
  productID: 2,
  identifier: '12345678',
  department: 'LIMA',
  values: { name: 'Vazu 100', cycleBilling: 4 },
} as SelectedProduct;

/** Opens a stopper page, and returns the texts of its rows and buttons. */
async function open(page: Type<unknown>, inputs: Record<string, string>) {
  TestBed.inject(ProductService).setDataSelectedProduct(product);
  const fixture = TestBed.createComponent(page);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const texts = (selector: string) =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll(selector)].map((element) =>
      Array.from(element.childNodes)
        .filter(({ nodeType }) => nodeType !== Node.COMMENT_NODE)
        .map(({ textContent }) => textContent?.trim())
        .filter(Boolean)
        .join(' '),
    );
  return { rows: texts('dl > div'), buttons: texts('ion-button:not(ion-header *)'), texts };
}

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideRouter([])] });
});

const when = ['Fecha y hora: 05/06/2026 10:30'];
const code = ['Código de atención: AMM-7'];
const renewal = ['Tu plan se renueva el: 4 de cada mes'];

it.each([
  ['pending_suspension', [...when, 'Plan: Vazu 100', ...code]],
  ['pending_baja', []],
  ['pending_process', [...when, ...code]],
  ['pending_migracion_cycle', [...when, 'Plan: Plan 59.90', ...renewal, ...code]],
])('the stopper "%s" of a mobile plan change shows the rows %j', async (type, rows) => {
  TestBed.inject(StopperService).setStopperInfo({ orders });
  const shown = await open(MobileStopperPage, { type });
  expect(shown.rows).toEqual(['Línea: 12345678', ...rows]);
  expect(shown.buttons).toEqual(['Volver al inicio']);
});

it.each([
  ['pending_baja', [...when, 'Plan: Vazu 100', ...code]],
  ['pending_process', [...when, ...code]],
  ['pending_migracion_cycle', [...when, 'Plan: Vazu 100', ...renewal, ...code]],
  ['pending_debt', []],
])('the stopper "%s" of a home plan change shows the rows %j', async (type, rows) => {
  TestBed.inject(StopperService).setStopperInfo({ orders });
  const shown = await open(HomeStopperPage, { type, filter: 'fibra' });
  expect(shown.rows).toEqual(['Línea: (1)2345678', ...rows]);
  expect(shown.buttons).toHaveLength(type === 'pending_debt' ? 2 : 1);
});

it('shows the code of a failure, and not again for the next one without a code', async () => {
  const service = TestBed.inject(StopperService);
  vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  const codes = async () =>
    (await open(HomeStopperPage, { type: 'error', filter: 'fibra' }))
      .texts('.mz-lead')
      .filter((text) => text.startsWith('Cod:'));
  await service.openHomeStopper('error', 'fibra', { code: 'TEV-001' });
  expect(await codes()).toEqual(['Cod: TEV-001']);
  await service.openHomeStopper('error', 'fibra');
  expect(await codes()).toEqual([]);
});

it('reports what was being ordered when the order failed', async () => {
  const log = vi.spyOn(TestBed.inject(FirebaseAnalyticsService), 'logFirebaseEvent');
  const offer = {
    isAcotada: true,
    fromStep: 1,
    name: 'Plan 69',
    gradeType: 'UP',
  } as OrderedMobileOffer;
  TestBed.inject(StopperService).setStopperInfo({
    code: 'PRT-0001',
    desc: 'x'.repeat(120),
    step: '3',
    offer,
  });
  await open(MobileStopperPage, { type: 'error' });
  expect(log).toHaveBeenCalledWith(
    'capl_error_view',
    expect.objectContaining({
      flow: 'capl movil | acotada-m1',
      step: '3',
      codigo_error: 'PRT-0001',
      error_descripcion: 'x'.repeat(100),
      plan_nuevo: '+1 | Plan 69',
      beneficio: 'no',
      codigo_pedido: '',
    }),
  );
});
