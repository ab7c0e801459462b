import { anyFailure } from '../any-failure.ts';

const toOffer = ['Comprar streaming', 'Ver detalle: Zelkoran TV App Plus'];
const toPurchase = [...toOffer, 'Comprar S/14.95 x3 meses'];
const toAccount = [...toOffer, 'Continuar'];
const toCode = [...toAccount, 'Correo electrónico=nadie@outlook.com', 'Continuar'];
const toRegistration = [
  ...toAccount,
  'Correo electrónico=jacinto.zelkoran@gmail.com',
  'Continuar',
  'Contraseña=Zelkoran#1',
  'Confirma contraseña=Zelkoran#1',
  'Continuar',
];

anyFailure([
  ['selene', 'v1/restrictions', ...toOffer],
  ['selene', 'v3/sales', ...toOffer],
  ['selene', 'getAddress', ...toOffer],
  ['selene', '/score', ...toOffer],
  ['selene', 'serviceAvailability', ...toOffer],
  ['selene', 'offercatalogqost', ...toOffer],
  ['selene', 'v2/accounts', ...toPurchase, 'Ir a registro'],
  ['selene', 'uniquecode', ...toPurchase],
  ['selene', 'productInventoryInfo', ...toPurchase],
  ['selene', 'v1/events', ...toPurchase],
  ['selene', 'notificationParameters', ...toPurchase],
  ['jacinto', 'v2/accounts', ...toRegistration],
  ['jacinto', 'POST api-ne-custom-tokenconvergent-oc/v1/token', ...toCode],
  ['jacinto', 'v2/users', ...toRegistration],
  ['jacinto', 'v2/services', ...toRegistration],
]);
