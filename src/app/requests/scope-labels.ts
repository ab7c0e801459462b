import { Scope } from './request-records.service';

/** Name of what goes with a cancellation, in analytics. */
export const tipoBaja = (scope: Scope) =>
  scope === 'partial' ? 'solo internet' : 'todo mi servicio';
export const scopeDimension = (scope: Scope) => ({
  dimension11: scope === 'partial' ? 'Solo mi servicio internet' : 'Todo mi servicio hogar',
});
