import type { Page } from '@playwright/test';
import { bodiesOf, expect, pressBack, tap, test } from '../journey.ts';
import { choose, enterFlow, pickBundle, doubleTap } from './steps.ts';

const email = (page: Page) => page.getByLabel('Correo electrónico').last();
const terms = (page: Page) => page.getByRole('checkbox', { name: 'Acepto los' }).last();
const order = (page: Page) => page.getByRole('button', { name: 'Cambiar plan' }).last();

type Shows = (heading: string | RegExp) => Promise<void>;

async function toSummary(page: Page, shows: Shows, line: string): Promise<void> {
  await tap(page, 'Afilia una línea');
  await shows('¿Qué líneas quieres afiliar?');
  await choose(page, 'Tus líneas postpago');
  await tap(page, `Afiliar ${line}`);
  await shows('Compara los beneficios');
  await tap(page, 'Continuar');
  await shows('Cambio de plan');
}

test('an own line joins once, after its own terms were accepted', async ({
  page,
  shows,
  signIn,
  recorded,
}) => {
  const sent = bodiesOf(page, '/acceptCondition');
  await signIn('ofelia');
  await pickBundle(page, shows);
  await enterFlow(page, shows);
  await toSummary(page, shows, '951 000 022');
  await expect(page.getByText(/Se activará el \d\d de [a-z]+/)).toBeVisible();
  await expect(page.getByText('Penalidad de equipo')).toBeVisible();
  await expect(page.getByText('S/ 350.00')).toBeVisible();
  await expect(page.getByText('S/ 29.90').last()).toBeVisible(); // the price with the discount
  await expect(terms(page)).not.toBeChecked();

  await email(page).fill('Ofelia@example.com');
  await expect(page.getByText('Ingresa un correo valido')).toBeVisible();
  await email(page).fill('ofelia@example.com');
  await expect(order(page)).toBeDisabled();
  await tap(page, /^términos y condiciones/);
  await shows('Términos y condiciones');
  await tap(page, 'Volver'); // reading the terms does not accept them
  await shows('Cambio de plan');
  await expect(terms(page)).not.toBeChecked();
  await tap(page, /^términos y condiciones/);
  await shows('Términos y condiciones');
  await tap(page, 'Aceptar');
  await shows('Cambio de plan');
  await expect(terms(page)).toBeChecked();
  await expect(email(page)).toHaveValue('ofelia@example.com');
  const seen = (await recorded()).filter(
    ({ with: told }) => String(told) === 'pageview,view,LMA - Paso 5 Resumen',
  );
  expect(seen).toHaveLength(1);
  await doubleTap(page, 'Cambiar plan');
  await shows('Afiliación exitosa');
  await expect(page.getByText(/Tu nuevo plan se activará el \d\d de [a-z]+/)).toBeVisible();
  expect(sent).toHaveLength(1);
  // the order repeats the back end's data about line and holder unchanged
  expect(sent[0]).toMatchObject({
    phone: '951000022',
    email: 'ofelia@example.com',
    ciclyBilling: expect.stringMatching(/^\d\d$/),
    customer: { segment: null },
  });

  await tap(page, 'Afiliar otra línea');
  await shows('¿Qué líneas quieres afiliar?');
  await choose(page, 'Tus líneas postpago');
  await expect(page.getByRole('button', { name: 'Afiliar 951 000 021' })).toBeVisible();
  await expect(page.getByText('951 000 022')).toHaveCount(0);
  await tap(page, 'Afiliar 951 000 021');
  await tap(page, 'Continuar');
  await shows('Cambio de plan');
  await expect(terms(page)).not.toBeChecked();
  await expect(page.getByText('Penalidad de equipo')).toHaveCount(0);
  await pressBack(page);
  await shows('Compara los beneficios');
  await pressBack(page);
  await shows('PLAN CON DESCUENTO EXCLUSIVO');
  await pressBack(page);
  await shows('Mis consumos móviles');
});

