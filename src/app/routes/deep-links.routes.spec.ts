import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { DeeplinkService } from '../core/links/deeplink.service';
import { LinkOpenerService, pageOf } from '../core/links/link-opener.service';
import { AppLinks } from '../platform/app-links';
import { Browser } from '../platform/browser';
import { Phone } from '../platform/phone';
import deepLinks from './deep-links.routes';

@Component({ template: '' })
class Page {}

let outside: string[];

// the first page takes its time to load on a busy machine
beforeAll(() => import('../shared/notices/offline.page'), 60_000);

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'intranet/deeplink', children: deepLinks },
        { path: '**', component: Page },
      ]),
    ],
  });
  outside = [];
  vi.spyOn(TestBed.inject(Browser), 'openOutside').mockImplementation((url) => outside.push(url));
});

afterEach(() => vi.unstubAllGlobals());

const router = () => TestBed.inject(Router);
const ends = (url: string) =>
  vi.waitFor(() => expect(decodeURIComponent(router().url)).toBe(url), 20_000);

const WEB = 'https://www.zelkoran.example/app-mi-zelkoran';

it.each([
  ['zelkoran://www.zelkoran.example/app-mi-zelkoran?route=decos', '/intranet/deeplink/decos'],
  [`${WEB}/#zelkplanhogar`, '/intranet/deeplink/cplhogar'],
  ['https://mizelkoran.link.example/pagosmovil', '/intranet/deeplink/pagosmovil'],
  [`${WEB}#zunfo-external/?data=a/b`, '/intranet/deeplink/zunfo-external/?data=a/b'],
  [`${WEB}#decos?data=1`, '/intranet/summary'],
  [`${WEB}#Decos`, '/intranet/summary'],
  [`${WEB}#decos/more`, '/intranet/summary'],
  [`${WEB}#zelkdecos/more`, '/intranet/summary'],
  [`${WEB}#descubre/more`, '/intranet/discover'],
  [`${WEB}#seguimiento-pedidos-averias`, '/intranet/assistance-traza/deeplink/seguimiento-averia'],
])('%s leads to %s', async (link, url) => {
  TestBed.inject(LinkOpenerService).open(link);
  await ends(url);
  expect(outside).toEqual([]);
});

it.each([
  ['https://elsewhere.example', 1],
  ['tel:104', 1],
  ['javascript:alert(1)', 0],
  ['data:text/html,x', 0],
  ['/relative', 0],
  ['', 0],
])('"%s" opens %i pages outside', (link, count) => {
  TestBed.inject(LinkOpenerService).open(link);
  expect(outside).toHaveLength(count);
});

/** Android's web view up to 129 knows hosts in a few schemes only. */
class OlderUrl extends URL {
  override get host() {
    return this.protocol === 'zelkoran:' ? '' : super.host;
  }
  override get pathname() {
    return this.protocol === 'zelkoran:' ? `//${super.host}${super.pathname}` : super.pathname;
  }
}

it.each([URL, OlderUrl])('a link of the app opens its page, also with %o', (reader) => {
  vi.stubGlobal('URL', reader);
  for (const link of ['zelkoran://intranet/store;a=1', 'zelkoran://intranet/store?a=1'])
    expect(pageOf(link)).toBe('/intranet/store');
  expect(pageOf('zelkoran://extranet/to-play/iframe/to-play')).toBe('/intranet/deeplink/jugar');
  expect(pageOf('zelkoran://store')).toBeNull();
});

it.each([
  ['zelkoran://intranet/deeplink/qpr-recarga?app=QPR', '/intranet/deeplink/qpr-recarga'],
  ['https://www.zelkoran.example/extranet/to-play/iframe/to-play', '/intranet/deeplink/jugar'],
  [
    `https://mizelkoran.link.example/?apn=x&link=${WEB}/%23zunfo-external/?data=1`,
    '/intranet/deeplink/zunfo-external/?data=1',
  ],
  ['https://www.zelkoran.example/elsewhere', '/intranet/summary'],
  // parameters from outside are dropped: a page could take the price of a package from them
  ['zelkoran://intranet/summary/package;name=Gift;amount=0?amount=0', '/intranet/summary/package'],
])('the phone hands over %s, which opens %s', async (link, url) => {
  TestBed.inject(DeeplinkService);
  await router().navigateByUrl('/support');
  TestBed.inject(AppLinks).opened$.next(link);
  await new Promise((resolve) => setTimeout(resolve));
  expect(router().url).toBe('/support'); // the start has to end first
  await router().navigateByUrl('/intranet/summary');
  await ends(url);
  expect(outside).toEqual([]);
});

it.each([
  ['zelkoran://intranet/deeplink/qpr-recarga?app=QPR', 'deeplink'],
  ['https://mizelkoran.link.example/cplmovil?app=QPR', 'capl'],
  ['https://www.zelkoran.example/pagosmovil?app=QPR', 'pagos'], // the app has no page for this one
  ['zelkoran://pagosmovil?app=QPR', ''], // has only a host
  ['https://mizelkoran.link.example/cplmovil?app=QPR&a=1', null],
  [`${WEB}?app=QPR#decos`, null],
  ['https://elsewhere.example/cplmovil?app=QPR', null],
])('a link of the call service is reported once: %s as "%s"', async (link, label) => {
  Object.assign(TestBed.inject(Phone), { isAndroid: true });
  const report = vi.spyOn(TestBed.inject(AnalyticsService), 'report').mockResolvedValue();
  TestBed.inject(DeeplinkService);
  TestBed.inject(AppLinks).opened$.next(link);
  await import('../core/analytics/analytics.service'); // the link loads it, too
  await new Promise((resolve) => setTimeout(resolve));
  expect(report.mock.calls).toEqual(label === null ? [] : [[{ gtm: ['qpr', 'view', label] }]]);
});
