import { jsPDF } from 'jspdf';
import { expect, open, pressBack, tap, test } from '../journey.ts';

const LINK = '/intranet/deeplink/contract-download';
const MENU = '/intranet/deeplink/asistencia-solicitudes';

test('a stored contract can be read and downloaded @iphone', async ({
  page,
  phone,
  shows,
  signIn,
  recorded,
  requests,
}) => {
  await signIn('eulalia');
  await shows('¡Hola, Eulalia!');
  await open(page, LINK);
  await shows('Visualizar y/o descarga');
  await expect(page.locator('app-contract-item b')).toHaveText([
    'Contrato de servicio postpago',
    'Contrato de financiamiento de equipo móvil',
    'Cartilla de información',
  ]);
  await tap(page, 'Ver Cartilla de información');
  await expect(page.locator('app-pdf-viewer')).toContainText('Cartilla de información');
  await expect(page.locator('app-pdf-viewer')).toContainText('951500001');
  const asked = requests.length;
  await tap(page, 'Descargar PDF');
  await expect.poll(() => phone.shown).toContain('contrato-servicio.pdf');
  expect(requests).toHaveLength(asked); // the file is on the phone already
  phone.files.has = () => false; // the phone has no app for the file, so the customer can share it
  await tap(page, 'Descargar PDF');
  await expect.poll(() => phone.shown.at(-1)).toMatch(/^share .*contrato-servicio\.pdf/);

  await tap(page, 'Volver');
  await shows('Visualizar y/o descarga');
  await page.getByRole('button', { name: 'Descargar Contrato de servicio postpago' }).dblclick();
  await expect
    .poll(async () => (await recorded()).filter(({ to }) => to === 'files').length)
    .toBe(2);
  expect(requests.filter((request) => request === 'POST searchDocuments')).toHaveLength(3);
});

test('a contract shows although the back end sends null for orders, owner and plan', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  const entry = { publicId: '954545454', name: null, relatedParty: null };
  const change = { piJsonResp: JSON.stringify([entry]) };
  await backEnd({ operation: 'productInventoryInfo', change });
  await signIn('norma');
  await shows('¡Hola, Norma!');
  await open(page, LINK);
  await shows('Visualizar y/o descarga');
  await tap(page, 'Ver Contrato de servicio');
  await expect(page.locator('app-pdf-viewer')).toContainText(/954\s545\s454/);
});

test('when a document does not load, the others can still be opened', async ({
  page,
  phone,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('eulalia');
  await shows('¡Hola, Eulalia!');
  await open(page, LINK);
  await shows('Visualizar y/o descarga');
  for (const failure of [{ status: 500 }, { body: null }, { body: [] }]) {
    await backEnd({ operation: 'searchDocuments', times: 1, ...failure });
    await tap(page, 'Ver Cartilla de información');
    await shows('¡Oh no, algo sucedió!');
    await expect(page.getByText('Tipo: PAG001')).toBeVisible();
    await pressBack(page);
    await shows('Visualizar y/o descarga');
  }
  // the file is no PDF
  await backEnd({
    operation: 'searchDocuments',
    times: 1,
    body: {
      SearchDocumentsResponseData: {
        documentList: { document: [{ documentID: '1', documentContent: 'aG9sYQ==' }] },
      },
    },
  });
  await tap(page, 'Ver Cartilla de información');
  await shows('¡Oh no, algo sucedió!');
  await pressBack(page);
  await tap(page, 'Descargar Cartilla de información');
  await expect.poll(() => phone.shown).toEqual(['contrato-servicio.pdf']);
  await backEnd({ operation: 'searchDocuments', times: 1, status: 500 });
  await tap(page, 'Descargar Cartilla de información');
  await shows('¡Oh no, algo sucedió!');
});

test('without a stored contract the app writes one itself', async ({
  page,
  phone,
  shows,
  signIn,
}) => {
  await signIn('saturnino');
  await shows('¡Hola, Saturnino!');
  await open(page, LINK);
  await shows('Visualizar y/o descarga');
  await expect(page.locator('app-contract-item')).toHaveCount(1);
  await tap(page, 'Ver Contrato de servicio');
  const contract = page.locator('app-pdf-viewer');
  const texts = ['Saturnino Cáceres Lazo', 'DNI N°: 51500002', 'Peru', 'Repetidor Ultra Wifi'];
  for (const text of [...texts, 'dos pisos o más', 'Bloque de canales HD'])
    await expect(contract).toContainText(text);
  await pressBack(page);
  await tap(page, 'Descargar Contrato de servicio');
  await expect.poll(() => phone.shown).toContain('contrato-servicio.pdf');
});

test('the holder of a bundle picks the line whose contract is wanted', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('maruja');
  await shows('¡Hola, Maruja!');
  await open(page, MENU);
  await tap(page, 'Descargar mis contratos');
  await shows('Selecciona el servicio para descargar tu contrato');
  await expect(page.getByRole('button', { name: 'Continuar' })).toBeDisabled();
  await tap(page, /951 500 004/);
  await tap(page, 'Continuar');
  await shows('Visualizar y/o descarga');
  await expect(page.getByText('Contrato de línea adicional')).toBeVisible();

  // the arrow ends the search, and no page opens later
  await pressBack(page);
  await shows('Selecciona el servicio para descargar tu contrato');
  await backEnd({ operation: 'restrictions', delay: 1500, times: 1 });
  await tap(page, 'Continuar');
  await expect(page.locator('app-external-spinner')).toBeVisible();
  await tap(page, 'Volver');
  await shows('¿Qué deseas hacer con tu servicio?');
  await page.waitForTimeout(3000);
  await expect(page).toHaveURL(/assistance-request-options$/);

  await tap(page, 'Descargar mis contratos');
  await shows('Selecciona el servicio para descargar tu contrato');
});

