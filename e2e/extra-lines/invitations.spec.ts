import type { Page } from '@playwright/test';
import { bodiesOf, expect, tap, test } from '../journey.ts';
import { choose, enterFlow, pickBundle, doubleTap } from './steps.ts';

const fill = (page: Page, label: string, text: string) =>
  page.getByLabel(label, { exact: true }).last().pressSequentially(text);
const invite = (page: Page) => page.getByRole('button', { name: /^invitar línea$/i }).last();

test.beforeEach(async ({ page, shows, signIn }) => {
  await signIn('angeles');
  await pickBundle(page, shows);
  await enterFlow(page, shows);
  await tap(page, 'Afilia una línea');
  await shows('¿Qué líneas quieres afiliar?');
});

test("another holder's line gets its invitation, when its number is right", async ({
  page,
  shows,
  backEnd,
}) => {
  const sent = bodiesOf(page, '/validateLineInv');
  await choose(page, 'Línea de otro titular');
  await fill(page, 'Nombre', 'Sonia');
  await fill(page, 'Número celular de contacto', '951777101');
  await tap(page, 'Invitar Línea');
  const refused = page.getByText('El número de celular no es Zelkoran');
  await expect(refused).toBeVisible();
  await page.getByLabel('Número celular de contacto').focus();
  await expect(refused).toHaveCount(0);

  await page.getByLabel('Número celular de contacto').fill('951777201');
  await tap(page, 'Invitar Línea');
  await shows('Actualmente no podemos afiliar esta línea');
  await expect(page.getByText('Debido a evaluación crediticia.')).toBeVisible();
  await expect(page.getByText('Intenta con otra línea')).toBeVisible();
  await tap(page, 'Afiliar otra línea');
  await shows('¿Qué líneas quieres afiliar?');
  await expect(page.getByLabel('Nombre')).toHaveCount(0); // the form is empty again

  await choose(page, 'Línea de otro titular');
  await fill(page, 'Nombre', 'Sonia');
  await fill(page, 'Número celular de contacto', '951777333');
  sent.length = 0;
  await doubleTap(page, 'Invitar Línea');
  await shows('Invitación exitosa');
  await expect(
    page.getByText('La línea 951 777 333 recibirá la invitación por mensaje'),
  ).toBeVisible();
  expect(sent).toEqual([
    {
      documentType: 'DNI',
      documentNumber: '44444444',
      phoneJX: '944111222',
      phone: '951777333',
      nickname: 'Sonia',
    },
  ]);

  await tap(page, 'Afiliar otra línea');
  await shows('¿Qué líneas quieres afiliar?');
  await choose(page, 'Línea de otro titular');
  await fill(page, 'Nombre', 'Mauro');
  await fill(page, 'Número celular de contacto', '951777444');
  await backEnd({ operation: 'validateLineInv', late: 4000 });
  await tap(page, 'Invitar Línea');
  await shows('Afiliados');
  await expect(page.getByText('951 777 444')).toBeVisible();
  await expect(page.getByText('Vence en 48 horas')).toHaveCount(2);
});

test('who has invited a line does not read that the invitation has failed when the next page cannot be loaded', async ({
  page,
  shows,
  backEnd,
}) => {
  await choose(page, 'Línea de otro titular');
  await fill(page, 'Nombre', 'Sonia');
  await fill(page, 'Número celular de contacto', '951777333');
  await tap(page, 'Invitar Línea');
  await shows('Invitación exitosa');
  await backEnd({ operation: 'validateCustomer', lost: true, times: 1 });
  await tap(page, 'Afiliar otra línea');
  await shows('No hemos logrado procesar tu solicitud.');
});

test('a line of another operator needs the right check digit', async ({ page, shows }) => {
  const sent = bodiesOf(page, '/createInvPorta');
  await choose(page, 'Línea de otro operador');
  await fill(page, 'Nombre', 'Nilda');
  await fill(page, 'Nº de DNI', '87a65-4 321');
  await expect(page.getByLabel('Nº de DNI')).toHaveValue('87654321');
  await fill(page, 'Dígito verificador', '1');
  await fill(page, 'Número celular de contacto', 'x951777333');
  const wrong = page.getByText('Dígito incorrecto');
  await expect(wrong).toBeVisible();
  await expect(invite(page)).toBeDisabled();

  await choose(page, 'Nueva línea');
  await page.getByLabel('Otra persona').check();
  await expect(wrong).toHaveCount(0);
  await fill(page, 'Nº de DNI', '00000000');
  await fill(page, 'Dígito verificador', '6');
  await choose(page, 'Línea de otro operador');
  await expect(invite(page)).toBeDisabled();

  await page.setViewportSize({ width: 320, height: 568 });
  await tap(page, '¿Dónde está el dígito?');
  await expect(page.getByAltText(/El dígito verificador está/)).toBeInViewport({ ratio: 1 });
  await tap(page, 'Cerrar');
  await page.getByLabel('Dígito verificador').fill('0');
  await expect(wrong).toHaveCount(0);
  await tap(page, 'Invitar Línea');
  await shows('Invitación exitosa');
  await expect(
    page.getByText('La línea 951 777 333 recibirá una llamada para continuar con la afiliación'),
  ).toBeVisible();
  expect(sent).toEqual([
    {
      subscriberJX: expect.objectContaining({
        nameJX: 'María; Villanueva-Huamán de la Peña y Cárdenas,',
        phoneJx: '944111222',
      }) as unknown,
      subscriberInv: {
        nameInv: 'Nilda',
        documentType: 'DNI',
        documentNumber: '87654321',
        phone: '951777333',
      },
    },
  ]);
});

test('a new line is for the holder, or for somebody else', async ({ page, shows, backEnd }) => {
  const sent = bodiesOf(page, '/createInvAlta');
  await choose(page, 'Nueva línea');
  await expect(page.getByText('La nueva línea se abrirá con tu DNI 44444444')).toBeVisible();
  await fill(page, 'Celular de contacto', '951777333');
  await tap(page, 'INVITAR LÍNEA');
  await shows('Registro exitoso');
  await expect(page.getByText('María, en breve nos comunicaremos contigo.')).toBeVisible();

  await tap(page, 'Afiliar otra línea');
  await shows('¿Qué líneas quieres afiliar?');
  await choose(page, 'Nueva línea');
  await page.getByLabel('Otra persona').check();
  await fill(page, 'Nombre del invitado', 'Iván');
  await fill(page, 'Nº de DNI', '40000000');
  await fill(page, 'Dígito verificador', '5');
  await fill(page, 'Número celular de contacto', '951777334');
  await tap(page, 'INVITAR LÍNEA');
  await shows('Invitación exitosa');
  expect(sent).toMatchObject([
    { phone: '951777333', subscriberInv: { documentNumber: '44444444' } },
    { phone: '951777334', subscriberInv: { nameInv: 'Iván', documentNumber: '40000000' } },
  ]);

  await tap(page, 'Afiliar otra línea');
  await shows('¿Qué líneas quieres afiliar?');
  await choose(page, 'Nueva línea');
  await fill(page, 'Celular de contacto', '951777335');
  // after a reply without content the list shows the result
  await backEnd({ operation: 'createInvAlta', times: 1, body: null });
  await tap(page, 'INVITAR LÍNEA');
  await shows('En Proceso');
  await expect(page.getByText('No recibimos respuesta a tu solicitud.')).toBeVisible();
});
