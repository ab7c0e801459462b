import { afterNextRender, Component, ElementRef, inject, signal } from '@angular/core';

/** Covers the screen from its own place down. */
@Component({
  selector: 'app-spinner',
  template: `
    <div class="mz-ring"><img src="assets/img/m_onboarding.svg" alt="" /></div>
    <span class="mz-only-read">Cargando</span>
  `,
  styles: `
    :host {
      inset-inline: 0;
      bottom: 0;
      margin-bottom: auto; /* a page without content would place it at its end */
      z-index: 100;
    }
  `,
  host: {
    class: 'mz-wait',
    role: 'status',
    '[style.position]': "getTop() === null ? null : 'fixed'", // its place must be measured first
    '[style.top.px]': 'getTop()',
  },
})
export class SpinnerComponent {
  private readonly element = inject<ElementRef<Element>>(ElementRef).nativeElement;
  protected readonly getTop = signal<number | null>(null);

  constructor() {
    // the page around it may still be sliding in
    const top = (element?: Element | null) => element?.getBoundingClientRect().top ?? 0;
    afterNextRender(() =>
      this.getTop.set(top(this.element) - top(this.element.closest('.ion-page'))),
    );
  }
}
