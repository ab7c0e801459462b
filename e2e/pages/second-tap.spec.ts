import { expect, open, tapTwice, test } from '../journey.ts';

const OK = 'OK ENTENDIDO';

test('a second quick tap hits neither the page below a sheet nor the footer that comes back', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('lucia');
  await shows('¡Hola, Lucía!');
  await page.getByRole('tab', { name: 'Soporte' }).click();
  await page.getByRole('button', { name: 'Autodiagnóstico de averías' }).click();
  await tapTwice(page, page.getByRole('button', { name: OK }));
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page).toHaveURL(/assistance-select$/);

  await open(page, '/intranet/error-page/general');
  await shows('¡Oh no, algo sucedió!');
  await tapTwice(page, page.getByRole('button', { name: 'Volver al inicio' }));
  await shows('¡Hola, Lucía!');
});
