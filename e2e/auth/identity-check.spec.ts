import type { Page } from '@playwright/test';
import { readToken } from '../../backend/tokens.ts';
import { expect, expire, followLink, open, pressBack, tapTwice, test } from '../journey.ts';

const CHECK = '/intranet/biometry/zunfo';

/** Gives the phone a face scan, which returns these answers one after another. */
const withFaceScan = (page: Page, ...answers: object[]) =>
  page.addInitScript(
    (texts) => {
      const scans: unknown[] = [];
      const startValidation = ({ values }: { values: unknown[] }) => {
        scans.push(values);
        return Promise.resolve({ answer: texts.shift() });
      };
      Object.assign(globalThis, { scans, pluginDoubles: { FaceScan: { startValidation } } });
    },
    answers.map((answer) => JSON.stringify(answer)),
  );

/** Pattern of the code that the order will have. */
const SALE = /^AMM\d+$/;

const failure = (code: string) => ({
  isSuccess: false,
  data: JSON.stringify({ wildcards: [`${code} - rejected`] }),
});
const validate = (page: Page) => page.getByRole('button', { name: 'Validar identidad' }).click();

test('a customer proves their identity after a tutorial, and is led to the offer', async ({
  page,
  shows,
  signIn,
  requests,
  recorded,
  backEnd,
  isIphone,
}) => {
  await withFaceScan(page, { isSuccess: true, data: '{"traceId":"T1"}' });
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  await open(page, `${CHECK}/zunfo_info`);
  await shows('Para activar tu beneficio validaremos tu identidad');
  await page.getByRole('button', { name: '¿Por qué hacemos esto?' }).click();
  await shows('¿Por qué hacemos esto?');
  await page.getByRole('button', { name: 'Cerrar' }).click();

  await validate(page);
  const firstStep = page.getByRole('heading', { name: 'Posiciona tu celular' });
  await expect(firstStep).toBeVisible();
  if (!isIphone) {
    await pressBack(page); // leads back: no scan opens, and the tutorial counts as not seen
    await expect(firstStep).toHaveCount(0);
    await validate(page);
    await expect(firstStep).toBeVisible();
  }
  await tapTwice(page, page.getByRole('button', { name: 'Siguiente' })); // the second tap must not start the scan
  await expect(page.getByRole('heading', { name: 'Apoya tu documento' })).toBeVisible();
  await expire(page, 'carmen');
  await backEnd({ operation: 'refreshtoken', delay: 2000 });
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.getByText('Cargando...')).toBeVisible({ timeout: 500 });
  // the list of offers opens, because none was picked: the check was opened by its address
  await expect(page).toHaveURL('/intranet/store/store-streaming');

  const scans = await page.evaluate(() => (globalThis as unknown as { scans: unknown[][] }).scans);
  const uuid = '[0-9a-f-]{36}';
  expect(scans).toEqual([
    [
      expect.stringMatching(uuid),
      'ZOVIDAREVERAROVEZORA2R',
      expect.stringMatching(`^${uuid}\\|${uuid}\\|${uuid}$`),
      'ZOVIDAREVERAROVEZORA2R',
      expect.any(String), // access token
      'local gateway', // key of the build
      ...['10458823', 'broadband', 'DNI', '55555555'],
      expect.stringMatching(SALE),
      'Carmen Ibáñez Zúñiga',
      ...['Facial', 'string'],
      expect.stringContaining('"flow":"zunfo","entrypoint":"zunfo_info"'),
    ],
  ]);
  expect(readToken(scans[0][4] as string, 'access')).toBeDefined(); // still valid
  expect(await recorded()).toContainEqual(
    expect.objectContaining({ what: 'view_biometria_biometria_exitosa' }),
  );

  // the back key skips the check: with a second result it would lead to the offer again
  await pressBack(page);
  await shows('¡Hola, Carmen!');
  expect(requests.filter((request) => request === 'GET digitalidentity')).toHaveLength(1);
});

for (const { who, ends, heading } of [
  { who: 'andres', ends: 'is at the offers at once', heading: 'Zelkoran TV App Max' },
  {
    who: 'ursula',
    ends: 'has to wait a day',
    heading: 'Ya no tienes intentos para biometría por hoy',
  },
])
  test(`a customer who was checked before ${ends}`, async ({ page, shows, signIn, requests }) => {
    await signIn(who);
    await shows(/¡Hola/);
    await page.goto(CHECK);
    await shows(heading);
    expect(requests).not.toContain('GET uniquecode');
  });

test('a failed scan says why, and can be repeated until the attempts of the day are used up', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await withFaceScan(page, failure('4020001004')); // the second scan gets no answer
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  await page.evaluate(() => {
    const known = JSON.parse(localStorage.getItem('configComponent') ?? '{}') as object;
    localStorage.setItem(
      'configComponent',
      JSON.stringify({ ...known, biometryTutorialShowed: true }),
    );
  });
  await page.goto(CHECK);
  await validate(page);
  await shows('Tu documento caducó');
  await expect(page.getByRole('heading', { name: 'Tu documento caducó' })).toBeFocused();
  await expect(page.getByText('Te quedan 3 intentos por hoy')).toBeVisible();
  await expect(page.getByText('acércate a nuestras tiendas')).toBeVisible();

  await page.getByRole('button', { name: 'Volver a intentar' }).click();
  await validate(page);
  await shows('No pudimos verificar tu identidad');
  await expect(page.getByText('Enfoca tu rostro dentro del círculo')).toBeVisible();

  const validationError = Array(4).fill({});
  await backEnd({
    operation: 'digitalidentity',
    change: { digitalIdentity: { status: 'failed', validationError } },
  });
  await page.getByRole('button', { name: 'Volver a intentar' }).click();
  await shows('Ya no tienes intentos para biometría por hoy');
  await page.getByRole('button', { name: 'Volver al inicio' }).click();
  await shows('¡Hola, Carmen!');
});

test('a phone without the face scan cannot pass the check', async ({ page, shows, signIn }) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  await page.goto(CHECK);
  await validate(page);
  await page.getByRole('button', { name: 'Siguiente' }).click();
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await shows('No pudimos verificar tu identidad');
  await page.getByRole('button', { name: 'Cerrar' }).click();
  await shows('¡Hola, Carmen!');
});

test('a check that cannot be prepared can be tried again, and left while it loads', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  await backEnd({ operation: 'uniquecode', change: { uniqueCode: null }, times: 1 });
  await backEnd({ operation: 'digitalidentity', status: 500, times: 1 });
  await page.goto(CHECK);
  for (let attempt = 0; attempt < 2; attempt++) {
    await shows('¡Oh no, algo sucedió!');
    await page.getByRole('button', { name: 'Reintentar' }).click();
  }
  await shows('Para activar tu beneficio validaremos tu identidad');

  await backEnd({ operation: 'digitalidentity', delay: 20_000 });
  await page.reload();
  await expect(page.getByText('Cargando...')).toBeVisible();
  await followLink(page, 'zelkoran://intranet/summary');
  await shows('¡Hola, Carmen!');
});

test('a check for an unknown offer leads home', async ({ page, shows, signIn, requests }) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  await page.goto('/intranet/biometry/nothing/known');
  await shows('¡Hola, Carmen!');
  expect(requests).not.toContain('GET digitalidentity');
});
