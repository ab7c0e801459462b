import type { Page } from '@playwright/test';
import { bodiesOf, expect, followLink, open, pressBack, tap, test } from '../journey.ts';
import { enterFlow, pickBundle, doubleTap } from './steps.ts';

const row = (page: Page, line: string) =>
  page.locator('app-lma-affiliates').last().getByRole('listitem').filter({ hasText: line });

test('the holder withdraws a line, sends an invitation again and deletes another', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('ofelia');
  await pickBundle(page, shows);
  await enterFlow(page, shows);
  await tap(page, 'Tus afiliados e invitaciones');
  await shows('En Proceso');
  await expect(row(page, '951 000 033')).toContainText('Esta invitación se encuentra vencida');
  await expect(row(page, '951 000 033').getByRole('button')).toHaveCount(0);
  await expect(page.getByText('Tienes disponible 02 afiliado(s)')).toBeVisible();

  const withdrawn = bodiesOf(page, '/Disenroll');
  const resent = bodiesOf(page, '/Resend');
  await backEnd({ operation: 'affiliates/retrieve', times: 2, delay: 1500 });
  await tap(page, 'Opciones de 951 000 041');
  await tap(page, 'Desafiliar');
  await shows('¿Estás seguro que deseas desafiliar la línea 951 000 041 de RUBÉN TELLO BRAVO?');
  await expect(page.getByText('S/ 59.90', { exact: true })).toBeVisible();
  await expect(page.getByText('S/ 29.90').last()).toBeVisible();
  await doubleTap(page, 'Desafiliar');
  // the message shows for a moment, after the list has come
  await expect(page.getByText('Desafiliación exitosa.')).toBeInViewport({ ratio: 1 });
  await shows('En Proceso');
  await expect(page.getByText('No tienes ninguna línea afiliada.')).toBeVisible();
  await expect(page.getByText('Tienes disponible 03 afiliado(s)')).toBeVisible();
  expect(withdrawn).toEqual([{ phoneJx: '951000041', motivo: 'soli-appcon' }]);

  await tap(page, 'Opciones de 951 000 031');
  await tap(page, 'Reenviar SMS');
  await shows('¿Deseas reenviar tu invitación a la línea 951 000 031?');
  await tap(page, 'Sí');
  await expect(page.getByText('Tu invitación fue reenviada con éxito.')).toBeInViewport({
    ratio: 1,
  });
  expect(resent).toEqual([
    {
      phoneJx: '951000011',
      typeDocumentCli: 'DNI',
      numDocumentCli: '51000001',
      typeDocumentCliLma: 'DNI',
      numDocumentCliLma: '51000031',
      phoneInv: '951000031',
      nickName: 'Sonia',
    },
  ]);
  await shows('En Proceso');
  await tap(page, 'Opciones de 951 000 031');
  await expect(row(page, '951 000 031')).toContainText('Reenviar (23:59min)');

  await tap(page, 'Opciones de 951 000 032');
  await tap(page, 'Eliminar');
  await shows('¿Estás seguro que deseas eliminar la invitación de la línea 951 000 032?');
  await tap(page, 'No');
  await shows('En Proceso');
  await tap(page, 'Opciones de 951 000 032');
  await tap(page, 'Eliminar');
  // the message shows even when the list fails
  await backEnd({ operation: 'affiliates/retrieve', times: 1, status: 500 });
  await tap(page, 'Sí');
  await expect(page.getByText('Eliminamos la invitación.')).toBeVisible();
  await shows('Afiliados');
  await pressBack(page);
  await shows('PLAN CON DESCUENTO EXCLUSIVO');
  await tap(page, 'Tus afiliados e invitaciones');
  await shows('En Proceso');
  await expect(row(page, '951 000 032')).toHaveCount(0);
});

