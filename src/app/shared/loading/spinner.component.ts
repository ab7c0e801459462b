import { afterNextRender, Component, ElementRef, inject, signal } from '@angular/core';

/** Covers the page from the spinner's own place down to the lower edge. */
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
      margin-bottom: auto; /* a page without content would place the spinner at its end */
      z-index: 100;
    }
  `,
  host: {
    class: 'mz-wait',
    role: 'status',
    '[style.position]': "getTop() === null ? null : 'fixed'", // static until its place is measured
    '[style.top.px]': 'getTop()',
  },
})
export class SpinnerComponent {
  private readonly element = inject<ElementRef<Element>>(ElementRef).nativeElement;
  protected readonly getTop = signal<number | null>(null);

  constructor() {
    // measured from the page, which may still be sliding in
    const top = (element?: Element | null) => element?.getBoundingClientRect().top ?? 0;
    afterNextRender(() =>
      this.getTop.set(top(this.element) - top(this.element.closest('.ion-page'))),
    );
  }
}
