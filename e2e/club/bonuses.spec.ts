import type { Page } from '@playwright/test';
import { expect, open, payOverdue, runAhead, tapBack, test, WHILE_SEARCHING } from '../journey.ts';

const club = (page: Page) =>
  page.locator('app-intranet').getByRole('tab', { name: 'Beneficios' }).click();
/** Card of the club; the home below has one of nearly the same name. */
const card = (page: Page) =>
  page.locator('app-zelkoran-club').getByRole('button', { name: 'Bonos por ser Zelkoran' });
const activate = (page: Page) => page.getByRole('button', { name: 'Activar mi beneficio' });
const accepts = (page: Page) => page.getByRole('checkbox', { name: 'Acepto los' });

/** Leads from the footer to the bonuses of a line with a bill. */
async function openBonus(page: Page, shows: (heading: string | RegExp) => Promise<void>) {
  await club(page);
  await shows(/¡Bienvenido a/);
  await card(page).click();
  await shows('Por ser parte de Zelkoran');
  await page.getByRole('button', { name: 'Ver más' }).click();
}

test('a postpaid line redeems its bonus once, from the footer', async ({
  page,
  shows,
  signIn,
  requests,
  recorded,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await openBonus(page, shows);
  await shows('¡Por ser parte de la familia Zelkoran, te premiamos!');
  await expect(page.getByText('vigencia de 30 días')).toBeVisible();
  await expect(activate(page)).toBeDisabled();

  const terms = page.getByRole('button', { name: 'términos y condiciones' });
  await terms.click();
  await shows('Quiénes participan');
  await tapBack(page);
  await shows('¡Por ser parte de la familia Zelkoran, te premiamos!');
  expect(await recorded()).toContainEqual(
    expect.objectContaining({ with: ['header', 'click', 'regresar'] }),
  );
  await expect(accepts(page)).not.toBeChecked();
  await terms.click();
  await page.getByRole('button', { name: 'Aceptar' }).click();
  await expect(accepts(page)).toBeChecked();

  await activate(page).dblclick();
  await shows('Beneficio activado');
  await expect(page.getByText('¡Has canjeado tu regalo de 5 GB con éxito!')).toBeVisible();
  await expect.poll(recorded).toContainEqual(
    expect.objectContaining({
      what: 'view_confirmacion_canje_beneficios',
      with: expect.objectContaining({ tipo_beneficio: 'BN 5 GB' }),
    }),
  );
  expect(requests.filter((request) => request === 'POST canjearBono')).toHaveLength(1);
  await page.getByRole('button', { name: 'Volver a mi línea' }).click();
  await shows('¡Hola, Lucía!');

  await openBonus(page, shows);
  await shows('¡Tu Regalo ya está activado!');
});

for (const { how, exception } of [
  { how: 'an empty answer', exception: { body: null } },
  { how: 'no answer', exception: { lost: true as const } },
  { how: 'a timeout of the gateway', exception: { late: 4000 } },
])
  test(`a redemption that ends with ${how} is confirmed, and sent once`, async ({
    page,
    shows,
    signIn,
    backEnd,
    requests,
  }) => {
    await signIn('lucia');
    await shows('¡Hola, Lucía!');
    await open(page, '/intranet/summary/benefits');
    await accepts(page).check();
    await backEnd({ operation: 'canjearBono', times: 1, ...exception });
    await activate(page).click();
    const end = page.getByText('¡Has canjeado tu regalo de 5 GB con éxito!');
    await expect(end).toBeVisible(WHILE_SEARCHING);
    expect(requests.filter((request) => request === 'POST canjearBono')).toHaveLength(1);
  });

test('when a bonus may have been redeemed, the app does not ask to try again', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await page.clock.install();
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await open(page, '/intranet/summary/benefits');
  await accepts(page).check();
  await backEnd({ operation: 'canjearBono', lost: true });
  await backEnd({ operation: 'getAvailablePromotions', status: 500 });
  await activate(page).click();
  const end = page.getByRole('heading', { name: 'Tu beneficio podría estar activado' });
  await runAhead(page, () => end.isVisible());
  await shows('Tu beneficio podría estar activado');
  await page.getByRole('button', { name: 'Volver a mi línea' }).click();
  await shows('¡Hola, Lucía!');
});

