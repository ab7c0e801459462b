import { expect, inView, open, tapBack, test } from '../journey.ts';

test('a customer adds a plan for calls abroad, once the terms were read', async ({
  page,
  shows,
  signIn,
  requests,
}) => {
  await signIn('angeles');
  await shows('Accesos directos');
  await page.locator('app-home-header app-select').getByRole('button').click();
  await page.locator('ion-modal').getByRole('button', { name: 'Zelkoran Total' }).click();
  await shows('Mi plan Zelkoran');
  await open(page, '/intranet/store/store-sva-hogar/sva-multidestino');
  await shows('Plan Multidestino Ilimitado');
  await expect(page.getByRole('article').first()).toContainText('S/ 35.00');
  await page.getByRole('button', { name: 'La quiero: PLAN MULTIDESTINO 100' }).click();
  await expect(page.getByText('Agrega S/ 10.00 soles de saldo.')).toBeVisible();
  await page.getByRole('button', { name: 'Continuar' }).click();
  await shows('Resumen');

  const box = page.getByRole('checkbox');
  const order = page.getByRole('button', { name: 'Contratar' });
  await box.click();
  await page.getByRole('button', { name: 'Cancelar' }).click();
  await shows('Resumen');
  await expect(box).not.toBeChecked();
  await box.click();
  await page.getByRole('button', { name: 'Acepto' }).click();
  await shows('Resumen');
  await expect(box).toBeChecked();
  await box.uncheck();
  await box.check(); // terms that were read before do not open again
  const event = page.waitForRequest(/\/events$/);
  await order.dblclick();
  await shows('Pedido exitoso');
  for (const text of ['Plan:', 'Cuota:', 'S/ 10.00 mensual'])
    await expect(page.getByText(text, { exact: true })).toBeVisible();
  await expect(page.getByText('se activará en máximo 24 horas.')).toBeVisible();
  const { commercialOperation } = (await event).postDataJSON() as {
    commercialOperation: { name: string; product: { id: string } }[];
  };
  expect(commercialOperation.map(({ name, product }) => `${name} ${product.id}`)).toEqual([
    'LINEA FIJA 312345678',
    'MOBILE 3944111222',
    'MOBILE2 3944333444',
  ]);
  expect(requests.filter((request) => request === 'POST events')).toHaveLength(1);

  await page.getByRole('button', { name: 'Volver a mi línea' }).click();
  await shows('Accesos directos');
  await open(page, '/intranet/store/store-sva-hogar/sva-multidestino');
  await expect(page.getByText('Tiene una solicitud en proceso.')).toBeVisible();
  const plan = (name: string) =>
    page.getByRole('button', { name: `La quiero: PLAN MULTIDESTINO ${name}` });
  await expect(plan('100')).toBeDisabled();
  await expect(plan('300')).toBeEnabled();

  await plan('300').click();
  await page.getByRole('button', { name: 'Continuar' }).click();
  await box.click();
  await page.getByRole('button', { name: 'Acepto' }).click();
  await order.click();
  await expect(page.getByText(/^Tu Plan .* se activará en tu próximo ciclo/)).toBeVisible();
  await page.getByRole('button', { name: 'Volver a mi línea' }).click();
  await shows('Accesos directos');
  await open(page, '/intranet/store/store-sva-hogar/sva-multidestino');
  for (const name of ['100', '300']) await expect(plan(name)).toBeDisabled();
  await expect(plan('ILIMITADO')).toBeEnabled();
});

test('a plan that the customer has is not sold twice', async ({ page, shows, signIn }) => {
  await signIn('amalia');
  await shows('Accesos directos');
  await page.getByRole('tab', { name: 'Tienda' }).click();
  await page.getByRole('button', { name: 'Planes Multidestino' }).click();
  await shows('Plan Multidestino 300');
  for (const plan of ['Ver detalles', 'La quiero: PLAN MULTIDESTINO 300']) {
    await page.getByRole('button', { name: plan }).click();
    await expect(page.getByText('Actualmente ya cuentas con este servicio')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Continuar' })).toBeHidden();
    await tapBack(page);
    await shows('Plan Multidestino 300');
  }
});

test('an ordered plan is not sold again, although the products were loaded before its order was done', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('amalia');
  await shows('Accesos directos');
  const plan = page.getByRole('button', { name: 'La quiero: PLAN MULTIDESTINO ILIMITADO' });
  await open(page, '/intranet/store/store-sva-hogar/sva-multidestino');
  await plan.click();
  await page.getByRole('button', { name: 'Continuar' }).click();
  await page.getByRole('checkbox').click();
  await page.getByRole('button', { name: 'Acepto' }).click();
  await page.getByRole('button', { name: 'Contratar' }).click();
  await shows('Pedido exitoso');

  requests.length = 0;
  await page.evaluate(() => localStorage.removeItem('loginTime')); // the stored products are old
  await page.goto('/');
  await shows('Accesos directos');
  expect(requests).toContain('GET products');
  await backEnd({ operation: 'restrictions', body: { orders: [] } }); // the order is done
  await open(page, '/intranet/store/store-sva-hogar/sva-multidestino');
  await plan.click();
  await expect(page.getByText('Actualmente ya cuentas con este servicio')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Continuar' })).toBeHidden();
});

test('a mobile line that opens the offers for a home reads that there are none', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('Accesos directos');
  for (const [address, heading] of [
    ['store-sva-hogar/sva-multidestino', 'Actualmente no tenemos ofertas disponibles para ti'],
    ['store-sva-hogar/sva-full-security', 'Actualmente no tenemos ofertas disponibles para ti'],
    ['store-sva2', 'Actualmente no tenemos ofertas disponibles para ti'],
    ['store-hogar/internetSpeed', 'Sin coincidencias'],
  ]) {
    await open(page, `/intranet/store/${address}`);
    await shows(heading);
    await open(page, '/intranet/summary');
    await shows('Accesos directos');
  }
});

