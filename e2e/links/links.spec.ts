import type { Page } from '@playwright/test';
import { chooseProblem, openPicker, tellDetail } from '../assistance/steps.ts';
import {
  expect,
  expire,
  followLink,
  open,
  openLink,
  pressBack,
  setNetwork,
  tapBack,
  test,
} from '../journey.ts';

const ROUTE = 'zelkoran://www.zelkoran.example/app-mi-zelkoran?route=';

test('a link opens the page of its key, or the home', async ({ page, shows, signIn }) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await followLink(page, `${ROUTE}descubre`);
  await expect(page).toHaveURL(/\/intranet\/discover$/);
  await followLink(page, `${ROUTE}jugarzel`);
  await expect(page).toHaveURL(/\/intranet\/zelkoran-club$/);
  await followLink(page, `${ROUTE}nothing-of-this-name`);
  await shows('¡Hola, Lucía!');
  await expect(page).toHaveURL(/\/intranet\/summary$/);
});

test('a link works from any page and closes a question above it; links of other sites are ignored', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.getByRole('button', { name: 'Mi perfil' }).click();
  await shows('Lucía Quispe Ñahui');
  for (const link of [
    'https://evil.example/?link=https://www.zelkoran.example/app-mi-zelkoran%23recarga',
    'https://evil.example/https://www.zelkoran.example/app-mi-zelkoran#recarga',
    'https://evil.example/intranet/discover',
    'zelkoran://intranet/%',
    'zelkoran://',
    'no link',
  ]) {
    await followLink(page, link);
    await expect(page).toHaveURL(/\/auth\/profile$/);
  }
  await page.getByRole('button', { name: 'Cerrar sesión' }).click();
  await expect(page.getByText('¿Seguro que quieres cerrar la sesión?')).toBeVisible();
  await followLink(page, `${ROUTE}descubre`);
  await shows('Descubre');
  await expect(page.locator('ion-alert')).toHaveCount(0);
});

test('a link closes a card about a failure, and opens its page', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('victor');
  await backEnd({ operation: 'POST api-ne-customer-breakdowns', status: 500 });
  await page.getByRole('button', { name: 'Gestión Hogar' }).click();
  await page.getByRole('button', { name: 'Redes WIFI' }).click();
  await expect(page.getByRole('button', { name: 'IR A WHATSAPP' })).toBeVisible();
  await followLink(page, `${ROUTE}descubre`);
  await shows('Descubre');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page).toHaveURL(/\/discover$/);
});

test('a link that starts the app waits until the start is over', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await followLink(page, `${ROUTE}zelkcambioplan`);
  // more time, because the link opens a start, the home and two more pages
  await expect(page).toHaveURL(/\/store-upselling-mobile$/, { timeout: 30_000 });
  await shows('¡Vuela con este plan pensado para ti!');
});

for (const { start, ...fault } of [
  { start: 'fails once', operation: 'settingsapp', status: 503, times: 2 },
  { start: 'cannot renew the session at once', operation: 'refreshtoken', status: 503, times: 1 },
])
  test(`a link is followed although the start ${start}`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn('lucia');
    await shows('¡Hola, Lucía!');
    await expire(page, 'lucia');
    await backEnd(fault);
    await page.goto('/');
    await followLink(page, `${ROUTE}descubre`);
    await followLink(page, 'https://www.zelkoran.example/promociones'); // ignored: the app has no page for it
    await page.getByRole('button', { name: 'ENTENDIDO' }).click();
    await shows('Descubre');
  });

test('the page in view stays while a link waits for a new session', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.waitForLoadState('networkidle');
  await expire(page, 'lucia');
  await backEnd({ operation: 'refreshtoken', delay: 2000, times: 1 });
  await followLink(page, `${ROUTE}asistencia-solicitudes`);
  await expect(page.getByRole('status').getByText('Cargando')).toBeAttached();
  await page.waitForTimeout(1000);
  await expect(page.getByRole('heading', { name: '¡Hola, Lucía!' })).toBeVisible();
  await shows('¿Qué deseas hacer con tu servicio?');
  await pressBack(page);
  await shows('¡Hola, Lucía!');

  // the link waits for the start when the session cannot be renewed at once
  await expire(page, 'lucia');
  await backEnd({ operation: 'refreshtoken', status: 503, times: 2 });
  await followLink(page, `${ROUTE}asistencia-solicitudes`);
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await shows('¿Qué deseas hacer con tu servicio?');
});

