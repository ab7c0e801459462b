import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { GtmService } from '../../core/analytics/gtm.service';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { ScheduleDataService } from '../schedule-data.service';
import { HeaderComponent } from './header.component';
import { getOriginBack } from './origin-back';

function header(inputs: Record<string, unknown>) {
  const fixture = TestBed.createComponent(HeaderComponent);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  const element = fixture.nativeElement as HTMLElement;
  return [...element.querySelectorAll('ion-button')];
}

const labels = (inputs: Record<string, unknown>) =>
  header(inputs).map((button) => button.getAttribute('aria-label'));

it.each([
  [{ type: 1, showBtn: true }, ['Mi perfil', 'Actualizar', 'Pagos programados']],
  [{ type: 1, showBack: true }, ['Pagos programados']],
  [{ type: 1, showBack: true, showRefreshAndBack: true }, ['Pagos programados']],
  [{ type: 1, showBack: true, showBtn: true, closeBtn: true }, ['Cerrar', 'Pagos programados']],
  [{ type: 6, showBack: true, showBtn: true, showRefreshAndBack: true }, ['Volver', 'Actualizar']],
  [{ type: 13, showBtn: true }, ['Pagos programados']],
  [{ type: 18, showBack: true, showBtn: true, closeBtn: true }, []],
  [{ type: 21 }, []],
  [{}, []],
])('%o has the buttons %o', (inputs, buttons) => {
  TestBed.inject(ScheduleDataService).setShowCalendarValue(true);
  expect(labels(inputs)).toEqual(buttons);
});

const PHONE_LIST = '/intranet/assistance-traza/assistance-data-consumption/phone-list';
const BACK = { showBack: true, showBtn: true, backButton: '/one', backButton2: '/two' };

it.each([
  [{ type: 13, ...BACK }, '/one'],
  [{ type: 7, ...BACK }, '/two'],
  [{ type: 0, backRout: '/below' }, '/below'],
  [{ type: 16, urlNavegate: '/faults', ticketID: 0 }, '/faults'],
  [{ type: 16, urlNavegate: '/faults', ticketID: '0' }, '/faults'],
  [{ type: 16, urlNavegate: '/faults', ticketID: 77 }, '/faults/77'],
  [{ type: 12 }, 'intranet/assistance-traza', 9],
  [{ type: 12 }, PHONE_LIST, 1],
  [{ type: 12 }, 'intranet/assistance-traza', 1, PHONE_LIST],
  [{ type: 2 }, 'support'],
])('back in %o leads to %s', async (inputs, target, productID = 9, url = '/somewhere') => {
  vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue(url);
  vi.spyOn(TestBed.inject(GtmService), 'pushGTM').mockResolvedValue();
  TestBed.inject(ProductService).setDataSelectedProduct({ productID } as SelectedProduct);
  const nav = TestBed.inject(NavController);
  const go = vi.spyOn(nav, 'navigateForward').mockResolvedValue(true);
  const restart = vi.spyOn(nav, 'navigateRoot').mockResolvedValue(true);
  header(inputs)[0].click();
  await vi.waitFor(() => expect([...go.mock.calls, ...restart.mock.calls][0]?.[0]).toBe(target));
});

it.each([
  ['/intranet/store/store-sva2/9', 'tienda sva2'],
  ['/intranet/store/store-sva/9', 'tienda sva'],
  ['/intranet/store/store-sva-hogar/home', 'home jx'],
  ['/intranet/summary/lma/affiliates', 'lma afiliados'],
  ['/intranet/summary/lma', 'lma home'],
  ['/lma/affiliates', undefined],
])('going back from %s is reported as %s', (url, label) => {
  expect(getOriginBack(url, 'home jx')).toBe(label);
});