test('a holder who has reached the limit sees the lines, and each refusal has its own text', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('gonzalo');
  await shows(/^¡Hola/);
  await enterFlow(page, shows);
  await tap(page, 'Afilia una línea');
  await shows('Superaste la cantidad de invitaciones');
  await tap(page, 'Ver mis afiliados');
  await shows('En Proceso');
  await tap(page, 'Opciones de 951 000 061');
  await tap(page, 'Desafiliar');
  await shows(/^¿Estás seguro que deseas desafiliar la línea 951 000 061 de HÉCTOR PRADO\?$/);
  await expect(page.getByText('Superaste la cantidad de invitaciones')).toHaveCount(0);
  await backEnd({ operation: 'Disenroll', times: 1, status: 400, change: { code: 'ER999' } });
  await tap(page, 'Desafiliar');
  await shows('No hemos logrado procesar tu solicitud.');
  await tap(page, 'Volver a mi línea');
  await shows(/^¡Hola/);

  await enterFlow(page, shows);
  await tap(page, 'Tus afiliados e invitaciones');
  await shows('En Proceso');
  await tap(page, 'Opciones de 951 000 061');
  await tap(page, 'Desafiliar');
  await shows(/^¿Estás seguro/);
  await backEnd({ operation: 'Disenroll', times: 1, status: 400, change: { code: 'ER004' } });
  await tap(page, 'Desafiliar');
  await shows('Actualmente no podemos atender tu solicitud');
  await expect(page.getByText('Caso no aplica')).toBeVisible();
  await tap(page, 'Volver a mi línea');
  await shows(/^¡Hola/);

  await enterFlow(page, shows);
  const refusal = { operation: 'validateCustomer', times: 1, status: 400 };
  await backEnd({ ...refusal, change: { code: 'ER004' } });
  await tap(page, 'Afilia una línea');
  await shows('Actualmente no podemos afiliar esta línea');
  // another answer shows its own text on the same page
  await backEnd({ ...refusal, change: { code: 'ER005' } });
  await tap(page, 'Afiliar otra línea');
  await shows('Podrás enviar invitaciones a partir de tu próxima renovación de beneficios');
  await tap(page, 'Volver a mi línea');
  await shows(/^¡Hola/);

  await backEnd({ operation: 'validateCustomer', status: 400, change: { code: 'ER002' } });
  await tap(page, 'Líneas móviles adicionales');
  await shows('Podrás disfrutar de este beneficio');
  await expect(page.getByText('A partir de 48 horas')).toBeVisible();
  await pressBack(page);
  await shows(/^¡Hola/);
});

test("an address with the data of another customer shows none of that customer's lines", async ({
  page,
  shows,
  signIn,
}) => {
  const asked: string[] = [];
  page.on('request', (request) => asked.push(`${request.url()} ${request.postData() ?? ''}`));
  await signIn('gonzalo');
  await shows(/^¡Hola/);
  const query = (document: string, line: string) =>
    `?${new URLSearchParams({
      documentType: 'DNI',
      documentNumber: document,
      nameJX: 'Ofelia',
      lastNameJX: 'Tello',
      mobileLine: line,
      mobileLines: JSON.stringify([line]),
    }).toString()}`;
  for (const foreign of [query('51000001', '951000011'), query('51000002', '951000011')]) {
    await open(page, `/extranet/lma${foreign}`);
    await shows('PLAN CON DESCUENTO EXCLUSIVO'); // the customer's own plan, not the one in the address
  }
  expect(asked.filter((request) => /api\/v\d.*951000011/.test(request))).toEqual([]);

  // the form for trying the flow out does not open either
  await followLink(page, 'zelkoran://intranet/summary/lma/login');
  await shows('PLAN CON DESCUENTO EXCLUSIVO');
  await expect(page).toHaveURL('/extranet/lma');
  for (const part of ['success', 'empty', 'summary', 'terms', 'compare-benefits']) {
    await open(page, `/extranet/lma/${part}`);
    await expect(page).toHaveURL('/extranet/lma');
    await shows('PLAN CON DESCUENTO EXCLUSIVO');
  }
});

test('the customer can go on after a wrong reply', async ({ page, shows, signIn, backEnd }) => {
  await signIn('gonzalo');
  await shows(/^¡Hola/);
  const unpriced = { plan: 'Móvil Adicional 29.90', price: 'S/ 59.90' };
  for (const body of [null, [], {}, unpriced]) {
    await backEnd({ operation: 'getOffer', times: 1, body });
    await tap(page, 'Líneas móviles adicionales');
    await shows('No hemos logrado procesar tu solicitud.');
    await tap(page, 'Volver a mi línea');
    await shows(/^¡Hola/);
  }
  await enterFlow(page, shows);
  for (const body of [null, { status: 'OK', response: { afiliados: 'x' } }]) {
    await backEnd({ operation: 'affiliates/retrieve', times: 1, body });
    await tap(page, 'Tus afiliados e invitaciones');
    await shows('No hemos logrado procesar tu solicitud.');
    await tap(page, 'Volver a mi línea');
    await shows(/^¡Hola/);
    await enterFlow(page, shows);
  }
  await backEnd({ operation: 'affiliates/retrieve', times: 1, body: { status: 'OK' } });
  await tap(page, 'Tus afiliados e invitaciones');
  await shows('En Proceso');
  await expect(page.getByText('No tienes ninguna línea afiliada.')).toBeVisible();
});