test('without a session a link ends at the on-boarding', async ({ page }) => {
  for (const key of ['cplmovil', 'perfilApp']) {
    await page.goto(`/intranet/deeplink/${key}`);
    await expect(page).toHaveURL(/\/auth-tobe\/on-boarding$/);
  }
});

test('a new line is told to wait, and stays on its page', async ({ page, shows, signIn }) => {
  await signIn('nadia');
  await shows('¡Hola, Nadia!');
  await followLink(page, `${ROUTE}cplmovil`);
  await shows('Aún no es posible realizar esta transacción');
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page).toHaveURL(/\/intranet\/summary$/);
  await followLink(page, `${ROUTE}recarga`); // a new line can be topped up
  await expect(page).toHaveURL(/\/intranet\/recharge$/);
});

test('a link to television channels while a home without television is selected offers the other home', async ({
  page,
  shows,
  signIn,
  asks,
}) => {
  await signIn('evaristo');
  await shows('¡Hola, Evaristo!');
  await openLink(page, 'bcanales');
  await asks('Esta opción es para otro de tus servicios');
  await page.getByRole('button', { name: 'Vazu' }).click();
  await shows('Bloques de canales');
  await expect(page.getByText('Bloque Cine')).toBeVisible();
});

test('a link to the plans of a line or a home offers the product that it is for', async ({
  page,
  shows,
  signIn,
  asks,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  const picks = async (product: string) => {
    await asks('Esta opción es para otro de tus servicios');
    await page.getByRole('button', { name: product }).dblclick();
  };
  await openLink(page, 'cplprepost');
  await picks('Prepago');
  await shows('Vive la libertad de ser Postpago con tu mismo chip y número.');
  await openLink(page, 'zelkplanhogar');
  await picks('Internet');
  await shows('Cambiar mi plan');
  await openLink(page, 'cplmovil');
  await picks('Postpago');
  await shows('¡Vuela con este plan pensado para ti!');
});

test('the customer can leave while the page of a link loads, and nothing opens later', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.route('**/api/**', async (route) => {
    await new Promise((answer) => setTimeout(answer, 2000));
    await route.continue().catch(() => undefined); // the page may be gone by now
  });
  const ways = [
    () => pressBack(page),
    () => tapBack(page),
    () => page.getByRole('tab', { name: 'Inicio' }).click(),
  ];
  const keys = ['pagosmovil', 'verolis', 'recarga', 'quib', 'benezelkoran', 'cplhogar', 'package'];
  for (const [i, key] of keys.entries()) {
    await followLink(page, ROUTE + key);
    await expect(page.locator('app-deep-link').getByRole('status')).toBeVisible();
    await ways[i % ways.length]();
    await expect(page).toHaveURL('/intranet/summary');
    await expect(page.locator('app-deep-link')).toHaveCount(0);
  }
  await page.waitForTimeout(2500);
  await expect(page).toHaveURL('/intranet/summary');
});

test('the footer opens the bill while the page of a link loads', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await backEnd({ operation: 'getinvoices', delay: 1000 });
  await followLink(page, `${ROUTE}pagosmovil`);
  await expect(page.locator('app-deep-link').getByRole('status')).toBeVisible();
  await page.getByRole('tab', { name: 'Recibo' }).click();
  await expect(page.getByText('Mi recibo', { exact: true }).last()).toBeVisible();
});

for (const session of ['old', 'valid'])
  test(`a link that is tapped without a network and with ${session === 'old' ? 'an' : 'a'} ${session} session opens once the network is back`, async ({
    page,
    shows,
    signIn,
  }) => {
    await signIn('lucia');
    await shows('¡Hola, Lucía!');
    await page.waitForLoadState('networkidle');
    if (session === 'old') await expire(page, 'lucia');
    await setNetwork(page, false);
    await followLink(page, `${ROUTE}descubre`);
    await shows('¡Oh no, parece qué no tienes conexión!');
    await setNetwork(page, true);
    await shows('Descubre');
  });

