import { expect, open, test } from '../journey.ts';
import { DATES, follow } from './form-steps.ts';

test('each step of a suspension is reported, and the number of its days', async ({
  page,
  shows,
  signIn,
  recorded,
}) => {
  await signIn('lucia');
  await shows('¡Hola');
  await open(page, '/intranet/deeplink/asistencia-solicitudes');
  await follow(page, ['Suspender servicio temporalmente', DATES, 'términos y condiciones']);
  await shows('Suspender servicio');
  await follow(page, ['Volver', 'términos y condiciones']);
  await follow(page, ['Acepto', 'Continuar', '[x] Confirmo que deseo', 'Continuar']);
  await shows('Tu solicitud se envió con éxito');

  const told = (await recorded()).filter(({ to }) => to === 'ga');
  const events = told.filter(({ what }) => what === 'event').map((event) => event.with as string[]);
  const from = events.findIndex(([, , label]) => label === 'SUSP - Paso 1');
  expect(events.slice(from).map(([category, , label]) => `${category}: ${label}`)).toEqual([
    'pageview: SUSP - Paso 1',
    'suspension nuevo: t&c',
    'header: regresar',
    'suspension nuevo: t&c',
    'suspension nuevo: continuar',
    'pageview: SUSP - Paso 2',
    'suspension nuevo: checkbox 2',
    'suspension nuevo: finalizar',
    'pageview: SUSP - Paso 3',
  ]);
  const dimensions = told.filter(({ what }) => what === 'dimension').map((one) => one.with);
  const days = dimensions.filter((one) => (one as unknown[])[0] === 11);
  expect(days).toEqual(Array(4).fill([11, 15]));
});
