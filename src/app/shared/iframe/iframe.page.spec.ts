import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { NavController } from '@ionic/angular/nav-controller';
import { links } from '../../../environments/links';
import { DebtPaymentService } from '../../core/debts/debt-payment.service';
import { PagesInView } from '../../core/in-view';
import { ExternalPageRequest, HostedPageService } from '../../core/links/hosted-page.service';
import { SendingService } from '../../core/sending.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { HeaderComponent } from '../header/header.component';
import { IframePageComponent } from './iframe.page';
import { isFrameable } from './operator-pages';

const { brandSite } = links;
const { origin: operator } = new URL(brandSite);

async function host(url = brandSite, more: Partial<ExternalPageRequest> = {}) {
  TestBed.inject(PagesInView);
  const nav = TestBed.inject(NavController);
  const opened = vi.spyOn(nav, 'navigateRoot').mockResolvedValue(true);
  TestBed.inject(HostedPageService).setExternalUrl({ title: 'Pago de recibo', url, ...more });
  const fixture = TestBed.createComponent(IframePageComponent);
  const element = fixture.nativeElement as HTMLElement;
  document.body.append(element);
  element.dispatchEvent(new Event('ionViewWillEnter'));
  await fixture.whenStable();
  const frame = element.querySelector('iframe')!.contentWindow!;
  const post = async (data: unknown, source: Window = frame, origin = operator) => {
    window.dispatchEvent(new MessageEvent('message', { data, source, origin }));
    await fixture.whenStable();
  };
  const bar = fixture.debugElement.query(By.directive(HeaderComponent));
  const header = () => {
    const { control, backTo, title } = bar.componentInstance as HeaderComponent;
    return `${control()} ${backTo() ?? 'below'}: ${title()}`;
  };
  const spinner = () => {
    let text: string | undefined;
    TestBed.inject(ExternalSpinnerService)
      .getExternalSpinner$()
      .subscribe((now) => (text = now.show ? now.text : undefined))
      .unsubscribe();
    return text;
  };
  return { element, frame, post, header, spinner, opened };
}

const cards = (pantalla: string, action: string) => ({
  pantalla,
  properties: { app: 'checkout', action },
});

it.each([
  [{ pantalla: 'confirmation' }, 'close intranet/summary: Pago exitoso'],
  [{ pantalla: 'changeHeader', type: 4, title: 'Tarjetas' }, 'none below: Tarjetas'],
  [{ pantalla: 'changeHeader', type: '0', title: '' }, 'back /intranet/summary: Pago de recibo'],
  [cards('detail', 'delete'), 'back below: Eliminar tarjeta'],
  [cards('delete', 'delete'), 'none below: Pago de recibo'],
  [{ cargando: 'si', app: 'reingenieria' }, 'back below: '],
  [cards('delete', 'exit'), 'back below: Pago de recibo'],
  ['confirmation', 'back below: Pago de recibo'],
  [null, 'back below: Pago de recibo'],
])('%j gives the header "%s"', async (message, shown) => {
  const { post, header } = await host();
  await post(message);
  expect(header()).toBe(shown);
});

const pays = { cargando: 'si', dcp: 'true' };
const HOME = 'close intranet/summary';

it.each([
  ['while it pays', [pays], 'close below: Pago de recibo'], // a tap first shows that the payment may be under way
  ['while another step loads', [pays, { cargando: 'si' }], 'close below: Pago de recibo'],
  ['once it was refused', [pays, { cargando: 'no' }], `${HOME}: Pago de recibo`],
  ['before', [{ cargando: 'si' }, { cargando: 'no' }], 'back below: Pago de recibo'],
  [
    'after it, whatever the page asks for',
    [{ pantalla: 'confirmation' }, pays, { pantalla: 'changeHeader', type: 0, title: 'Tarjetas' }],
    `${HOME}: Tarjetas`,
  ],
])('the header leads back to the form only before a payment: %s', async (_, messages, shown) => {
  const { post, header } = await host();
  for (const message of messages) await post(message);
  expect(header()).toBe(shown);
});

it('shows a close button when the web page has hidden it and sends nothing more', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] }); // the timers that RxJS uses
  try {
    const { post, header } = await host();
    await post({ pantalla: 'changeHeader', type: 4, title: 'Tarjetas' });
    expect(header()).toBe('none below: Tarjetas');
    vi.advanceTimersByTime(30_000);
    await TestBed.inject(ApplicationRef).whenStable();
    expect(header()).toBe(`${HOME}: Tarjetas`);
    await post({ pantalla: 'changeHeader', type: 4 });
    expect(header()).toBe('none below: Tarjetas');
  } finally {
    vi.useRealTimers();
  }
});