for (const { how, exception, ends } of [
  { how: 'HTTP 401', exception: { status: 401 }, ends: 'Aumenta' },
  { how: 'another code', exception: { change: { responseCode: '7' } }, ends: 'activado' },
])
  test(`after a redemption that ends with ${how}, "Reintentar" shows whether it was redeemed`, async ({
    page,
    shows,
    signIn,
    backEnd,
    requests,
  }) => {
    await signIn('lucia');
    await shows('¡Hola, Lucía!');
    await open(page, '/intranet/summary/benefits');
    await shows('¡Por ser parte de la familia Zelkoran, te premiamos!');
    await accepts(page).check();
    await backEnd({ operation: 'canjearBono', times: 1, ...exception });
    await activate(page).click();
    await shows('¡Oh no, algo sucedió!');
    await page.getByRole('button', { name: 'Reintentar' }).click();
    await shows(ends === 'activado' ? '¡Tu Regalo ya está activado!' : /te premiamos/);
    expect(requests.filter((request) => request === 'POST canjearBono')).toHaveLength(1);
  });

for (const { code, heading, who = 'lucia' } of [
  { code: '1280', heading: 'Por el momento no tenemos beneficios disponibles' },
  { code: '1209', heading: 'Pronto tendremos nuevos regalos para ti' },
  { code: '1281', heading: '¡Ya cuentas con la mayor velocidad de internet!' },
  { code: '1282', heading: 'Tu servicio no aplica a la campaña' },
  { code: 'toString', heading: '¡Oh no, algo sucedió!' },
  // the page of prepaid lines is also that of some homes, which may owe a bill
  { code: '1284', heading: 'Para activar tu regalo, debes estar al día en tus pagos', who: 'flor' },
])
  test(`answer code ${code} shows "${heading}"`, async ({ page, shows, signIn, backEnd }) => {
    await backEnd({ operation: 'getAvailablePromotions', change: { responseCode: code } });
    await signIn(who);
    await shows(/¡Hola, /);
    await open(page, '/intranet/summary/benefits');
    await shows(heading);
    await page.getByRole('button', { name: 'Volver a mi línea' }).click();
    await shows(/¡Hola, /);
  });

test('a customer with a debt pays, and goes back to the bonus', async ({ page, shows, signIn }) => {
  await signIn('paola');
  await shows('¡Hola, Paola!');
  await open(page, '/intranet/summary/benefits');
  await shows('Para activar tu regalo, debes estar al día en tus pagos');
  await page.getByRole('button', { name: 'Pagar mi recibo' }).click();
  await payOverdue(page);
  await shows('¡Por ser parte de la familia Zelkoran, te premiamos!');
});

test('a bonus cannot be redeemed while an order is under way', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await open(page, '/intranet/summary/benefits');
  await shows('¡Por ser parte de la familia Zelkoran, te premiamos!');
  await accepts(page).check();
  await backEnd({ operation: 'restrictions', change: { orders: [{ type: 3 }] } });
  await activate(page).click();
  await shows('Tienes una solicitud pendiente');
  expect(requests).not.toContain('POST canjearBono');
});

test('a home has to give an e-mail address for its bonus', async ({ page, shows, signIn }) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  await open(page, '/intranet/summary/benefits');
  await shows('¡Por estar al día en tus pagos!');
  await expect(page.getByText('Aumenta tu velocidad de internet a:')).toBeVisible();
  await expect(
    page.getByText('Ingresa el correo electrónico asociado a la línea').first(),
  ).toBeVisible();
  await accepts(page).check();
  await expect(activate(page)).toBeDisabled();
  await page.getByLabel('Correo electrónico').fill('carmen@correo');
  await expect(activate(page)).toBeDisabled();
  await page.getByLabel('Correo electrónico').fill('carmen@correo.pe');
  const redemption = page.waitForRequest(/canjearBono/);
  await activate(page).click();
  expect((await redemption).postDataJSON()).toMatchObject({
    email: 'carmen@correo.pe',
    publicId: '10458823',
    billingMethod: 'hogar',
  });
  await shows('Beneficio activado');
  await expect(page.getByText('En máximo 5 días te enviaremos un')).toBeVisible();
});

