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

test('a page still scrolls when the customer swipes right after a tap', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('dalia');
  await shows('¡Hola, Dalia!');
  const line = page.getByRole('button', { name: /942 000 011 ?Ver consumos/ });
  await line.evaluate((button) => button.scrollIntoView({ block: 'center' }));
  await line.click({ trial: true }); // waits until the page accepts taps
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...at: number[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: at.map((y) => ({ x: 60, y })) });
  const places: number[] = [];
  await line.tap();
  for (let swipe = 0; swipe < 3; swipe++) {
    await touch('touchStart', 640);
    for (let y = 610; y >= 520; y -= 30) await touch('touchMove', y);
    await touch('touchEnd');
    places.push((await line.boundingBox())!.y);
  }
  for (const [swipe, place] of places.slice(1).entries()) expect(place).toBeLessThan(places[swipe]);
});
