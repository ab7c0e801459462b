import { anyFailure } from '../any-failure.ts';

const toFlow = ['Líneas móviles adicionales'];
const toLines = [...toFlow, 'Tus afiliados e invitaciones'];

anyFailure([
  ['gonzalo', 'validateCustomer', ...toFlow],
  ['gonzalo', 'getOffer', ...toFlow],
  ['gonzalo', 'affiliates/retrieve', ...toLines],
  ['gonzalo', 'Disenroll', ...toLines, 'Opciones de', 'Desafiliar', 'Desafiliar'],
]);
