import { toSignal } from '@angular/core/rxjs-interop';
import { fromEvent, map, merge } from 'rxjs';

/** Whether the phone's keyboard covers part of the screen. A browser does not say so. */
export function keyboardShown() {
  return toSignal(
    merge(
      fromEvent(window, 'keyboardDidShow').pipe(map(() => true)),
      fromEvent(window, 'keyboardDidHide').pipe(map(() => false)),
    ),
    { initialValue: false },
  );
}
