import { anyFailure } from '../any-failure.ts';

// only the first requests: the waits for the modem have their own journeys
anyFailure([
  ['victor', 'POST api-ne-customer-breakdowns', 'Gestión Hogar', 'Redes WIFI'],
  ['victor', 'serviceProblem', '/intranet/deeplink/asistencia', 'Autodiagnóstico de averías'],
]);