test('each line of a bundle redeems its own bonus', async ({ page, shows, signIn, backEnd }) => {
  await signIn('bruno');
  await shows('¡Hola, Bruno!');
  await openBonus(page, shows);
  await shows('Beneficios Zelkoran');
  await page.getByRole('button', { name: 'Regalo Móvil 953 000 031' }).click();
  await shows('¡Por ser parte de la familia Zelkoran, te premiamos!');
  await page.getByRole('button', { name: 'términos y condiciones' }).click();
  await page.getByRole('button', { name: 'Aceptar' }).click();
  await expect(accepts(page)).toBeChecked();
  const redeemed = async () => {
    const redemption = page.waitForRequest(/canjearBono/);
    await activate(page).click();
    return ((await redemption).postDataJSON() as { publicId: string }).publicId;
  };
  expect(await redeemed()).toBe('953000031');
  await shows('Beneficio activado');

  // the page of a second line opens above that of the first
  await open(page, '/intranet/summary/benefits?mobile=15300003');
  await shows('¡Por estar al día en tus pagos!');
  await expect(page.getByLabel('Correo electrónico')).toHaveCount(0);
  await accepts(page).check();
  await open(page, '/intranet/summary/view-jx-plan-blindaje');
  await page.getByRole('button', { name: 'Regalo Móvil 953 000 032' }).click();
  await shows('¡Premiamos tu tiempo con nosotros!');
  await page.getByRole('button', { name: '1 GB' }).click();
  await backEnd({ operation: 'canjearBono', status: 500, times: 1 });
  expect(await redeemed()).toBe('953000032');
  await shows('¡Oh no, algo sucedió!');
  await page.getByRole('button', { name: 'Reintentar' }).click();
  await page.getByRole('button', { name: 'Regalo Hogar' }).click();
  await shows('¡Por estar al día en tus pagos!');
  await expect(accepts(page)).not.toBeChecked();
  await accepts(page).check();
  expect(await redeemed()).toBe('15300003');
  await shows('Beneficio activado');
});

test('a prepaid line chooses its gift of the month', async ({
  page,
  shows,
  signIn,
  backEnd,
  recorded,
}) => {
  await page.clock.install({ time: new Date('2026-12-10T10:00:00') });
  await signIn('flor');
  await shows('¡Hola, Flor!');
  const toGifts = async () => {
    await club(page);
    await card(page).click();
  };
  await toGifts();
  await shows('¡Premiamos tu tiempo con nosotros!');
  await expect(activate(page)).toBeDisabled();
  await expect(page.getByText('vigencia de 7 días')).toBeVisible();
  await page.getByRole('button', { name: '60 minutos' }).click();
  await expect(page.getByText('1.0 GB de Youtube')).toBeVisible();
  await expect(page.getByText('vigencia de 3 días')).toBeVisible();
  await page.getByRole('button', { name: 'Conoce más sobre los beneficios' }).click();
  await expect(page.getByText('Cada mes te damos un regalo')).toBeVisible();
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await activate(page).click();
  await shows('Beneficio activado');
  await expect(page.getByText('vigencia de 3 días').last()).toBeVisible();
  await page.getByRole('button', { name: 'Volver a mi línea' }).click();
  await shows('¡Hola, Flor!');
  await toGifts();
  await shows('¡Ya canjeaste tu bono del mes!');
  await expect(page.getByText('Canjea tu siguiente bono en Enero')).toBeVisible();
  await page.getByRole('button', { name: 'VOLVER A MI LÍNEA' }).click();
  await backEnd({
    operation: 'getAvailablePromotions',
    change: { responseCode: '0', responseData: { bonoList: [] } },
  });
  await shows('¡Hola, Flor!');
  await toGifts();
  await shows('Tu próximo regalo estará disponible el siguiente mes.');
  // campaigns count each visit, even without an offer
  const visits = (await recorded()).filter(({ what }) => what === 'pantalla1_beneficios_zelkoran');
  expect(visits).toHaveLength(3);
});

