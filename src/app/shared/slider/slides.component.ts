import { Component, ElementRef, inject, input, model } from '@angular/core';

/** Slides side by side, moved by swiping or by the dots below; `index` follows and leads. */
@Component({
  selector: 'app-slides',
  template: `
    <div class="slides" tabindex="0" (scroll)="follow()" (pointerdown)="target = null">
      <ng-content />
    </div>
    <div class="dots">
      @for (slide of [].constructor(count()); track $index) {
        <button
          [attr.aria-label]="'Ir a la página ' + ($index + 1)"
          [attr.aria-current]="$index === index() || null"
          (click)="show($index)"
        ></button>
      }
    </div>
  `,
  styleUrl: './slides.component.scss',
})
export class SlidesComponent {
  readonly count = input.required<number>();
  readonly index = model(0);

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Where the slides are moving by themselves; what they pass on the way does not count. */
  protected target: number | null = null;

  show(index: number): void {
    this.target = index;
    this.index.set(index);
    this.slides.scrollTo({ left: index * this.slides.clientWidth });
  }

  protected follow(): void {
    const { scrollLeft, clientWidth } = this.slides;
    const index = Math.round(scrollLeft / clientWidth);
    if (this.target === null && index !== this.index()) this.index.set(index);
    if (index === this.target) this.target = null;
  }

  private get slides(): HTMLElement {
    return this.element.firstElementChild as HTMLElement;
  }
}
