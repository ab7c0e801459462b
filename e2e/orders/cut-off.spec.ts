import { follow } from '../any-failure.ts';
import { cutOff, expect, expire, open, pressBack, runAhead, test } from '../journey.ts';
import { ORDERS } from './all-orders.ts';

const SECONDS = [3, 28, 50];

ORDERS.forEach(({ order, customer, taps, send, operation, end, late = end }, index) => {
  const seconds = SECONDS[index % SECONDS.length];
  test(`${order}: the answer is lost and the network gone for ${seconds} seconds, and it is ordered once`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await page.clock.install();
    await signIn(customer);
    await shows(/¡Hola/);
    await follow(page, taps);
    const sent: string[] = [];
    page.on('request', (request) => request.url().endsWith(operation) && sent.push(operation));
    await backEnd({ operation, delay: 300, lost: true, times: 1 });
    const button = page.locator('.ion-page:not(.ion-page-hidden)').last();
    await button.getByRole('button', { name: send }).click();
    await expect.poll(() => sent).toHaveLength(1);
    await cutOff(page, seconds);
    await shows(late);
    expect(sent).toHaveLength(1);
  });
});

/** Operations in which the app looks for an order whose answer was lost. */
const LOOK_UPS: Readonly<Record<string, string>> = {
  'v1/events': 'restrictions',
  acceptCondition: 'affiliates/retrieve',
};

for (const { order, customer, taps, send, operation } of ORDERS.filter(
  ({ operation, end }) => operation in LOOK_UPS && end !== 'Compra exitosa', // streaming has its own page for this
))
  test(`${order}: when nobody knows whether it was taken, the customer is not asked to order again`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await page.clock.install();
    await signIn(customer);
    await shows(/¡Hola/);
    await follow(page, taps);
    await backEnd({ operation, lost: true });
    const lookUp = LOOK_UPS[operation];
    await backEnd({ operation: lookUp, status: 500 });
    const last = page.locator('.ion-page:not(.ion-page-hidden)').last();
    const looked = page.waitForResponse((reply) => reply.url().includes(lookUp));
    await last.getByRole('button', { name: send }).click();
    await looked;
    await page.clock.runFor(33_000);
    await shows('Tu pedido podría estar en proceso');
    await expect(page.getByText('Inténtalo nuevamente')).toHaveCount(0);
    await pressBack(page);
    await shows(/¡Hola/);
    await expect(page).toHaveURL('/intranet/summary');
  });

for (const { order, customer, taps, send, operation } of ORDERS.filter(({ order }) =>
  ['the suspension of a home', 'a plan for a home'].includes(order),
))
  test(`${order}: an order that arrives after the error was read is not sent twice`, async ({
    page,
    shows,
    signIn,
    backEnd,
    requests,
  }) => {
    await page.clock.install();
    await signIn(customer);
    await shows(/¡Hola/);
    await follow(page, taps);
    await backEnd({ operation, status: 504, times: 1 });
    const sent = page.waitForRequest((request) => request.url().endsWith(operation));
    const last = page.locator('.ion-page:not(.ion-page-hidden)').last();
    await last.getByRole('button', { name: send }).click();
    await runAhead(page, () => page.getByText(/nuevamente|volver a intentar/).isVisible());
    await open(page, '/intranet/summary');
    await shows(/¡Hola/);
    await follow(page, taps);
    await page.request.fetch(await sent); // only now the order reaches the operator
    await last.getByRole('button', { name: send }).click();
    await shows('en proceso');
    expect(requests.filter((request) => request === 'POST events')).toHaveLength(1);
  });

for (const { order, customer, taps, send, operation } of ORDERS.filter(
  ({ order }) => order === 'the cancellation of a home',
))
  test(`${order}: when the session cannot be renewed meanwhile, the customer is not asked to order again`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await page.clock.install();
    await signIn(customer);
    await shows(/¡Hola/);
    await follow(page, taps);
    await backEnd({ operation, delay: 1000, lost: true });
    await backEnd({ operation: 'refreshtoken', status: 500 });
    const sent = page.waitForRequest((request) => request.url().endsWith(operation));
    const renewed = page.waitForResponse(/refreshtoken/);
    const last = page.locator('.ion-page:not(.ion-page-hidden)').last();
    await last.getByRole('button', { name: send }).click();
    await sent;
    await expire(page, customer);
    await renewed;
    await page.clock.runFor(33_000);
    await shows(/podría estar/);
  });

for (const { order, customer, taps, send, operation } of ORDERS.filter(({ order }) =>
  ['the cancellation of a home', 'an additional line'].includes(order),
))
  test(`${order}: the button does not come back when the phone reloads the page meanwhile`, async ({
    page,
    shows,
    signIn,
    backEnd,
  }) => {
    await signIn(customer);
    await shows(/¡Hola/);
    await follow(page, taps);
    await backEnd({ operation, delay: 5000 });
    const sent = page.waitForRequest((request) => request.url().endsWith(operation));
    const last = page.locator('.ion-page:not(.ion-page-hidden)').last();
    await last.getByRole('button', { name: send }).click();
    await sent;
    await backEnd({ operation: 'refreshtoken', status: 503, times: 1 });
    await expire(page, customer);
    await page.reload();
    await shows('¡Oh no, algo sucedió!'); // the session could not be renewed at once
    await page.getByRole('button', { name: 'ENTENDIDO' }).click();
    await shows('Tu pedido podría estar en proceso');
    await page.getByRole('button', { name: 'ENTENDIDO' }).click();
    await shows(/¡Hola/);
  });

test('when the phone ends the app during a purchase, the next start says once that it may be under way, although it fails twice', async ({
  page,
  phone,
  shows,
  signIn,
  backEnd,
}) => {
  const { customer, taps, send, operation } = ORDERS.find(({ order }) => order === 'a package')!;
  await signIn(customer);
  await shows(/¡Hola/);
  await follow(page, taps);
  await backEnd({ operation, delay: 5000 });
  const sent = page.waitForRequest((request) => request.url().endsWith(operation));
  await page.getByRole('button', { name: send }).click();
  await sent;
  phone.endApp();
  await backEnd({ operation: 'settingsapp', status: 503, times: 3 }); // the start asks again at once
  await page.goto('/');
  for (let failure = 0; failure < 2; failure++) {
    await shows('¡Oh no, algo sucedió!');
    await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  }
  await shows('Tu pedido podría estar en proceso');
  await page.getByRole('button', { name: 'ENTENDIDO' }).click();
  await shows(/¡Hola/);
  await page.goto('/');
  await shows(/¡Hola/);
  await expect(page).toHaveURL('/intranet/summary');
});
