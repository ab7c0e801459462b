import { afterNextRender, effect, ElementRef, inject, Injector, Signal } from '@angular/core';

/**
 * Takes the focus to the heading whenever another step shows inside a page, as Ionic does for a new page:
 * who cannot see the screen hears what it asks. A step without a heading has the page's title. One with a
 * field takes the focus on from there. A second quick tap belongs to the step before: it hits nothing, unless
 * somebody types on a keypad (`tapsWait`).
 */
export function focusSteps(shown: Signal<unknown>, { tapsWait = true } = {}): void {
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  let isFirst = true;
  effect(() => {
    shown();
    if (isFirst) return void (isFirst = false);
    if (tapsWait) page.animate({ pointerEvents: ['none', 'none'] }, 500);
    afterNextRender(
      () => {
        const heading =
          page.querySelector<HTMLElement>('h1') ??
          page.querySelector<HTMLElement>('h2') ??
          page.querySelector<HTMLElement>('[role="heading"]');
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
