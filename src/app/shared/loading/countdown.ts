import { interval, map, Observable, startWith, takeWhile } from 'rxjs';

/**
 * The seconds that are left: now, and every second until none is. Ticks are counted, so an app in the
 * background only waits longer.
 */
export const countdown = (seconds: number): Observable<number> =>
  interval(1000).pipe(
    map((tick) => Math.max(0, seconds - tick - 1)),
    startWith(Math.max(0, seconds)),
    takeWhile((left) => left > 0, true),
  );

const MINUTE = 60;
const two = (part: number) => String(part).padStart(2, '0');

/** "04:05"; whole hours are dropped. */
export const formatMinutesSeconds = (seconds: number) =>
  `${two(Math.floor(seconds / MINUTE) % MINUTE)}:${two(seconds % MINUTE)}`;
