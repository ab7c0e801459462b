import {
  connect,
  defer,
  delay,
  EMPTY,
  filter,
  first,
  ignoreElements,
  interval,
  map,
  merge,
  Observable,
  of,
  switchMap,
  take,
  tap,
  timeout,
  timer,
} from 'rxjs';
import { EmbeddedBrowser, WindowEvent } from '../../platform/operator-plugins';
import { LARGE_FIGURES, MARK_FIGURES, REMOVE_BLOCKS } from './speed-test-page';

/** How a test ends: the customer has closed the site, or it cannot be loaded. */
export type SpeedTestEnd = 'closed' | 'failed';

const TICK = 1000;
/** Milliseconds after which the advertising is removed, even if the site is still loading. */
const LOADING = 8000;
/** Milliseconds that the customer waits for the site. */
const PATIENCE = 30_000;

async function clean(): Promise<boolean> {
  const { value } = await EmbeddedBrowser.run({ code: REMOVE_BLOCKS });
  return value === true;
}

async function enlarge(): Promise<void> {
  await EmbeddedBrowser.run({ code: MARK_FIGURES }).catch(() => undefined);
  await EmbeddedBrowser.insertStyles({ css: LARGE_FIGURES });
}

/**
 * Loads the speed-test site in a hidden window, which `open` opens, and removes the advertising. The window shows once
 * the customer has asked for the test, and closes when the subscription ends.
 */
export function speedTestRun(
  open: Observable<WindowEvent>,
  asked: Observable<unknown>,
  { loadsAhead }: { loadsAhead: boolean },
): Observable<SpeedTestEnd> {
  return defer(() => {
    let isClean = false;
    const remove = () =>
      void clean().then(
        (found) => (isClean ||= found),
        () => undefined, // the next tick tries again
      );
    const site = open.pipe(
      connect((events) => {
        const loaded = (type: WindowEvent['type']) => events.pipe(filter((e) => e.type === type));
        return merge(
          merge(loaded('loadStop'), loaded('loadStart').pipe(delay(LOADING))).pipe(
            take(1),
            tap(remove),
            ignoreElements(),
          ),
          loaded('loadError').pipe(map((): SpeedTestEnd => 'failed')),
          loaded('exit').pipe(map((): SpeedTestEnd => 'closed')),
        );
      }),
    );
    const shown = interval(TICK).pipe(
      tap(() => isClean || remove()),
      first(() => isClean),
      tap(() => {
        void enlarge().catch(() => undefined);
        void EmbeddedBrowser.show();
      }),
      timeout({ first: PATIENCE, with: () => of('failed' as const) }),
      filter((outcome) => outcome === 'failed'),
    );
    const measured = asked.pipe(
      take(1),
      switchMap(() => merge(loadsAhead ? EMPTY : timer(TICK).pipe(switchMap(() => site)), shown)),
    );
    return merge(loadsAhead ? site : EMPTY, measured).pipe(take(1));
  });
}
