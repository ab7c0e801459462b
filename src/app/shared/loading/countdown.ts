import { defer, interval, map, Observable, startWith, takeWhile } from 'rxjs';

/** Emits the seconds that are left, at once and then every second. Time also counts while the phone sleeps. */
export const countdown = (seconds: number): Observable<number> =>
  defer(() => {
    const end = Date.now() + seconds * 1000;
    return interval(1000).pipe(
      startWith(null),
      map(() => Math.max(0, Math.round((end - Date.now()) / 1000))),
      takeWhile((left) => left > 0, true),
    );
  });

const MINUTE = 60;
const two = (part: number) => String(part).padStart(2, '0');

/** "04:05"; whole hours are dropped. */
export const formatMinutesSeconds = (seconds: number) =>
  `${two(Math.floor(seconds / MINUTE) % MINUTE)}:${two(seconds % MINUTE)}`;
