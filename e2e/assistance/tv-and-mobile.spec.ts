import { expect, open, pressBack, setNetwork, test } from '../journey.ts';
import { openPicker, tellDetail, wait } from './steps.ts';

test.beforeEach(({ page }) => page.clock.install());

test('the decoders restart and the television is back', async ({
  page,
  signIn,
  shows,
  requests,
}) => {
  await signIn('victor');
  await openPicker(page);
  await page.getByRole('button', { name: 'TV', exact: true }).click();
  await shows('Revisa la conexión de tus equipos');
  await tellDetail(page, 'no hay imagen');
  await shows('Estamos evaluando el estado de tu servicio.');
  await wait(page, 43);
  await shows('Ahora vamos a reiniciar tu servicio');
  await wait(page, 240);
  await shows('¡Ya terminamos! Reinicio de servicio exitoso.');
  await page.getByRole('button', { name: 'SÍ' }).click();
  await shows('¡Listo!');
  expect(requests).toContain('PATCH SOLVED');
});

test('television over IP restarts with a countdown, and an adviser helps when it still fails', async ({
  page,
  signIn,
  shows,
}) => {
  await signIn('rita');
  await openPicker(page);
  await page.getByRole('button', { name: 'TV', exact: true }).click();
  await shows('Revisa el estado de tu deco');
  await page.getByRole('button', { name: 'Diagnosticar ahora' }).click();
  await page.getByLabel('Número de celular').fill('915151515');
  await page.getByLabel('Detalle del problema').fill('REFRESH');
  await page.getByRole('button', { name: 'Iniciar diagnóstico' }).click();
  await shows('Estamos evaluando el estado de tu servicio.');
  await wait(page, 43);
  await shows('¡Problema detectado!');
  await wait(page, 180);
  await expect(page.getByText(/Espera [23]:\d+ minutos/)).toBeVisible();
  const bar = page.getByRole('progressbar');
  await expect(bar).not.toHaveAttribute('aria-valuenow');
  await wait(page, 130);
  await expect(page.getByText(/Espera 0:\d+ segundos/)).toBeVisible();
  await wait(page, 50);
  await expect(bar).toHaveAttribute('aria-valuenow', '100');
  await page.getByRole('button', { name: 'NO', exact: true }).click();
  await shows('Tu problema no puede ser solucionado en línea');
});

test('a refresh that the customer left is found again, and the time that has passed counts', async ({
  page,
  signIn,
  shows,
  recorded,
}) => {
  await signIn('victor');
  await openPicker(page);
  const television = page.getByRole('button', { name: 'TV', exact: true });
  await television.click();
  await tellDetail(page, 'CREATED WA_DEFAULT REFRESH REFRESH REFRESH FAULT averia 60');
  await shows('Estamos evaluando el estado de tu servicio.');
  await wait(page, 71);
  await shows('Ahora vamos a reiniciar tu servicio');
  const loads = (await recorded()).filter(({ what }) => what === 'View_Diagnostico_TV');
  expect(loads).toHaveLength(3); // for the page, and for each of two answers
  await pressBack(page);
  await page.getByRole('button', { name: 'OK ENTENDIDO' }).click();
  await television.click();
  await shows('Ahora vamos a reiniciar tu servicio');
  await wait(page, 180);
  await shows('Ya tienes una avería registrada'); // not "solved" while an adviser is needed
});

test('a mobile line is repaired at the first query, and its ticket is closed once there is a network', async ({
  page,
  signIn,
  shows,
  requests,
  isIphone,
}) => {
  await signIn('lucia');
  await openPicker(page);
  await page.getByRole('button', { name: 'Red Móvil' }).click();
  await shows('Desactiva tus datos móviles');
  await expect(
    page.getByRole('button', { name: `Ir a la página ${isIphone ? 3 : 4}` }),
  ).toBeVisible();
  await page.getByRole('button', { name: 'Diagnosticar ahora' }).click();
  await shows('Estamos evaluando el estado de tu servicio.');
  await wait(page, 61);
  await shows('¡Ya terminamos! Se ha regularizado el estado de tu red');
  expect(requests.filter((request) => request === 'GET status')).toHaveLength(1);
  await setNetwork(page, false); // as in flight mode, which the page asks for
  await page.getByRole('button', { name: 'SÍ' }).click();
  await shows('¡Listo!');
  expect(requests).not.toContain('PATCH SOLVED');
  await setNetwork(page, true);
  await expect.poll(() => requests).toContain('PATCH SOLVED');
  await shows('¡Listo!');
});

test('an empty answer is not taken for the result of a diagnosis', async ({
  page,
  signIn,
  shows,
  backEnd,
}) => {
  await signIn('lucia');
  await openPicker(page);
  await page.getByRole('button', { name: 'Red Móvil' }).click();
  await backEnd({ operation: '/status', replies: [{ body: null }] });
  await page.getByRole('button', { name: 'Diagnosticar ahora' }).click();
  await shows('Estamos evaluando el estado de tu servicio.');
  await wait(page, 121);
  await shows('¡Ya terminamos! Se ha regularizado el estado de tu red');
});

for (const [customer, service, heading] of [
  ['lucia', 'internet_post', 'Desactiva tus datos móviles'],
  ['rita', 'tv_hogar', 'Revisa el estado de tu deco'],
] as const)
  test(`a link of the call service leads straight to the diagnosis: ${service}`, async ({
    page,
    signIn,
    shows,
  }) => {
    await signIn(customer);
    await shows(/¡Hola/);
    await open(page, `/intranet/assistance-traza/assistance-select/autodiagnóstico_${service}`);
    await shows(heading);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

test('an iPhone has its own tips, which can solve the problem', async ({ page, signIn, shows }) => {
  await page.addInitScript(() => sessionStorage.setItem('phone', 'ios'));
  await signIn('lucia');
  await openPicker(page);
  await page.getByRole('button', { name: 'Red Móvil' }).click();
  await page.getByRole('button', { name: 'Ir a la página 3' }).click();
  await shows('Ahora tu dispositivo se reiniciará');
  await page.getByRole('button', { name: 'SÍ' }).click();
  await shows('¡Listo!');
  await page.getByRole('button', { name: 'Hacer otra consulta' }).click();
  await expect(page).toHaveURL(/assistance-select$/);
});

test('a home whose television is missing in its list of services is sent to an adviser at once', async ({
  page,
  signIn,
  requests,
}) => {
  await signIn('wilfredo');
  await openPicker(page);
  await page.getByRole('button', { name: 'TV', exact: true }).click();
  await expect(page.getByText(/sigue tu atencion por whatsapp/)).toBeVisible();
  await page.getByRole('button', { name: 'Cerrar' }).click();
  await expect(page.getByRole('button', { name: 'TV', exact: true })).toBeVisible();
  expect(requests).not.toContain('GET tickets');
});