test('the customer picks one of several bonuses', async ({ page, shows, signIn, backEnd }) => {
  const detail = { detailQuantity: '8 GB', detailDuration: '', detailDescription: '' };
  const bonoList = [
    { id: 1, description: '5 GB', detail: null },
    { id: 2, detail },
  ];
  await backEnd({ operation: 'getAvailablePromotions', change: { responseData: { bonoList } } });
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await open(page, '/intranet/summary/benefits');
  await shows('¡Por ser parte de la familia Zelkoran, te premiamos!');
  await accepts(page).check();
  await expect(activate(page)).toBeDisabled();
  await page.getByRole('button', { name: '5 GB' }).click();
  await page.getByRole('button', { name: '8 GB' }).click();
  await expect(page.getByRole('button', { pressed: true })).toHaveText(/8 GB/);
  const redemption = page.waitForRequest(/canjearBono/);
  await activate(page).click();
  expect((await redemption).postDataJSON()).toMatchObject({ bonoId: 2 });
  await shows('¡Oh no, algo sucedió!'); // the line has no such offer
});

for (const { customer, address, heading, lands } of [
  {
    customer: 'lucia',
    address: '/prepago',
    heading: '¡Por ser parte de la familia Zelkoran, te premiamos!',
    lands: '',
  },
  {
    customer: 'bruno',
    address: '/prepago?mobile=953000031',
    heading: '¡Por ser parte de la familia Zelkoran, te premiamos!',
    lands: '?mobile=953000031',
  },
  {
    customer: 'flor',
    address: '',
    heading: '¡Premiamos tu tiempo con nosotros!',
    lands: '/prepago',
  },
  // addresses of a confirmation, although nothing was redeemed
  {
    customer: 'lucia',
    address: '/confirm/line?bonoName=90%20GB',
    heading: '¡Por ser parte de la familia Zelkoran, te premiamos!',
    lands: '',
  },
  {
    customer: 'flor',
    address: '/prepago-resumen?bonoName=90%20GB',
    heading: '¡Premiamos tu tiempo con nosotros!',
    lands: '/prepago',
  },
])
  test(`${customer}: benefits${address} opens the right page`, async ({ page, shows, signIn }) => {
    await signIn(customer);
    await shows('¡Hola');
    await open(page, `/intranet/summary/benefits${address}`);
    await shows(heading);
    await expect(page).toHaveURL(`/intranet/summary/benefits${lands}`);
  });

test('the answer code may also be a number', async ({ page, shows, signIn, backEnd }) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  for (const operation of ['getAvailablePromotions', 'canjearBono'])
    await backEnd({ operation, change: { responseCode: 0 } });
  await open(page, '/intranet/summary/benefits');
  await shows('¡Por ser parte de la familia Zelkoran, te premiamos!');
  await accepts(page).check();
  await activate(page).click();
  await shows('Beneficio activado');
});

test('a second tap while the terms close does not leave the page below', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await openBonus(page, shows);
  for (const name of ['Volver', 'Aceptar']) {
    await shows('¡Por ser parte de la familia Zelkoran, te premiamos!');
    await page.getByRole('button', { name: 'términos y condiciones' }).click();
    await shows('Quiénes participan');
    const button = page.locator('app-bono-nativo-tyc').getByRole('button', { name });
    await button.evaluate((tapped: HTMLElement) => {
      const onceMore = () =>
        location.pathname.endsWith('tyc') ? void setTimeout(onceMore) : tapped.click();
      tapped.click();
      onceMore();
    });
    await page.waitForTimeout(1000);
    await expect(page).toHaveURL('/intranet/summary/benefits');
  }
  await expect(accepts(page)).toBeChecked();
});
