import { anyFailure } from '../any-failure.ts';

const toOffer = ['Activa Disney+ y Star+ aquí', 'términos y condiciones', 'Entendido'];
const toCode = [...toOffer, '¡Lo quiero!', 'Código de 4 dígitos=1234', 'Continuar'];

anyFailure([
  ['isidora', 'subscribeinfo', ...toOffer],
  ['isidora', 'POST api-ne-custom-tokenconvergent-oc/v1/token', ...toCode],
  ['isidora', 'validationtoken', ...toCode],
  ['isidora', '/subscribe/', ...toCode, 'Crear mi cuenta'],
  ['selene', 'getAddress', 'Mis bonos'],
  ['selene', 'offercatalogqost', 'Mis bonos'],
]);
