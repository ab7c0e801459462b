import { afterNextRender, effect, ElementRef, inject, Injector, Signal } from '@angular/core';

/**
 * Moves the focus to the heading whenever another step shows inside a page, as Ionic does for a new page, so that a
 * screen reader reads it out. A step without a heading uses the page's title, or the sheet around it. A step with a
 * field may move the focus on from there, by `focusField`.
 *
 * For half a second the step takes no tap: the second one of two quick taps was meant for the step before. A keypad, on
 * which people type fast, sets `tapsWait` to false. A sheet that the template opens is passed as `sheet`, because Ionic
 * moves it away from the component.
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
    if (tapsWait) page.animate({ pointerEvents: ['none', 'none'] }, 500);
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
        // Ionic draws the content of a new step a little later; before that it takes no focus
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
