import { Component, ElementRef, inject, input, model, signal } from '@angular/core';
import { EMPTY, timer } from 'rxjs';
import { whileInView } from '../../core/in-view';

const READING_TIME = 5000;

/** What stands on a slide, for a screen reader: the names of its pictures, then its lines. */
function wordsOf(slide: HTMLElement): string {
  const pictures = Array.from(slide.querySelectorAll('img'), ({ alt }) => alt);
  return [...pictures, ...slide.innerText.split('\n')].filter((line) => line.trim()).join('. ');
}

/**
 * Slides side by side, moved by swiping or by the dots below; `index` follows and leads. Their width,
 * the gap between them and the room before the first are `--slide`, `--slide-gap` and `--slide-inset`.
 */
@Component({
  selector: 'app-slides',
  template: `
    <div
      class="slides"
      tabindex="0"
      (scroll)="follow()"
      (pointerdown)="target = null"
      (focusin)="reveal($event)"
    >
      <ng-content />
    </div>
    @if (count() > 1) {
      <div class="dots">
        @for (slide of [].constructor(count()); track $index) {
          <button
            [attr.aria-label]="'Ir a la página ' + ($index + 1)"
            [attr.aria-current]="$index === index() || null"
            (click)="show($index)"
          ></button>
        }
      </div>
    }
    <p class="mz-only-read" aria-live="polite">{{ told() }}</p>
  `,
  styleUrl: './slides.component.scss',
  host: { '(pointerdown)': 'isHeld = true', '(focusin)': 'isHeld = true' },
})
export class SlidesComponent {
  readonly count = input.required<number>();
  readonly index = model(0);
  /** The next slide comes by itself, until the customer takes over. */
  readonly advances = input(false);

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Where the slides are moving by themselves; what they pass on the way does not count. */
  protected target: number | null = null;
  protected isHeld = false;
  /** The slide that the customer has asked for by a button: the focus stays there. */
  protected readonly told = signal('');

  constructor() {
    whileInView(() =>
      (this.advances() ? timer(READING_TIME, READING_TIME) : EMPTY).subscribe(() => this.advance()),
    );
  }

  show(index: number): void {
    this.move(index);
    this.told.set(wordsOf(this.slides.children[index] as HTMLElement));
  }

  /** The Tab key goes on to the next slide, which may be out of view. A finger sees what it taps. */
  protected reveal({ target }: Event): void {
    const focused = target as HTMLElement;
    const index = Array.from(this.slides.children).findIndex((slide) => slide.contains(focused));
    if (index >= 0 && index !== this.index() && focused.matches(':focus-visible')) this.move(index);
  }

  protected follow(): void {
    const index = Math.round(this.slides.scrollLeft / this.distance);
    if (this.target === null && index !== this.index()) this.settle(index);
    if (index === this.target) this.target = null;
  }

  private move(index: number): void {
    this.target = index;
    this.settle(index);
    this.slides.scrollTo({ left: index * this.distance });
  }

  private settle(index: number): void {
    this.told.set('');
    this.index.set(index);
  }

  private advance(): void {
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
    if (!this.isHeld && !isCalm && this.count() > 1) this.move((this.index() + 1) % this.count());
  }

  private get slides(): HTMLElement {
    return this.element.firstElementChild as HTMLElement;
  }

  /** Pixels from the start of one slide to that of the next. */
  private get distance(): number {
    const { children, clientWidth } = this.slides;
    const [first, second] = children as unknown as Iterable<HTMLElement>;
    return second ? second.offsetLeft - first.offsetLeft : clientWidth;
  }
}
