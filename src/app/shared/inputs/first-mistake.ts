import { afterNextRender, ElementRef, inject, Injector } from '@angular/core';

/**
 * `show()` moves the focus to the first field that is `aria-invalid`, after a form with a mistake was sent. The field's
 * message may lie out of view, and a screen reader reads it there.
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
          field?.closest('.mz-field')?.scrollIntoView({ block: 'center' }); // with the field's label and message
        },
        { injector },
      ),
  };
}
