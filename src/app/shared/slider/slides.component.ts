import { Component, ElementRef, inject, input, model, signal } from '@angular/core';
import { EMPTY, timer } from 'rxjs';
import { whileInView } from '../../core/in-view';
import { letTapsWait } from '../../core/taps-wait';

const READING_TIME = 5000;

/** Text of a slide for a screen reader: the names of its pictures, then its lines. */
function wordsOf(slide: HTMLElement): string {
  const pictures = Array.from(slide.querySelectorAll('img'), ({ alt }) => alt);
  return [...pictures, ...slide.innerText.split('\n')].filter((line) => line.trim()).join('. ');
}

/**
 * Slides side by side, moved by swiping or by the dots below. `index` is the slide in view. The width of a slide, the
 * gap between two and the room before the first are `--slide`, `--slide-gap` and `--slide-inset`.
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
    <p class="mz-only-read" aria-live="polite">{{ announced() }}</p>
  `,
  styleUrl: './slides.component.scss',
  host: { '(pointerdown)': 'isHeld = true', '(focusin)': 'isHeld = true' },
})
export class SlidesComponent {
  readonly count = input.required<number>();
  readonly index = model(0);
  /** Shows the next slide every few seconds, until the customer touches the slides. */
  readonly advances = input(false);

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Slide to which the row scrolls by itself. Slides that pass on the way do not change `index`. */
  protected target: number | null = null;
  protected isHeld = false;
  /** Text of the slide that a dot has opened. The focus stays on the dot, so screen readers read it here. */
  protected readonly announced = signal('');

  constructor() {
    whileInView(() =>
      (this.advances() ? timer(READING_TIME, READING_TIME) : EMPTY).subscribe(() => this.advance()),
    );
  }

  show(index: number): void {
    this.move(index);
    this.announced.set(wordsOf(this.slides.children[index] as HTMLElement));
  }

  /** Shows the next slide. The page ignores the second of two quick taps: it was meant for the former slide. */
  next(): void {
    letTapsWait(this.element.closest('.ion-page'));
    this.show(this.index() + 1);
  }

  /** Moves to the slide that the Tab key has reached, which may be out of view. A tap needs no move. */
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
    this.announced.set('');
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
