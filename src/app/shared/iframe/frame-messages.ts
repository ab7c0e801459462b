import { ElementRef } from '@angular/core';
import { filter, fromEvent, map, Observable } from 'rxjs';
import { isOfOperator } from './operator-pages';

/**
 * Messages that the page in a frame, or a frame inside it, posts to the app. The sender has to be a site of the
 * operator, or the site with which the frame was opened: the frame may show a foreign site by now.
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
        (isOfOperator(origin) || origin === new URL(element.src).origin)
      );
    }),
    map(({ data }) => data),
  );
}

/** Compares the window and its parents with the frame, which works across origins. The top window is its own parent. */
function isWithin(source: Window | null, frame: Window | null): boolean {
  if (!source || !frame) return false;
  return source === frame || (source.parent !== source && isWithin(source.parent, frame));
}
