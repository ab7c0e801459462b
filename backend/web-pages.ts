import type { RequestListener } from 'node:http';
import { fileURLToPath } from 'node:url';
import { sendFile } from './files.ts';

const assets = fileURLToPath(new URL('../src/assets', import.meta.url));

/** Pictures that the operator's web sites hold. */
const pictures: Record<string, string> = {
  '/home-header.png': 'img/home/home-header-fondo.png',
  '/bienvenida/background.svg': 'img/onboarding/background.svg',
};

const escaped = (text: string) => text.replace(/[&<>"]/g, (c) => `&#${c.charCodeAt(0)};`);

/** Web pages that the app opens, on a port of their own: a foreign origin. Each says how it was called. */
export const answerWebPage: RequestListener = (request, response) => {
  const url = request.url ?? '/';
  const picture = pictures[url];
  if (picture) return void sendFile(assets, picture, response);
  response.writeHead(200, { 'content-type': 'text/html; charset=utf-8' });
  response.end(`<!doctype html>
<html lang="es">
  <meta name="viewport" content="width=device-width" />
  <title>Página de prueba</title>
  <h1>Página de prueba</h1>
  <p>${escaped(decodeURIComponent(url))}</p>
</html>`);
};
