import { anyFailure } from '../any-failure.ts';

const toOrder = ['Bloques de canales', 'Lo quiero: Bloque Cine', 'Contratar'];

anyFailure([
  ['rita', 'uniquecode', ...toOrder],
  ['rita', 'productInventoryInfo', ...toOrder],
  ['rita', 'v1/events', ...toOrder],
]);
