import { afterNextRender, ElementRef, inject, Injector } from '@angular/core';

/**
 * Leads whoever sends a form with a mistake to its first field that is `aria-invalid`: what it says may lie
 * out of view, and who cannot see the screen hears it there.
 */
export function firstMistake(): { show: () => void } {
  const form = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  return {
    show: () =>
      void afterNextRender(
        () => {
          const field = form.querySelector<HTMLElement>('[aria-invalid=true]');
          field?.focus({ preventScroll: true });
          field?.closest('.mz-field')?.scrollIntoView({ block: 'center' }); // with its name and message
        },
        { injector },
      ),
  };
}