test('the app says that a copy was requested already, or that the check has failed', async ({
  page,
  shows,
  signIn,
  backEnd,
}) => {
  await signIn('eulalia');
  await shows('¡Hola, Eulalia!');
  await backEnd({
    operation: 'restrictions',
    change: { orders: [{ type: 99, uniqueCode: 'COP-1' }, { type: 99 }] },
    times: 1,
  });
  await open(page, LINK);
  await shows('Tienes una solicitud de copia de contrato en proceso');
  await expect(page.getByText('COP-1')).toBeVisible();
  await tap(page, 'VOLVER A MI LÍNEA');
  await shows('¿Qué deseas hacer con tu servicio?');

  for (const failure of [{ body: null }, { status: 500 }]) {
    await backEnd({ operation: 'restrictions', times: 1, ...failure });
    await tap(page, 'Descargar mis contratos');
    await shows('¡Oh no, algo sucedió!');
    await pressBack(page);
    await shows('¿Qué deseas hacer con tu servicio?');
  }
  // the address of a contract leads to the search when there was none
  await open(page, '/extranet/download-of-contracts/view-contract');
  await shows('Visualizar y/o descarga');
});

for (const uniqueCode of ['COP-2', null])
  test(`a copy by e-mail is requested once, and confirmed with ${uniqueCode ? 'its' : 'no'} code`, async ({
    page,
    shows,
    signIn,
    backEnd,
    requests,
  }) => {
    await signIn('eulalia');
    await shows('¡Hola, Eulalia!');
    await backEnd({ operation: 'savetransaction', change: { uniqueCode } });
    await open(page, '/extranet/download-of-contracts/order-taking');
    await page.getByLabel('Correo electrónico').fill('eulalia@example.com');
    await page.getByRole('button', { name: 'Continuar' }).dblclick();
    await shows('Tu solicitud se envió con éxito');
    await expect(page.getByText('Móvil 951 500 001')).toBeVisible();
    await expect(page.getByText('Tu código de atención')).toHaveCount(uniqueCode ? 1 : 0);
    if (uniqueCode) await expect(page.getByText(uniqueCode)).toBeVisible();
    expect(requests.filter((request) => request === 'POST savetransaction')).toHaveLength(1);
    await open(page, LINK);
    await shows('Tienes una solicitud de copia de contrato en proceso');
  });

test('a long document draws only pages in view', async ({ page, shows, signIn, backEnd }) => {
  const pdf = new jsPDF();
  for (let number = 1; number <= 40; number++) {
    if (number > 1) pdf.addPage();
    pdf.text(`Hoja ${number}.`, 20, 20);
  }
  const documentContent = pdf.output('datauristring').split(',')[1];
  const SearchDocumentsResponseData = {
    documentList: { document: [{ documentID: '1', documentContent }] },
  };
  await signIn('eulalia');
  await shows('¡Hola, Eulalia!');
  await open(page, LINK);
  await shows('Visualizar y/o descarga');
  await backEnd({ operation: 'searchDocuments', times: 1, body: { SearchDocumentsResponseData } });
  await tap(page, 'Ver Cartilla de información');
  const sheets = page.locator('app-pdf-viewer section');
  await expect(sheets).toHaveCount(40);
  // while a page is drawn again, it is missing for a moment
  const width = async () => (await sheets.first().boundingBox())?.width ?? 0;
  const before = await width();
  await tap(page, 'Ampliar el texto');
  await expect.poll(width).toBeGreaterThan(1.5 * before);
  for (const number of [40, 20, 1]) {
    // after enlarging, the pages are drawn again
    await expect(() => sheets.nth(number - 1).scrollIntoViewIfNeeded()).toPass();
    await expect(sheets.nth(number - 1)).toContainText(`Hoja ${number}.`);
    await expect.poll(() => page.locator('app-pdf-viewer canvas').count()).toBeLessThan(6);
  }
});
