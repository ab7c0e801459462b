import type { RequestListener } from 'node:http';
import { fileURLToPath } from 'node:url';
import { sendFile } from '../files.ts';

const assets = fileURLToPath(new URL('../../src/assets', import.meta.url));
const pages = fileURLToPath(new URL('.', import.meta.url));

/** Pictures that the operator's web sites hold. */
const pictures: Record<string, string> = {
  '/home-header.png': 'img/home/home-header-fondo.png',
  '/bienvenida/background.svg': 'img/onboarding/background.svg',
};

/** Pages with work of their own, by how their path begins. All others say how they were called. */
const own: Record<string, string> = {
  pago: 'payment.html',
  banco: 'bank.html',
  'app-convergente/segunda-linea-jx': 'plain.html',
  'app-convergente': 'terms.html',
  'oriba-app': 'assistant.html',
};

const escaped = (text: string) => text.replace(/[&<>"]/g, (c) => `&#${c.charCodeAt(0)};`);

/** Web pages that the app opens, on a port of their own: a foreign origin. */
export const answerWebPage: RequestListener = (request, response) => {
  const url = request.url ?? '/';
  const picture = pictures[url];
  if (picture) return void sendFile(assets, picture, response);
  if (url.startsWith('/silencio')) return; // never comes
  const start = Object.keys(own).find((path) => url.startsWith(`/${path}`));
  const page = own[start ?? ''] ?? 'plain.html';
  void sendFile(pages, page, response, (html) =>
    html.replace('%url%', () => escaped(decodeURIComponent(url))),
  );
};
