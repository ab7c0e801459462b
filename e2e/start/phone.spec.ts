import { expect, pressBack, setNetwork, sleep, test } from '../journey.ts';

const LINK = 'zelkoran://www.zelkoran.example/app-mi-zelkoran?route=descubre';

test('after a night the home shows what the customer has now @iphone', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('lucia');
  await shows('Mis consumos');
  const left = page.getByText('18.5 GB');
  await expect(left).toBeVisible();
  await backEnd({ operation: 'balances', change: { balances: [] } });
  await sleep(page, 8);
  await shows('¡Hola, Lucía!');
  await expect(left).toHaveCount(0);
});

test('the app opens on a phone whose storage is full', async ({ page, shows, signIn }) => {
  await signIn('lucia');
  await shows('Mis consumos');
  await page.addInitScript(() => {
    Storage.prototype.setItem = () => {
      throw new DOMException('no room', 'QuotaExceededError');
    };
  });
  await page.goto('/');
  await shows('Mis consumos');
});

test('the app works when only the operator can be reached', async ({ phone, shows, signIn }) => {
  await phone.setNetwork('wifi', false);
  await signIn('lucia');
  await shows('Mis consumos');
});

test('without a network the app says so, and closes', async ({
  page,
  phone,
  shows,
  signIn,
  isIphone,
}) => {
  test.skip(isIphone, 'no app closes itself there');
  await setNetwork(page, false);
  await signIn('lucia');
  await shows('¡Oh no, parece qué no tienes conexión!');
  await page.getByRole('button', { name: 'Entiendo' }).click();
  await expect.poll(() => phone.calls).toContain('App.exitApp');
});

test('the back key asks before it closes the app', async ({ page, phone, shows, signIn, asks }) => {
  await signIn('lucia');
  await shows('Mis consumos');
  await pressBack(page);
  await asks('Cerrar la aplicación');
  await page.getByRole('button', { name: 'SALIR' }).click();
  await expect.poll(() => phone.calls).toContain('App.exitApp');
});

test('a link, and a tapped notice, start the app on their page @iphone', async ({
  page,
  phone,
  shows,
  signIn,
  requests,
}) => {
  await phone.follow(LINK);
  await signIn('lucia');
  await shows('Descubre');
  phone.endApp();
  await phone.tapPush({ link: 'zelkoran://intranet/store', uuid: '7' });
  await page.goto('/');
  await expect(page).toHaveURL('/intranet/store');
  expect(requests).toContain('PUT user');
});

test('a push message that comes while the app is open shows as a notice, and opens its page', async ({
  page,
  phone,
  shows,
  signIn,
  requests,
  recorded,
  isIphone,
}) => {
  test.skip(isIphone, 'the phone itself keeps them while the app is in front');
  phone.allowsNotices = true;
  await signIn('lucia');
  await shows('Mis consumos');
  await expect.poll(() => requests).toContain('POST user');
  await phone.push('Tu recibo', 'Vence mañana', { link: LINK });
  await expect.poll(() => phone.notices.map(({ title }) => title)).toEqual(['Tu recibo']);
  expect(phone.shown).toEqual([]); // the app has not opened the phone's settings for alarms
  await phone.tapNotice(phone.notices[0]);
  await shows('Descubre');
  await pressBack(page);
  await shows('Mis consumos');

  // as in a build without the operator's file for push messages, where registering would close the app
  await page.addInitScript(
    "globalThis.Capacitor?.PluginHeaders.push({ name: 'NoPush', methods: [] })",
  );
  phone.calls.length = 0;
  await page.goto('/');
  await shows('Mis consumos');
  await expect
    .poll(async () => JSON.stringify(await recorded()))
    .toContain('"Número de documento"'); // this event comes just before the app would register
  expect(phone.calls.filter((call) => call.startsWith('PushNotifications'))).toEqual([]);
});
