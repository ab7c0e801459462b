import { requestTerms } from './terms-pages';

it.each([
  ['suspension', 2, 'Suspensión', '/suspension/'],
  ['suspension2', 9, 'Suspender servicio', '/suspension/postpago/'],
  ['suspension2', 12, 'Suspender servicio', '/suspension/postpago/'],
  ['suspension2', 8, 'Suspender servicio', '/suspension/hogar-sin-internet/'],
  ['cancellation2', 10, 'Términos y condiciones', '/baja/prepago/'],
  ['cancellation2', 13, 'Términos y condiciones', '/baja/hogar-sin-internet-y-postpago/'],
  ['migration2', 11, 'Términos y condiciones', '/migracion-de-plan/prepago/'],
  ['robbery_suspensions', 9, 'Suspensiones y bloqueos', '/historico_suspension_x_robo/'],
  ['termycond-sva-alta', 9, 'Términos y condiciones', '/sva/termcond_alta.html'],
  ['../elsewhere', 9, 'Términos y condiciones', '/baja/hogar-sin-internet-y-postpago/'],
])('the terms of %s for a product of kind %i', (type, productID, title, end) => {
  const terms = requestTerms(type, { productID });
  expect(terms.title).toBe(title);
  expect(terms.address.endsWith(end)).toBe(true);
});
