import { AppEvent } from './analytics.service';

/** Event that says at which hour a payment or a top-up begins, as "9:5". */
export function startHour(dimension4: string): AppEvent['gtm'] {
  const now = new Date();
  const hour = `${now.getHours()}:${now.getMinutes()}`;
  return ['tiempo de carga', 'hora inicio', hour, { dimension4 }];
}
