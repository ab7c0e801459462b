import type { Page } from '@playwright/test';
import { expect, openLink, pressBack, tap, test } from '../journey.ts';

const popup = (page: Page) => page.locator('ion-modal app-hunter-popup');
const outside = ({ to, what }: { to: string; what: string }) =>
  to === 'browser' && what === 'outside';

test('a pop-up that was closed stays away, and another one shows at once', async ({
  page,
  shows,
  signIn,
  recorded,
  requests,
}) => {
  await signIn('paula');
  await expect(popup(page).getByRole('button', { name: 'Lo quiero' })).toBeVisible();
  await expect(popup(page).getByAltText('Renueva tu equipo')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Mi perfil' })).toHaveCount(0); // screen readers do not find the page behind the pop-up
  await popup(page).getByRole('button', { name: 'Cerrar', exact: true }).last().click();
  await expect(popup(page)).toHaveCount(0);
  await shows('¡Hola, Paula!');
  expect((await recorded()).map(({ what }) => what)).toContain('cerrar_popup_click');

  requests.length = 0;
  await page.reload();
  await shows('¡Hola, Paula!');
  await expect(page.getByRole('button', { name: 'Duplica tus gigas' })).toBeVisible();
  await expect(popup(page)).toHaveCount(0);
  expect(requests).not.toContain('GET advertises'); // the answer is kept until the next day

  await page.evaluate(() => {
    const kept = localStorage.getItem('dataAdvertising')!;
    localStorage.setItem('dataAdvertising', kept.replace('equipo-nuevo', 'otra-oferta'));
  });
  await page.reload();
  await popup(page).getByRole('button', { name: 'Lo quiero' }).click();
  await expect(popup(page)).toHaveCount(0);
  expect((await recorded()).filter(outside)).toHaveLength(1);
  // after "Lo quiero" the pop-up stays away for seven days, after closing it only for three
  const rest = await page.evaluate(() => {
    const { nextAppear } = JSON.parse(localStorage.getItem('periodicityPopup')!) as {
      nextAppear: number;
    };
    return nextAppear - Date.now();
  });
  expect(Math.round(rest / 86_400_000)).toBe(7);
});

test('the pop-up does not cover the question that a link asks', async ({ page, shows, signIn }) => {
  await signIn('paula');
  await openLink(page, 'bonocomboplus');
  await shows('Esta opción no está disponible para tu servicio');
  const smallOffer = { name: 'Duplica tus gigas', includeHidden: true }; // comes with the pop-up
  await expect(page.getByRole('button', smallOffer)).toBeVisible();
  await expect(popup(page)).toHaveCount(0);
});

for (const key of ['Escape', 'the back key'])
  test(`${key} closes the pop-up, which stays away`, async ({ page, shows, signIn }) => {
    await signIn('paula');
    await expect(popup(page).getByRole('button', { name: 'Lo quiero' })).toBeVisible();
    if (key === 'Escape') await page.keyboard.press('Escape');
    else await pressBack(page);
    await expect(popup(page)).toHaveCount(0);
    await page.reload();
    await shows('¡Hola, Paula!');
    await expect(page.getByRole('button', { name: 'Duplica tus gigas' })).toBeVisible();
    await expect(popup(page)).toHaveCount(0);
  });

test('a pop-up that comes right after a tap on a card does not cover the page of the card', async ({
  page,
  signIn,
}) => {
  const asksIfClosed = page.waitForRequest(/maintenance-4-9/); // the tap waits for the answer
  await page.route('**/advertises?*', async (route) => {
    await asksIfClosed;
    await route.continue();
  });
  await page.route('**/maintenance-4-9.json', async (route) => {
    await expect(popup(page)).toBeVisible();
    await route.fulfill({ json: { state: false } });
  });
  await signIn('paula');
  await tap(page, 'Comprar paquetes');
  await expect(page).toHaveURL(/\/package\/detail$/);
  await expect(popup(page)).toHaveCount(0);
});

test('the small offer opens its link, and its cross only takes it away', async ({
  page,
  shows,
  signIn,
  recorded,
}) => {
  await signIn('paula');
  await popup(page).getByRole('button', { name: 'Cerrar' }).first().click();
  await shows('¡Hola, Paula!');
  const offer = page.getByRole('button', { name: 'Un mes de canales premium' });
  await offer.click();
  await expect.poll(async () => (await recorded()).filter(outside)).toHaveLength(1);
  await page.getByRole('button', { name: 'Cerrar promoción' }).click();
  await expect(offer).toHaveCount(0);
  expect((await recorded()).filter(outside)).toHaveLength(1);

  await page.getByRole('tab', { name: 'Tienda' }).click();
  await page.getByRole('tab', { name: 'Inicio' }).click();
  await shows('¡Hola, Paula!');
  await expect(offer).toHaveCount(0);
});

test('a slide leads to its page; no offer of one product shows for another', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  const slide = page.getByRole('button', { name: 'Duplica tus gigas' });
  await expect(slide).toBeVisible();
  await backEnd({ operation: 'advertises', status: 500 });
  await page.getByRole('button', { expanded: false, name: 'Internet' }).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Postpago' }).click();
  await shows('Mis consumos');
  await expect(slide).toHaveCount(0);

  await page.getByRole('button', { expanded: false, name: 'Postpago' }).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Internet' }).click();
  await slide.click();
  await expect(page).toHaveURL('/intranet/discover');
});

test('the slides advance by themselves until the customer takes over', async ({
  page,
  shows,
  signIn,
  recorded,
}) => {
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  await page.clock.install();
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  const dot = (number: number) =>
    page.locator('app-hunter-home').getByRole('button', { name: `Ir a la página ${number}` });
  await expect(dot(1)).toHaveAttribute('aria-current', 'true');
  await page.clock.runFor(5000);
  await expect(dot(2)).toHaveAttribute('aria-current', 'true');
  const views = (await recorded()).filter(({ what }) => what === 'banner_carrusel_home_view');
  expect(views.map((view) => view.with)).toMatchObject([
    { nombre_elemento: 'Repetidor para toda la casa' },
  ]);
  await dot(1).click();
  await page.clock.runFor(20_000);
  await expect(dot(1)).toHaveAttribute('aria-current', 'true');

  await page.keyboard.press('Shift+Tab'); // moves to the last slide, which was out of view
  await expect(page.locator('app-hunter-home button:focus')).toBeInViewport({ ratio: 1 });
  await expect(dot(2)).toHaveAttribute('aria-current', 'true');
});

test('an answer for a line that the customer has left is neither shown nor kept', async ({
  page,
  shows,
  signIn,
  backEnd,
  requests,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  const pick = async (name: string) => {
    await page.getByRole('button', { expanded: false, name: /Postpago|Prepago|Internet/ }).click();
    await page.locator('ion-modal').getByRole('button', { name }).click();
  };
  await backEnd({ operation: 'advertises', delay: 3000, times: 1 });
  requests.length = 0;
  await pick('Prepago');
  await expect.poll(() => requests).toContain('GET advertises');
  await pick('Postpago');
  await page.waitForTimeout(3500); // until the late answer has come
  const kinds = await page.evaluate(() =>
    (JSON.parse(localStorage.getItem('dataAdvertising')!) as { productId: number }[]).map(
      ({ productId }) => productId,
    ),
  );
  expect(kinds).toEqual([14, 9]);
  await shows('Mis consumos');
});
