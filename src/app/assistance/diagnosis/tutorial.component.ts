import { Component, computed, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TutorialSlidesComponent, TutorialStep } from './tutorial-slides.component';
import { WorkedQuestionComponent } from './worked-question.component';

/** Shows what a customer can try alone, step by step, before the line is diagnosed. */
@Component({
  selector: 'app-fault-tutorial',
  imports: [IonButton, IonContent, IonFooter, TutorialSlidesComponent, WorkedQuestionComponent],
  template: `
    <ion-content [scrollY]="false">
      <app-tutorial-slides [slides]="slides()" [index]="index()" (indexChange)="show($event)" />
    </ion-content>
    <ion-footer>
      @if (isLast()) {
        <app-worked-question
          [yes]="yes()"
          no="No"
          [isBusy]="isBusy()"
          (worked)="worked.emit($event)"
        />
      } @else {
        <div class="mz-actions">
          <ion-button fill="clear" [disabled]="isBusy()" (click)="diagnose.emit()">
            @if (isBusy()) {
              <span slot="start" class="mz-ring" data-size="small"></span>
            }
            Diagnosticar ahora
          </ion-button>
        </div>
      }
    </ion-footer>
  `,
})
export class FaultTutorialComponent {
  readonly slides = input.required<readonly TutorialStep[]>();
  readonly yes = input('SÍ');
  readonly isBusy = input(false);
  /** Number of the slide that now shows, counted from 1. */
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
