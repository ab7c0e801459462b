import { Directive, effect, ElementRef, inject, input } from '@angular/core';

/**
 * Adds rules to the shadow root of a toolkit element, where the app's style sheets do not reach. Only
 * for elements with a root of their own: any other one would no longer show what it holds.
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
      customElements.upgrade(host); // which makes its own root
      const style = document.createElement('style');
      style.textContent = rules;
      (host.shadowRoot ?? host.attachShadow({ mode: 'open' })).append(style);
    });
  }
}
