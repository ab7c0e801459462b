import { expect, pressBack, sleep, test } from '../journey.ts';

const PUSH = { link: 'zelkoran://www.zelkoran.example/app-mi-zelkoran?route=descubre', uuid: '7' };

test('after a night the home shows what the customer has now', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('lucia');
  await shows('Mis consumos');
  await expect(page.getByText('18.5 GB')).toBeVisible();
  await backEnd({ operation: 'balances', body: {} });
  await sleep(page, 8);
  await expect(page.getByText('18.5 GB')).toHaveCount(0);
  await shows('Mis consumos');
});

test('the back key asks before it closes the app', async ({ page, phone, shows, signIn, asks }) => {
  await signIn('lucia');
  await shows('Mis consumos');
  await pressBack(page);
  await asks('Cerrar la aplicación');
  await page.getByRole('button', { name: 'SALIR' }).click();
  await expect.poll(() => phone.calls).toContain('App.exitApp');
});

test('a notice that starts the app opens its page', async ({ phone, shows, signIn }) => {
  await phone.tapPush(PUSH);
  await signIn('lucia');
  await shows('Descubre');
});
