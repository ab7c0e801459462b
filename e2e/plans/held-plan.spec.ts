import { expect, open, test } from '../journey.ts';

test('a bundle lists what its home and each of its lines include', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('angeles');
  await shows('Accesos directos');
  await page.getByRole('button', { expanded: false, name: 'Postpago' }).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Zelkoran Total' }).click();
  await shows('Mis consumos móviles');
  await open(page, '/intranet/summary/jx-detail/trio/0');
  await shows('Mi plan Trio Zelkoran');
  await page.getByRole('button', { name: 'Ver detalle de mi plan hogar' }).click();
  await expect(page).toHaveURL('/intranet/details-plan');
  const lists = page.locator('app-held-plan').getByRole('list');
  await expect(lists).toHaveCount(3);
  await expect(lists.first().getByRole('listitem')).toHaveText([
    /Datos 400 Mbps\s*Fibra Óptica/,
    /Zelkoran TV/,
    /Llamadas ilimitadas/,
  ]);
  await expect(lists.last().getByRole('listitem')).toHaveText([
    /Datos 40GB/,
    /Llamadas Ilimitadas/,
    /Mensajes de texto\s*500 SMS/,
    /Hasta 6 GB/,
    /Hasta 8 GB/,
    /Apps ilimitadas/,
  ]);
  await expect(lists.last().getByRole('listitem').last().locator('img')).toHaveCount(2);
});

test('a bundle without a telephone is named after its services, and lists them', async ({
  page,
  shows,
  signIn,
}) => {
  await signIn('gumersinda');
  await shows('Accesos directos');
  await expect(page.getByText('Zelkoran Total Ziz Idadavad + TV')).toBeVisible();
  const card = page.locator('app-plan').getByRole('listitem');
  await expect(card).toHaveText([/Internet\s*200 Mbs/, /TV\s*1 Deco/]);
  await open(page, '/intranet/details-plan');
  await shows('Mi Plan Dúo');
  await expect(page.locator('app-held-plan').getByRole('list').first()).toHaveText(
    /Datos 200 Mbps.*Zelkoran TV/s,
  );
});