for (const first of ['link', 'network'] as const)
  test(`a link works from the page about a missing network: the ${first} comes first`, async ({
    page,
    shows,
    signIn,
  }) => {
    await signIn('lucia');
    await shows('¡Hola, Lucía!');
    await page.waitForLoadState('networkidle');
    await setNetwork(page, false);
    await open(page, '/intranet/recharge');
    await shows('¡Oh no, parece qué no tienes conexión!');
    if (first === 'network') await setNetwork(page, true);
    await followLink(page, `${ROUTE}descubre`);
    if (first === 'link') await setNetwork(page, true);
    await shows('Descubre');
  });

for (const tapped of ['link', 'notice'] as const)
  test(`a ${tapped} that starts the app without a network opens its page once the network is back`, async ({
    page,
    phone,
    shows,
    signIn,
  }) => {
    await setNetwork(page, false);
    await page.addInitScript(() =>
      Object.defineProperty(navigator, 'onLine', { configurable: true, get: () => false }),
    );
    if (tapped === 'link') await followLink(page, `${ROUTE}descubre`);
    else await phone.tapPush({ link: `${ROUTE}descubre` });
    await signIn('lucia');
    await shows('¡Oh no, parece qué no tienes conexión!');
    await setNetwork(page, true);
    await shows('Descubre');
  });

test('a link opens again after the network was lost while its page loaded', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await page.waitForLoadState('networkidle');
  await page.route(
    '**/getinvoices*',
    async (route) => {
      await setNetwork(page, false);
      await route.abort();
    },
    { times: 1 },
  );
  await followLink(page, `${ROUTE}pagosmovil`);
  await shows('¡Oh no, parece qué no tienes conexión!');
  await setNetwork(page, true);
  await shows('Recibos a pagar');
});

test('the footer leads elsewhere while the session is renewed', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.waitForLoadState('networkidle');
  await expire(page, 'lucia');
  await backEnd({ operation: 'refreshtoken', delay: 15_000, times: 1 });
  await followLink(page, `${ROUTE}asistencia-solicitudes`);
  const waits = page.getByRole('status').getByText('Cargando');
  await expect(waits).toBeAttached();
  await page.getByRole('tab', { name: 'Soporte' }).click({ timeout: 10_000 });
  await shows('Soporte');
  await expect(page).toHaveURL(/\/assistance-traza$/);
});

const sheets: {
  what: string;
  who: string;
  enter: (page: Page) => Promise<unknown>;
  text: string;
}[] = [
  {
    what: 'an order under way',
    who: 'benito',
    enter: (page) => open(page, '/intranet/store/store-plan-recomendado'),
    text: 'Tienes un cambio de plan en proceso',
  },
  {
    what: 'a diagnosis that does not begin',
    who: 'victor',
    enter: async (page) => {
      await openPicker(page);
      await chooseProblem(page, 'No tengo internet por cable de red');
      await tellDetail(page, 'ERROR_BACKEND ERROR_BACKEND RESET');
    },
    text: 'En este momento no podemos diagnosticar tu avería',
  },
];
for (const { what, who, enter, text } of sheets)
  test(`a link that closes a sheet shows its own page and no other: ${what}`, async ({
    page,
    shows,
    signIn,
  }) => {
    await signIn(who);
    await shows(/¡Hola/);
    await enter(page);
    await expect(page.getByText(text)).toBeVisible();
    const seen = new Set<string>();
    page.on('framenavigated', () => seen.add(new URL(page.url()).pathname));
    await followLink(page, `${ROUTE}descubre`);
    await shows('Descubre');
    await expect(page).toHaveURL(/\/discover$/);
    expect([...seen].filter((path) => !/\/(discover|deeplink\/descubre)$/.test(path))).toEqual([]);
  });

test('a link to a page that opens the start does so twice at most', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  let starts = 0;
  page.on('framenavigated', (frame) => (starts += frame.url().endsWith('/support') ? 1 : 0));
  await followLink(page, 'zelkoran://intranet/validation-redirect/capl');
  await page.waitForTimeout(5000);
  expect(starts).toBeLessThanOrEqual(2);
  await shows('¡Hola, Lucía!');
});
