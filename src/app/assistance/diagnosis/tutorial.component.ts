import { Component, computed, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { SlidesComponent } from '../../shared/slider/slides.component';
import { WorkedQuestionComponent } from './worked-question.component';

export interface TutorialStep {
  title: string;
  img: string;
  /** With line breaks and bold words. */
  des: string;
}

/** What a customer can try alone, step by step, before the line is diagnosed. */
@Component({
  selector: 'app-fault-tutorial',
  imports: [IonButton, IonContent, IonFooter, SlidesComponent, WorkedQuestionComponent],
  template: `
    <ion-content [scrollY]="false">
      <app-slides [count]="slides().length" [index]="index()" (indexChange)="show($event)">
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
    </ion-content>
    <ion-footer>
      @if (isLast()) {
        <app-worked-question
          [yes]="yes()"
          [no]="no()"
          [isBusy]="isBusy()"
          (worked)="worked.emit($event)"
        />
      } @else {
        <div class="mz-actions">
          <ion-button fill="clear" [disabled]="isBusy()" (click)="diagnose.emit()">
            Diagnosticar ahora
          </ion-button>
        </div>
      }
    </ion-footer>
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
        width: min(264px, 66vh - 300px); /* the words stay in view on a short screen */
        margin-bottom: 0;
      }

      > .mz-icon {
        width: 32px;
        height: 32px;
        aspect-ratio: 1;
        margin-bottom: 0;
      }
    }
  `,
})
export class FaultTutorialComponent {
  readonly slides = input.required<readonly TutorialStep[]>();
  readonly yes = input('SÍ');
  readonly no = input('No');
  readonly isBusy = input(false);
  /** A slide has settled, counted from 1. */
  readonly shown = output<number>();
  readonly diagnose = output();
  readonly worked = output<boolean>();

  protected readonly index = signal(0);
  protected readonly isLast = computed(() => this.index() === this.slides().length - 1);

  protected show(index: number): void {
    this.index.set(index);
    this.shown.emit(index + 1);
  }
}
