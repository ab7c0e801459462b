import { Scope } from './request-records.service';

/** What goes with a cancellation, as analytics call it. */
export const tipoBaja = (scope: Scope) =>
  scope === 'partial' ? 'solo internet' : 'todo mi servicio';
export const scopeDimension = (scope: Scope) => ({
  dimension11: scope === 'partial' ? 'Solo mi servicio internet' : 'Todo mi servicio hogar',
});
