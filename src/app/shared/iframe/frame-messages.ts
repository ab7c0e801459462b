import { filter, fromEvent, map, Observable } from 'rxjs';
import { isOperators } from './operator-pages';

/**
 * What the page in a frame, or a frame inside it, posts to the app. No other window is heard, and none that
 * has gone on to somebody else's page.
 */
export function frameMessages(frame: () => Window | null): Observable<unknown> {
  return fromEvent<MessageEvent<unknown>>(window, 'message').pipe(
    filter(
      ({ source, origin }) => isOperators(origin) && isWithin(source as Window | null, frame()),
    ),
    map(({ data }) => data),
  );
}

/** Walks up the windows: that works across origins. The top one is its own parent. */
function isWithin(source: Window | null, frame: Window | null): boolean {
  if (!source || !frame) return false;
  return source === frame || (source.parent !== source && isWithin(source.parent, frame));
}