test('a line that cannot join is told why', async ({ page, shows, signIn, backEnd }) => {
  await signIn('ofelia');
  await pickBundle(page, shows);
  await enterFlow(page, shows);
  await tap(page, 'Afilia una línea');
  await choose(page, 'Tus líneas postpago');
  await backEnd({
    operation: 'validateLine',
    times: 1,
    status: 400,
    change: { code: 'ER005' },
  });
  await tap(page, 'Afiliar 951 000 021');
  await shows('Actualmente no podemos afiliar esta línea');
  await expect(page.getByText('La línea tiene una deuda pendiente')).toBeVisible();
  await tap(page, 'Afiliar otra línea');
  await shows('¿Qué líneas quieres afiliar?');

  // nothing can be ordered when the plan lacks its name or price, or after an unknown answer
  for (const [operation, body] of [
    ['validateLine', { status: 'Quizás' }],
    ['validateLine', { status: 'OK' }],
    ['validateLine', { status: 'OK', response: { detailPlan: { plan: 'Ilimitado 55.90' } } }],
    ['getOffer', { priceOffer: 'S/ 29.90', price: 'S/ 59.90' }],
  ] as const) {
    await choose(page, 'Tus líneas postpago');
    await backEnd({ operation, times: 1, body });
    await tap(page, 'Afiliar 951 000 021');
    await shows('No hemos logrado procesar tu afiliación.');
    await tap(page, 'Volver a mi línea');
    await shows('Mis consumos móviles');
    await enterFlow(page, shows);
    await tap(page, 'Afilia una línea');
  }
});

test('each answer to an order has its own page, and an order without an answer leads to the list of lines', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const sent = bodiesOf(page, '/acceptCondition');
  await signIn('ofelia');
  await pickBundle(page, shows);
  const confirm = async (line: string) => {
    await enterFlow(page, shows);
    await toSummary(page, shows, line);
    await email(page).fill('ofelia@example.com');
    await terms(page).check();
    await tap(page, 'Cambiar plan');
  };
  await backEnd({ operation: 'acceptCondition', times: 1, status: 500 });
  await confirm('951 000 021');
  await shows('No hemos logrado procesar tu afiliación.');
  await tap(page, 'Volver a mi línea');
  await shows('Mis consumos móviles');

  const tooNew = { status: 200, change: { status: 'ER018' } }; // refused, and nothing done
  await backEnd({ operation: 'acceptCondition', times: 1, ...tooNew });
  await confirm('951 000 022');
  await expect(page.getByText('aún no cumple')).toBeVisible(); // for the line of a guest the text is another one
  await tap(page, 'Volver a mi línea');
  await shows('Mis consumos móviles');

  await backEnd({ operation: 'acceptCondition', times: 1, change: { status: 'Error1020' } });
  await confirm('951 000 022');
  await shows('Actualmente no podemos afiliar esta línea');
  await expect(page.getByText('Tiene un pedido en proceso')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Afiliar otra línea' })).toHaveCount(0);
  await tap(page, 'Volver a mi línea');
  await shows('Mis consumos móviles');

  await backEnd({ operation: 'acceptCondition', late: 4000 });
  await confirm('951 000 021');
  await shows('En Proceso');
  await expect(page.getByText('No recibimos respuesta a tu solicitud.')).toBeVisible();
  await expect(page.locator('app-lma-affiliates').getByText('951 000 021')).toBeVisible();
  expect(sent).toHaveLength(4);
});

test('a holder without a line of their own can choose another way', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('ofelia');
  await pickBundle(page, shows);
  await enterFlow(page, shows);
  await tap(page, 'Afilia una línea');
  for (const body of [null, {}, { productList: [], customer: {} }]) {
    await backEnd({ operation: 'retriveLines', times: 1, body });
    await choose(page, 'Tus líneas postpago');
    await expect(
      page.getByText('No tienes una línea postpago disponible para afiliar.'),
    ).toBeVisible();
  }
  await backEnd({ operation: 'retriveLines', times: 1, body: ['x'] });
  await choose(page, 'Tus líneas postpago');
  await shows('No hemos logrado procesar tu afiliación.');
});
