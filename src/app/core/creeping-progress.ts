import { DestroyRef, inject, signal, Signal } from '@angular/core';

/**
 * The progress of something whose end nobody knows: quick at first, then slower and slower, never
 * done. After the start it covers one `share`-th of what is left every 200 ms.
 */
export function creepingProgress(share: number): Signal<number> {
  const progress = signal(0);
  const timer = setInterval(
    () => progress.update((now) => (now < 0.45 ? now + 0.04 : now + (1 - now) / share)),
    200,
  );
  inject(DestroyRef).onDestroy(() => clearInterval(timer));
  return progress;
}
