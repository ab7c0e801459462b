import { anyFailure, TICK } from '../any-failure.ts';

const toOrder = ['¡Lo quiero!', 'Número celular=945000001', TICK];
const faster = ['Mejorar mi velocidad de internet', ...toOrder, 'Contratar'];
const toVisit = [
  'Mejora a fibra sin costo',
  'Confirmar dirección',
  ...toOrder,
  'Agendar instalación',
];

anyFailure([
  ['consuelo', 'geographicAddressValidation', ...faster],
  ['consuelo', 'productInventoryInfo', ...faster],
  ['consuelo', 'v1/events', ...faster],
  ['andres', 'timeSlots', ...toVisit],
  ['andres', 'createWO', ...toVisit, 'Quiero solicitar otra fecha', 'Confirmar'],
]);
