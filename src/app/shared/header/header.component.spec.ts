import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { GtmService } from '../../core/analytics/gtm.service';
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
  [{}, ['Volver']],
  [{ control: 'close', refresh: true }, ['Cerrar', 'Actualizar']],
  [{ control: 'profile', refresh: true }, ['Mi perfil', 'Actualizar']],
  [{ control: 'none', calendar: true }, ['Pagos programados']],
])('%o has the buttons %o', (inputs, buttons) => {
  TestBed.inject(ScheduleDataService).setShowCalendarValue(true);
  expect(labels(inputs)).toEqual(buttons);
});

it.each([
  [{ backTo: '/one', below: '/two' }, '/one', true],
  [{ backTo: '/one', quiet: true }, '/one', false],
  [{ backTo: '' }, 'support', true],
  [{ below: '/two' }, '/two', false],
  [{ below: '/two', reported: true }, '/two', true],
  [{}, 'intranet/summary', false],
  [{ control: 'profile' }, '/auth/profile', true],
])('the control in %o leads to %s', async (inputs, target, isReported) => {
  const event = vi.spyOn(TestBed.inject(GtmService), 'pushGTM').mockResolvedValue();
  const nav = TestBed.inject(NavController);
  const go = vi.spyOn(nav, 'navigateForward').mockResolvedValue(true);
  const restart = vi.spyOn(nav, 'navigateRoot').mockResolvedValue(true);
  const open = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
  header(inputs)[0].click();
  const opened = () => [...go.mock.calls, ...restart.mock.calls, ...open.mock.calls][0]?.[0];
  await vi.waitFor(() => expect(opened()).toBe(target));
  expect(event).toHaveBeenCalledTimes(isReported ? 1 : 0);
});

it('stays on the page when `backTo` is null: the page itself decides', async () => {
  const go = vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockResolvedValue(true);
  const fixture = TestBed.createComponent(HeaderComponent);
  fixture.componentRef.setInput('backTo', null);
  fixture.detectChanges();
  const back = vi.fn();
  fixture.componentInstance.back.subscribe(back);
  (fixture.nativeElement as HTMLElement).querySelector('ion-button')!.click();
  await fixture.whenStable();
  expect(back).toHaveBeenCalledOnce();
  expect(go).not.toHaveBeenCalled();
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
