import { ElementRef } from '@angular/core';
import { filter, fromEvent, map, Observable } from 'rxjs';
import { isOperators } from './operator-pages';

/**
 * What the page in a frame, or a frame inside it, posts to the app. No other window is heard, and none that
 * has gone on to somebody else's page: the operator's count, and the site that the frame was opened with.
 */
export function frameMessages(
  frame: () => ElementRef<HTMLIFrameElement> | undefined,
): Observable<unknown> {
  return fromEvent<MessageEvent<unknown>>(window, 'message').pipe(
    filter(({ source, origin }) => {
      const element = frame()?.nativeElement;
      return (
        !!element &&
        isWithin(source as Window | null, element.contentWindow) &&
        (isOperators(origin) || origin === new URL(element.src).origin)
      );
    }),
    map(({ data }) => data),
  );
}

/** Walks up the windows: that works across origins. The top one is its own parent. */
function isWithin(source: Window | null, frame: Window | null): boolean {
  if (!source || !frame) return false;
  return source === frame || (source.parent !== source && isWithin(source.parent, frame));
}
