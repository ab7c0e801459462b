import { Component, ElementRef, inject, input, model } from '@angular/core';

/** Slides side by side, moved by swiping or by the dots below; `index` follows and leads. */
@Component({
  selector: 'app-slides',
  template: `
    <div class="slides" (scroll)="follow()"><ng-content /></div>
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

  show(index: number): void {
    const { clientWidth } = this.slides;
    this.slides.scrollTo({ left: index * clientWidth, behavior: 'smooth' });
  }

  protected follow(): void {
    const { scrollLeft, clientWidth } = this.slides;
    const index = Math.round(scrollLeft / clientWidth);
    if (index !== this.index()) this.index.set(index);
  }

  private get slides(): HTMLElement {
    return this.element.firstElementChild as HTMLElement;
  }
}
