import type { Page } from '@playwright/test';
import { sessionOf, startWith } from '../../tools/session.ts';
import { expect, followLink, test } from '../journey.ts';

/** Gives an Android phone the call service; permissions count as granted once the app has asked for them. */
const withCallService = (page: Page) =>
  page.addInitScript(() => {
    const granted: string[] = [];
    const yes = () => Promise.resolve({ result: true });
    const no = () => Promise.resolve({ result: false });
    Object.assign(globalThis, {
      pluginDoubles: {
        PhonePermissions: {
          check: () => Promise.resolve({ granted }),
          request: ({ permissions }: { permissions: string[] }) =>
            Promise.resolve(void granted.push(...permissions)),
        },
        CallService: {
          isProminentApproved: yes,
          isAutostartDetected: no,
          isXiaomiPermsDetected: no,
          isOverlayRequired: yes,
          isOverlayGranted: no,
          requestOverlay: yes,
        },
      },
    });
  });

test('an Android customer reads what the permissions are for, and is asked once', async ({
  page,
  shows,
  recorded,
}) => {
  await withCallService(page);
  await page.goto('/?phone=android');
  await shows('Su privacidad es importante para nosotros');
  await page.getByRole('button', { name: 'PERMITIR', exact: true }).click();
  await shows('Permisos');
  await page.getByRole('button', { name: 'PERMITIR', exact: true }).click();
  await shows('Todo lo tuyo, en un solo lugar');
  expect(await recorded()).toContainEqual(
    expect.objectContaining({ to: 'firebase', what: 'permiso_admin_acepta_click' }),
  );

  await page.goto('/');
  await shows('Mi Zelkoran');
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('a link of the call service selects the line that it is about', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  await page.getByRole('button', { expanded: false, name: 'Internet' }).click();
  await page.getByRole('button', { name: 'Prepago' }).click();
  await expect(page.getByText('Paquete 7 días')).toBeVisible();

  await followLink(page, 'zelkoran://intranet/gestion-hogar?adj_adgroup=QPR');
  await expect(page).toHaveURL(/\/intranet\/gestion-hogar$/);
  await shows('Gestiona tu hogar');
  const stored = await page.evaluate(() => ({ ...localStorage }));
  expect(JSON.parse(String(stored['selectedProduct']))).toMatchObject({ productName: 'Internet' });
  expect(stored).not.toHaveProperty('productWillChangeFromQPR');

  // the last of two links wins, although the first one still waits for its line
  await followLink(page, 'zelkoran://intranet/deeplink/qpr-recarga?adj_adgroup=QPR');
  await followLink(page, 'zelkoran://intranet/deeplink/qpr-verolispost?adj_adgroup=QPR');
  await expect(page).toHaveURL(/\/receipt\/detail$/);
});

for (const [from, link] of [
  ['the call service', 'intranet/deeplink/qpr-pagosmovilpost?adj_adgroup=QPR'],
  ['a text message', 'www.zelkoran.example/app-mi-zelkoran?route=pagosmovil'],
])
  test(`a link of ${from} leads to the bill of a suspended line`, async ({
    page,
    shows,
    signIn,
  }) => {
    await signIn('rita');
    await shows('¡Hola, Rita!');
    await followLink(page, `zelkoran://${link}`);
    await shows('Esta opción es para otro de tus servicios');
    await page.getByRole('button', { name: '915 151 515' }).click();
    await shows('Recibos a pagar');
    await expect(page.getByText('Total a pagar: S/ 39.90')).toBeVisible();
  });

test('a link of the call service to the home says so when only a mobile line shows', async ({
  page,
  shows,
  asks,
}) => {
  await page.addInitScript(startWith, sessionOf('carmen', undefined, true));
  await page.goto('/');
  await shows('¡Hola, Carmen!');
  await followLink(page, 'zelkoran://intranet/gestion-hogar?adj_adgroup=QPR');
  await asks('Esta opción no está disponible para tu servicio');
  await expect(page.getByText('ingresa por la opción “Todos mis productos”')).toBeVisible();
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await shows('¡Hola, Carmen!');
});

test('a link whose line has no cards does not replace the page that the customer goes to', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('carmen');
  await shows('¡Hola, Carmen!');
  await page.waitForLoadState('networkidle');
  await backEnd({ operation: 'widgets', status: 500, times: 1 });
  await followLink(page, 'zelkoran://intranet/deeplink/qpr-pagosmovilpost?adj_adgroup=QPR');
  await expect(page.getByText('No pudimos mostrar este servicio')).toBeVisible();
  await page.getByRole('tab', { name: 'Tienda' }).click();
  await shows('Tienda');
  await page.waitForTimeout(1500); // the store has loaded the line's cards by now
  await expect(page).toHaveURL('/intranet/store');
});
