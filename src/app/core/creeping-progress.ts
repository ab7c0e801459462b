import { DestroyRef, inject, signal, Signal } from '@angular/core';

/**
 * Progress from 0 to 1 for work of unknown length: quick at first, then slower and slower, never complete. From 45 %
 * on, each step of 200 ms adds the rest divided by `share`.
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
