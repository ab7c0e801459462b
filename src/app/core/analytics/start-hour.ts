import { AppEvent } from './analytics.service';

/** Event with the time at which a payment or a top-up begins. Five past nine is "9:5". */
export function startHour(dimension4: string): AppEvent['gtm'] {
  const now = new Date();
  const hour = `${now.getHours()}:${now.getMinutes()}`;
  return ['tiempo de carga', 'hora inicio', hour, { dimension4 }];
}
