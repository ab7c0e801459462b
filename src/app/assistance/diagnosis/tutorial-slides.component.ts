import { Component, input, model, viewChild } from '@angular/core';
import { SlidesComponent } from '../../shared/slider/slides.component';

export interface TutorialStep {
  title: string;
  img: string;
  /** Text with line breaks and bold words. */
  des: string;
}

/** Shows what to do in numbered steps, one on each slide. */
@Component({
  selector: 'app-tutorial-slides',
  imports: [SlidesComponent],
  template: `
    <app-slides [count]="slides().length" [(index)]="index">
      @for (slide of slides(); track $index) {
        <section class="mz-result" [attr.aria-hidden]="$index !== index() || null">
          <img [src]="slide.img" alt="" />
          <img
            class="mz-icon"
            [src]="'assets/img/assistance/slider_' + ($index + 1) + '.svg'"
            [alt]="'Paso ' + ($index + 1)"
          />
          <h1 class="mz-display">{{ slide.title }}</h1>
          <p class="mz-lead" [innerHTML]="slide.des"></p>
        </section>
      }
    </app-slides>
  `,
  styles: `
    :host {
      display: contents;
    }

    app-slides {
      height: 100%;
    }

    .mz-result {
      scroll-snap-align: start;
      overflow-y: auto;
      justify-content: safe center;

      > img:first-child {
        margin-bottom: 0;
      }

      > .mz-icon {
        flex: none;
        width: 32px;
        height: 32px;
        margin-bottom: 0;
      }
    }
  `,
})
export class TutorialSlidesComponent {
  readonly slides = input.required<readonly TutorialStep[]>();
  readonly index = model(0);

  private readonly strip = viewChild.required(SlidesComponent);

  next(): void {
    this.strip().next();
  }
}
