import { afterNextRender, effect, ElementRef, inject, Injector, Signal } from '@angular/core';
import { letTapsWait } from './taps-wait';

/**
 * Moves the focus to the heading whenever a new step shows inside a page, so that a screen reader reads the heading
 * out. Ionic does the same for a new page. For a step without a heading, the focus goes to the page's title, or to the
 * sheet around the step. A step with a field can then call `focusField`.
 *
 * The new step ignores taps for half a second, because the second of two quick taps was meant for the former step. A
 * keypad sets `tapsWait` to false, because people type fast there. Pass a sheet that the template opens as `sheet`:
 * Ionic moves the sheet out of the component.
 */
export function focusSteps(
  shown: Signal<unknown>,
  { tapsWait = true, sheet }: { tapsWait?: boolean; sheet?: Signal<ElementRef<HTMLElement>> } = {},
): void {
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  let isFirst = true;
  effect(() => {
    shown();
    if (isFirst) return void (isFirst = false);
    if (tapsWait) letTapsWait(page);
    afterNextRender(
      () => {
        const steps = sheet?.().nativeElement ?? page;
        const heading =
          steps.querySelector<HTMLElement>('h1') ??
          steps.querySelector<HTMLElement>('h2') ??
          steps.querySelector<HTMLElement>('[role="heading"]') ??
          steps.closest<HTMLElement>('ion-modal');
        if (!heading) return;
        heading.tabIndex = -1;
        // Ionic draws a new step a little later; until then its heading cannot take the focus
        const drawn = new ResizeObserver(() => {
          drawn.disconnect();
          heading.focus({ preventScroll: true });
        });
        drawn.observe(heading);
      },
      { injector },
    );
  });
}

/** Moves the focus on from a step's heading to its field, once the page has slid in. */
export function focusField(field: () => { focus(): void }): void {
  setTimeout(() => field().focus(), 200);
}
