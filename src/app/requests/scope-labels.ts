import { Scope } from './request-records.service';

/** Scope of a cancellation, in the words of analytics. */
export const tipoBaja = (scope: Scope) =>
  scope === 'partial' ? 'solo internet' : 'todo mi servicio';
export const scopeDimension = (scope: Scope) => ({
  dimension11: scope === 'partial' ? 'Solo mi servicio internet' : 'Todo mi servicio hogar',
});
