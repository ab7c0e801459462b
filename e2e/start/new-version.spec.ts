import type { Page } from '@playwright/test';
import { expect, hasFetchedAhead, open, openLink, test } from '../journey.ts';
import { DATES, follow } from '../requests/form-steps.ts';

const MENU = '/intranet/deeplink/asistencia-solicitudes';
const SUSPENSION = [
  'Suspender servicio temporalmente',
  DATES,
  'términos y condiciones',
  'Acepto',
  'Continuar',
];

test.use({ hasFiles: false });

/**
 * Removes the files that the app has not loaded yet, as a new version does. A new start brings them back,
 * unless `forGood`. Returns the addresses at which the app restarts.
 */
async function replaceVersion(page: Page, forGood = false): Promise<string[]> {
  const starts: string[] = [];
  const gone = new Set<string>();
  page.on('request', (request) => {
    if (request.isNavigationRequest() && request.frame() === page.mainFrame())
      starts.push(new URL(request.url()).pathname);
  });
  await page.route('**/*.js', (route) => {
    const file = route.request().url();
    if (!starts.length) gone.add(file);
    const isGone = gone.has(file) && (forGood || !starts.length);
    return isGone ? route.fulfill({ status: 410 }) : route.continue();
  });
  return starts;
}

test('a page opens although a new version has replaced it', async ({ page, shows, signIn }) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await hasFetchedAhead(page);
  const starts = await replaceVersion(page);
  await page.getByRole('tab', { name: 'Soporte' }).click();
  await shows('Soporte');
  expect(starts).toHaveLength(1);
});

test('a calendar whose file a new version has replaced opens with the second tap', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await open(page, MENU);
  await follow(page, ['Suspender servicio temporalmente']);
  await shows('¿Cuál es el motivo de la suspensión?');
  await hasFetchedAhead(page);
  const starts = await replaceVersion(page);
  await page.getByRole('button', { name: DATES }).click();
  await expect.poll(() => starts.length).toBe(1);
  await shows('¿Cuál es el motivo de la suspensión?');
  await follow(page, [DATES]);
  expect(starts).toHaveLength(1);
});

test('a file that stays missing restarts the app once, and the home stays in use', async ({
  page,
  shows,
  asks,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await hasFetchedAhead(page);
  const starts = await replaceVersion(page, true);
  const support = page.getByRole('tab', { name: 'Soporte' });
  for (let tap = 0; tap < 2; tap++) {
    await support.click();
    await asks('¡Oh no, algo sucedió!');
    await page.getByRole('button', { name: 'Entiendo' }).click();
    await shows('¡Hola, Lucía!');
    expect(starts).toHaveLength(1);
  }
});

test('a link whose page is missing leads home, and the next one opens', async ({
  page,
  shows,
  asks,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await hasFetchedAhead(page);
  await page.evaluate(() =>
    sessionStorage.setItem(
      'loadedAnew',
      JSON.stringify({ at: Date.now(), address: '', isSent: false }),
    ),
  );
  await page.route('**/*.js', (route) => route.fulfill({ status: 410 }));
  await openLink(page, 'descubre');
  await asks('¡Oh no, algo sucedió!');
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await shows('¡Hola, Lucía!');
  await page.unroute('**/*.js');
  await openLink(page, 'asistencia-solicitudes');
  await shows('¿Qué deseas hacer con tu servicio?');
});

test('without a network the app does not restart, and the page in view stays', async ({
  page,
  context,
  shows,
  asks,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await hasFetchedAhead(page);
  const starts = await replaceVersion(page);
  const support = page.getByRole('tab', { name: 'Soporte' });
  await context.setOffline(true);
  await support.click();
  await asks('¡Oh no, parece qué no tienes conexión!');
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await shows('¡Hola, Lucía!');
  expect(starts).toHaveLength(0);
  await context.setOffline(false);
  await support.click();
  await shows('Soporte');
});

for (const { request, steps, operation, end } of [
  {
    request: 'a suspension',
    steps: [...SUSPENSION, '[x] Confirmo que deseo'],
    operation: 'events',
    end: 'Tu solicitud se envió con éxito',
  },
  {
    request: 'records of calls',
    steps: [
      'Tráfico de llamadas',
      '[x] Detalle de llamadas salientes de 1',
      '[x] Acepto',
      'Acepto',
    ],
    operation: 'savetransaction',
    end: null, // only the former version knew how the request ended
  },
])
  test(`a customer who sends ${request} while the version changes is told that it was sent`, async ({
    page,
    shows,
    asks,
    signIn,
    requests,
  }) => {
    await signIn('lucia');
    await shows('¡Hola, Lucía!');
    await open(page, MENU);
    await follow(page, steps);
    await hasFetchedAhead(page);
    const starts = await replaceVersion(page);
    await follow(page, ['Continuar']);
    if (end) await shows(end);
    else await asks('Tu solicitud ya fue enviada');
    expect(starts).toHaveLength(1);
    expect(requests.filter((sent) => sent === `POST ${operation}`)).toHaveLength(1);
  });

test('a request whose last page cannot be loaded is not sent again when the network is back', async ({
  page,
  shows,
  asks,
  signIn,
  requests,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await open(page, MENU);
  await follow(page, [...SUSPENSION, '[x] Confirmo que deseo']);
  await hasFetchedAhead(page);
  await page.route(/\.js$|\/$/, (route) => route.abort());
  await follow(page, ['Continuar']);
  await asks('Tu solicitud ya fue enviada');
  await page.unrouteAll();
  await page.getByRole('button', { name: 'Entiendo' }).last().click();
  await shows('¡Oh no, parece qué no tienes conexión!');
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await page.goto('/'); // a new start, as after Android has closed the app
  await shows('¡Hola, Lucía!');
  expect(requests.filter((sent) => sent === 'POST events')).toHaveLength(1);
});
