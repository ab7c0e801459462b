import { anyFailure } from '../any-failure.ts';

// what has begun takes the modem a minute: the waits have journeys of their own
anyFailure([
  ['victor', 'POST api-ne-customer-breakdowns', 'Gestión Hogar', 'Redes WIFI'],
  ['victor', 'serviceProblem', '/intranet/deeplink/asistencia', 'Autodiagnóstico de averías'],
]);
