import type { RequestListener } from 'node:http';
import { fileURLToPath } from 'node:url';
import { cookie } from '../api.ts';
import { sendFile } from '../files.ts';
import { journey } from '../journeys.ts';

const assets = fileURLToPath(new URL('../../src/assets', import.meta.url));
const pages = fileURLToPath(new URL('.', import.meta.url));

/** Pictures on the operator's web sites. */
const pictures: Record<string, string> = {
  '/home-header.png': 'img/home/home-header-fondo.png',
  '/bienvenida/background.svg': 'img/onboarding/background.svg',
  '/services/app-convergente/blindaje-jx.jpg': 'icon/svg/banner/banner_jx.svg',
};

/** Pages of their own, by the start of their path. All other addresses show one page of the operator's site. */
const own: Record<string, string> = {
  pago: 'payment.html',
  banco: 'bank.html',
  recibo: 'bill.html',
  programado: 'schedule.html',
  'speed-test': 'speed-test.html',
  'oriba-app': 'assistant.html',
  'beneficios-plan': 'plan-benefits.html',
};

const isTerms = (url: string) => /t[eé]rmin|terms|condiciones|transparency/i.test(decodeURI(url));

const escaped = (text: string) => text.replace(/[&<>"]/g, (c) => `&#${c.charCodeAt(0)};`);

/** Records a payment: once, however often the page reports it. */
const pay: RequestListener = (request, response) => {
  const { searchParams } = new URL(request.url ?? '/', 'http://web.page');
  const { payments } = journey(cookie(request, 'journey'));
  const place = Number(searchParams.get('pago')) - 1;
  payments[place]?.();
  payments[place] = () => undefined;
  response.writeHead(204).end();
};

/** Answers with the web pages that the app opens. They have their own port, and so a foreign origin. */
export const answerWebPage: RequestListener = (request, response) => {
  const url = request.url ?? '/';
  if (request.method === 'POST') return pay(request, response);
  const picture = pictures[url];
  if (picture) return void sendFile(assets, picture, response);
  if (url.startsWith('/silencio')) return; // this page never loads
  const start = Object.keys(own).find((path) => url.startsWith(`/${path}`));
  const page = own[start ?? ''] ?? (isTerms(url) ? 'terms.html' : 'plain.html');
  void sendFile(pages, page, response, (html) =>
    html.replace('%url%', () => escaped(decodeURIComponent(url))),
  );
};