it.each([
  [{ cargando: 'si', dcp: 'true' }, 'Estamos procesando tu pago'],
  [{ cargando: 'si', dcp: 'false' }, ''],
  [{ cargando: 'no' }, undefined],
  [{ cargando: '' }, 'before'],
])('%j leaves the spinner with the text %j', async (message, text) => {
  const { post, spinner } = await host();
  TestBed.inject(ExternalSpinnerService).showExternalSpinner$({ text: 'before' });
  await post(message);
  expect(spinner()).toBe(text);
});

it.each([
  ['myevent', 1],
  [{ callback: '1', pay: 0 }, 1],
  [{ back: true }, 1],
  [{ back: 'true', callback: 0 }, 0],
])('%j leads home %i times', async (message, times) => {
  const { post, opened } = await host();
  await post(message);
  expect(opened).toHaveBeenCalledTimes(times);
});

it('leads back to the bills when the payment page asks for them', async () => {
  const toBills = vi.spyOn(TestBed.inject(DebtPaymentService), 'backToDebts').mockResolvedValue();
  const { post, opened } = await host();
  await post({ callbackPayment: '1' });
  expect(toBills).toHaveBeenCalledOnce();
  expect(opened).not.toHaveBeenCalled();
});

it.each([
  ['../../recibo.pdf', 'data:application/pdf;base64,JVBE\nRi0=', 'recibo.pdf'],
  ['C:\\recibo.pdf', 'JVBERi0=', 'recibo.pdf'],
  ['..', 'JVBERi0=', undefined],
  [undefined, 'JVBERi0=', undefined],
  ['recibo.pdf', 'no Base64!', undefined],
])('a PDF called %j is saved as %j', async (fileName, base64, saved) => {
  const links: HTMLAnchorElement[] = [];
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (
    this: HTMLAnchorElement,
  ) {
    links.push(this);
  });
  const { post, header } = await host();
  await post({ event_id: 'DescargaPdf', data: { base64, fileName }, pantalla: 'confirmation' });
  expect(links[0]?.download).toBe(saved);
  if (saved) expect(links[0].href).toBe('data:application/pdf;base64,JVBERi0=');
  expect(header()).toBe('close intranet/summary: Pago exitoso');
});

it('accepts messages from its own frame and frames inside it, while it is in view', async () => {
  const { element, frame, post, opened } = await host();
  const other = document.body.appendChild(document.createElement('iframe')).contentWindow!;
  await post('myevent', other);
  await post('myevent', window);
  await post('myevent', frame, 'https://evil.example'); // the frame shows that site by now
  expect(opened).not.toHaveBeenCalled();
  const inner = frame.document.appendChild(frame.document.createElement('iframe'));
  await post('myevent', inner.contentWindow!);
  expect(opened).toHaveBeenCalledOnce();

  TestBed.inject(ExternalSpinnerService).showExternalSpinner$();
  element.dispatchEvent(new Event('ionViewWillLeave'));
  expect(TestBed.inject(ExternalSpinnerService).isSpinnerShowing()).toBe(false);
  await post('myevent');
  expect(opened).toHaveBeenCalledOnce();
});

it.each([
  [brandSite, new URL(links.paymentCallback).origin, 1],
  ['https://checkout.pay.example/pago?id=1', 'https://checkout.pay.example', 1],
  ['https://checkout.pay.example/pago?id=1', operator, 1], // the payment site has led back to the operator
  ['https://checkout.pay.example/pago?id=1', 'https://evil.pay.example', 0],
])('the page %s sends "myevent" from %s: heard %i times', async (url, origin, times) => {
  const { post, frame, opened } = await host(url);
  await post('myevent', frame, origin);
  expect(opened).toHaveBeenCalledTimes(times);
});

it.each([
  ['a payment', true, { iframe_type: 'recargas' }],
  ['any other page', false, {}],
])('a link waits while %s is open: %s', async (_, waits, more) => {
  const { element } = await host(brandSite, more);
  const sending = TestBed.inject(SendingService);
  expect(sending.linksWait).toBe(waits);
  element.dispatchEvent(new Event('ionViewWillLeave'));
  expect(sending.linksWait).toBe(false);
});

it('keeps its own address for the way back, and does not touch that of the next page', async () => {
  const { element } = await host();
  const { externalUrl } = TestBed.inject(HostedPageService);
  const next = { title: 'Next', url: `${brandSite}?next` };
  externalUrl.store(next);
  element.dispatchEvent(new Event('ionViewWillLeave'));
  expect(externalUrl.value).toBe(next);
  externalUrl.remove(); // the next page was left, too
  element.dispatchEvent(new Event('ionViewWillEnter'));
  expect(element.querySelector('iframe')!.src).toBe(brandSite);
});

it.each([
  ['https://checkout.zelkoran.example/pago?id=1', true],
  [brandSite, true],
  ['http://checkout.zelkoran.example/pago', false],
  ['data:text/html,<h1>Pago</h1>', false],
  ['file:///etc/hosts', false],
  ['javascript:alert(1)', false],
  ['/pago', false],
])('a frame may show %j: %s', (address, isShown) => {
  expect(isFrameable(address)).toBe(isShown);
});
