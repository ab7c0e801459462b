import { Directive, effect, ElementRef, inject, input } from '@angular/core';

/**
 * Adds rules to the shadow root of a toolkit element, where the app's style sheets do not reach. Only for elements that
 * have a shadow root: any other element would no longer show its content.
 */
@Directive({ selector: '[appShadowRootCustom]' })
export class ShadowRootCustomDirective {
  /** The rules, see `Custozcss`. */
  readonly component = input<string>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect(() => {
      const rules = this.component();
      if (!rules) return;
      customElements.upgrade(host); // the element makes its own root here
      const style = document.createElement('style');
      style.textContent = rules;
      (host.shadowRoot ?? host.attachShadow({ mode: 'open' })).append(style);
    });
  }
}
