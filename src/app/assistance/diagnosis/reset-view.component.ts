import { Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ProgressBarComponent } from '../../shared/loading/progress-bar.component';
import { WorkedQuestionComponent } from './worked-question.component';

/** One step of a reset, as the customer reads it. */
export interface ResetMessage {
  imgAlert: string;
  textAlet: string;
  imgModem: string;
  /** Of the bar; without it there is none. */
  textReboot?: string;
  /** With bold words. */
  boxInfo: string;
}

/** How a device is being reset, what there is to wait for, and in the end whether it has helped. */
@Component({
  selector: 'app-reset-view',
  imports: [IonContent, IonFooter, ProgressBarComponent, WorkedQuestionComponent],
  template: `
    <ion-content>
      <main class="mz-page">
        <h1 class="mz-notice" [attr.data-tone]="isRunning() ? 'soon' : null">
          <img class="mz-icon" [src]="message().imgAlert" alt="" />
          {{ message().textAlet }}
        </h1>
        <img class="mz-picture" [src]="message().imgModem" alt="" />
        <div class="mz-card" aria-live="polite">
          @if (message().textReboot; as state) {
            <b>{{ state }}</b>
            <app-progress-bar [value]="isRunning() ? null : 100" [label]="state" />
          }
          <p class="mz-lead" [innerHTML]="message().boxInfo"></p>
        </div>
        <ng-content />
      </main>
    </ion-content>
    @if (asks()) {
      <ion-footer>
        <app-worked-question [isBusy]="isBusy()" (worked)="worked.emit($event)" />
      </ion-footer>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    h1 {
      font: var(--mz-strong);
      align-items: center;
    }

    .mz-picture {
      flex: none;
    }

    .mz-card {
      display: grid;
      gap: var(--mz-3);
    }
  `,
})
export class ResetViewComponent {
  readonly message = input.required<ResetMessage>();
  readonly isRunning = input(false);
  readonly asks = input(false);
  readonly isBusy = input(false);
  readonly worked = output<boolean>();
}