test('an overdue bill stops all orders of add-ons', async ({ page, shows, signIn, recorded }) => {
  await signIn('ursula');
  await shows('Accesos directos');
  const submenu = 'store-submenu/Service';
  for (const [list, title] of [
    ['store-sva-hogar/sva-multidestino', /llamadas|Multidestino/],
    [`${submenu}ChannelBlockComponent/home`, 'Bloques de canales'],
    [`${submenu}EquipmentComponent/home`, 'Punto adicional y repetidores'],
  ] as const) {
    await open(page, `/intranet/store/${list}`);
    const shown = inView(page);
    await expect(shown.getByRole('heading', { name: title }).first()).toBeVisible();
    await expect(shown.getByText('Tienes una deuda pendiente.')).toBeVisible();
    const offers = shown.getByRole('button', { name: /^L[ao] quiero/, disabled: false });
    await expect(offers).toHaveCount(0);
  }
  expect(JSON.stringify(await recorded())).not.toContain('Tienes un pedido'); // a debt is no order
});

test('a home that is suspended for debt reads so at the call plans', async ({ page, signIn }) => {
  await signIn('octavio');
  await expect(page).toHaveURL('/intranet/summary');
  await open(page, '/intranet/store/store-sva-hogar/sva-multidestino');
  await expect(page.getByText('Tu servicio esta suspendido por deuda.')).toBeVisible();
});

test('the only offer for internet security opens by itself, and a second tap on the terms does not order it', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('rita');
  await shows('Accesos directos');
  await open(page, '/intranet/store/store-sva-hogar/sva-full-security');
  await shows('Internet Tarvesca');
  await expect(page.getByText('Agrega seguridad a tu internet')).toBeVisible();
  await page.getByRole('button', { name: 'Continuar' }).click();
  await shows('Resumen');
  await page.getByRole('checkbox').click();
  const accept = page.getByRole('button', { name: 'Acepto' });
  await accept.click({ trial: true }); // waits until the button accepts taps
  const { x, y } = (await accept.boundingBox())!;
  // extends the moment in which a new page ignores taps
  const content = '.ion-page.ion-page { animation-play-state: paused !important }';
  const moment = await page.addStyleTag({ content });
  await accept.click();
  await expect(page.getByRole('checkbox')).toBeChecked();
  await page.mouse.click(x + 20, y + 20); // now the button for the order is at this place
  await moment.evaluate((style: HTMLElement) => style.remove());
  await shows('Resumen');
  expect(requests).not.toContain('GET productInventoryInfo');
  const record = page.waitForRequest(/blockedorder$/);
  await page.getByRole('button', { name: 'Contratar' }).click();
  await shows('Pedido exitoso');
  expect((await record).postDataJSON()).toMatchObject({ transactionType: 'TARVESCA' });

  // a second order is stopped while the first is under way, and when it is done
  await tapBack(page);
  await shows('Accesos directos');
  await open(page, '/intranet/store/store-sva-hogar/sva-full-security');
  await expect(page.getByText('Tiene una solicitud en proceso.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Continuar' })).toBeDisabled();
  await open(page, '/intranet/summary');
  await shows('Accesos directos');
  await backEnd({ operation: 'restrictions', body: { orders: [] } });
  await open(page, '/intranet/store/store-sva-hogar/sva-full-security');
  await expect(page.getByText('Actualmente ya cuentas con este servicio')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Continuar' })).toBeHidden();
  await open(page, '/intranet/store/store-sva-hogar/unknown');
  await shows('¡Oh no, algo sucedió!');
});

test('an add-on that was ordered is confirmed although its answer is lost', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await backEnd({ operation: '/events', lost: true });
  await signIn('rita');
  await shows('Accesos directos');
  await open(page, '/intranet/store/store-sva-hogar/sva-full-security');
  await page.getByRole('button', { name: 'Continuar' }).click();
  await shows('Resumen');
  await page.getByRole('checkbox').click();
  await page.getByRole('button', { name: 'Acepto' }).click();
  const mail = page.waitForRequest(/messages-oc/);
  await page.getByRole('button', { name: 'Contratar' }).click();
  await shows('Pedido exitoso');
  await mail;
});
