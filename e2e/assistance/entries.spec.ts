import { verdicts } from '../../backend/verdicts.ts';
import { expect, followLink, test } from '../journey.ts';
import { openPicker, tellDetail, wait } from './steps.ts';

test.beforeEach(({ page }) => page.clock.install());

test('the support shows what the product picked on the home can use', async ({
  page,
  signIn,
  shows,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  const speed = page.getByRole('button', { name: 'Medir velocidad de internet' });
  await page.getByRole('tab', { name: 'Soporte' }).click();
  await expect(speed).toBeVisible();
  await page.getByRole('tab', { name: 'Inicio' }).click();
  await page.locator('app-home-header app-select').getByRole('button').click();
  await page.locator('ion-modal').getByRole('button', { name: '955 111 222' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.getByRole('tab', { name: 'Soporte' }).click();
  await expect(page.getByRole('button', { name: 'Preguntas frecuentes' })).toBeVisible();
  await expect(speed).toBeHidden();
});

test('a link of the call service diagnoses the postpaid line, whichever product is selected', async ({
  page,
  signIn,
  shows,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  const address = '/assistance-traza/assistance-select/autodiagnóstico_internet_post';
  await followLink(page, `zelkoran://intranet${encodeURI(address)}?adj_adgroup=QPR`);
  await shows('Desactiva tus datos móviles');
  const stored = await page.evaluate(() => localStorage.getItem('selectedProduct'));
  expect(JSON.parse(stored!)).toMatchObject({ identifier: '955111222' });
});

for (const [answer, end] of [
  ['SÍ', '¡Listo!'],
  ['NO', 'Tu problema no puede ser solucionado en línea'],
] as const)
  test(`after the operator has reconnected a line, the customer says whether it works: ${answer}`, async ({
    page,
    signIn,
    shows,
    backEnd,
  }) => {
    await signIn('lucia');
    await openPicker(page);
    await page.getByRole('button', { name: 'Red Móvil' }).click();
    const change = { ticketStatus: 'FAULT', additionalData: verdicts('reconexion', '') };
    await backEnd({ operation: '/status', change });
    await backEnd({ operation: 'POST api-ne-customer-breakdowns', delay: 2000, times: 1 });
    const start = page.locator('ion-button', { hasText: 'Diagnosticar ahora' });
    await start.click();
    await expect(start.locator('.mz-ring')).toBeVisible();
    await shows('Estamos evaluando el estado de tu servicio.');
    await wait(page, 61);
    await shows('Reconectamos tu servicio');
    await page.getByRole('button', { name: answer, exact: true }).click();
    await shows(end);
  });

for (const [customer, service] of [
  ['victor', 'TV'],
  ['lucia', 'Red Móvil'],
] as const)
  test(`${service}: a card says that the diagnosis could not be created`, async ({
    page,
    signIn,
    backEnd,
  }) => {
    await signIn(customer);
    await openPicker(page);
    await backEnd({ operation: 'POST api-ne-customer-breakdowns', status: 500 });
    await page.getByRole('button', { name: service, exact: true }).click();
    if (service === 'TV') await tellDetail(page, 'no hay imagen');
    else await page.getByRole('button', { name: 'Diagnosticar ahora' }).click();
    const failed = page.getByText('En este momento no podemos diagnosticar tu avería');
    await expect(failed).toBeVisible();
    await page.getByRole('button', { name: 'Cerrar' }).click();
    await expect(failed).toHaveCount(0);
    await page.getByRole('button', { name: 'OK ENTENDIDO' }).click();
    await page.getByRole('button', { name: service, exact: true }).click();
    await expect(page.getByRole('button', { name: 'Diagnosticar ahora' })).toBeVisible();
  });
