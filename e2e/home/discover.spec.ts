import { expect, tapBack, test } from '../journey.ts';

const FILE = '**/discover/discover-product-9.json';
const banner = (title: string, fields = {}) => ({
  bannerType: 0,
  imageUrl: 'assets/icon/svg/banner/banner_jx.svg',
  title,
  link: 'https://elsewhere.example/',
  typeLink: 'WEB',
  ...fields,
});

test('offers open their page in the app or outside, and are not loaded again on return', async ({
  page,
  shows,
  signIn,
  recorded,
}) => {
  let asked = 0;
  await page.route(FILE, (route) => {
    asked++;
    return route.fulfill({
      json: [
        banner('<b>Más</b> gigas', { description: 'Solo <i>este mes</i>' }),
        banner('Tu club', {
          bannerType: 1,
          typeLink: 'DEEPLINK',
          link: 'zelkoran://www.zelkoran.example/app-mi-zelkoran?route=zelkoran-club',
        }),
        banner('De otro tipo', { bannerType: '0' }),
      ],
    });
  });
  await page.context().route('https://elsewhere.example/', (route) => route.fulfill());
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.getByRole('button', { name: 'Duplica tus gigas' }).click(); // slide of the home that leads to the page
  await shows('Descubre');
  await expect(page.getByText('De otro tipo')).toHaveCount(0);
  await page.getByRole('button', { name: 'Más gigas Solo este mes' }).click();
  const left = (await recorded()).filter(({ what }) => what === 'outside');
  expect(left.map((link) => link.with)).toEqual(['https://elsewhere.example/']);
  await page.getByRole('button', { name: 'Tu club' }).click();
  await expect(page).toHaveURL('/intranet/zelkoran-club');
  await page.goBack();
  await shows('Descubre');
  expect(asked).toBe(1);
});

test('without offers the page stays usable', async ({ page, shows, signIn }) => {
  await page.route(FILE, (route) => route.fulfill({ status: 500 }));
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.getByRole('button', { name: 'Duplica tus gigas' }).click();
  await shows('Descubre');
  await tapBack(page);
  await expect(page).toHaveURL('/intranet/zelkoran-club');
});
