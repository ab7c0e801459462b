import { afterNextRender, effect, ElementRef, inject, Injector, Signal } from '@angular/core';

/**
 * Takes the focus to the heading whenever another step shows inside a page, as Ionic does for a new page:
 * who cannot see the screen hears what it asks. A step without a heading has the page's title. One with a
 * field takes the focus on from there. A second quick tap belongs to the step before: it hits nothing, unless
 * somebody types on a keypad (`tapsWait`).
 *
 * In a sheet, a step without a heading has the sheet itself. One that the template opens is told as `sheet`:
 * Ionic moves it away from the component.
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
