import { Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { HeaderComponent } from '../../shared/header/header.component';
import { ProgressBarComponent } from '../../shared/loading/progress-bar.component';
import { SpinnerComponent } from '../../shared/loading/spinner.component';
import { WorkedQuestionComponent } from './worked-question.component';

/** Texts for one step of a reset. */
export interface ResetMessage {
  imgAlert: string;
  textAlet: string;
  imgModem: string;
  /** Text above the progress bar; without it no bar shows. */
  textReboot?: string;
  /** Text below the bar, with bold words. */
  boxInfo: string;
}

/**
 * Shows the reset of a device, and asks at the end whether the service works. The content of the element says how long
 * the reset takes.
 */
@Component({
  selector: 'app-reset-view',
  imports: [
    HeaderComponent,
    IonContent,
    IonFooter,
    ProgressBarComponent,
    SpinnerComponent,
    WorkedQuestionComponent,
  ],
  template: `
    <app-header [title]="title()" [backTo]="back()" quiet />
    @if (message(); as message) {
      <ion-content>
        <main class="mz-page">
          <h1 class="mz-notice" [attr.data-tone]="isRunning() ? 'soon' : null">
            <img class="mz-icon" [src]="message.imgAlert" alt="" />
            {{ message.textAlet }}
          </h1>
          <img class="mz-picture" [src]="message.imgModem" alt="" />
          <div class="mz-card" aria-live="polite">
            @if (message.textReboot; as state) {
              <b>{{ state }}</b>
              <app-progress-bar
                [value]="isRunning() || isConfirming() ? null : 100"
                [label]="state"
              />
            }
            <p class="mz-lead" [innerHTML]="message.boxInfo"></p>
          </div>
          @if (!asks()) {
            <p class="mz-notice">
              <img class="mz-icon" src="assets/icon/info_icon.svg" alt="" />
              <span><ng-content /></span>
            </p>
          }
        </main>
      </ion-content>
      @if (asks()) {
        <ion-footer>
          <app-worked-question [isBusy]="isBusy()" (worked)="worked.emit($event)" />
        </ion-footer>
      }
    } @else {
      <app-spinner />
    }
  `,
  styles: `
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
  readonly title = input.required<string>();
  readonly back = input.required<string>();
  /** Message of the running step; null while the first answer is on its way. */
  readonly message = input.required<ResetMessage | null>();
  readonly isRunning = input(false);
  /** Keeps the bar moving after the reset, until the customer can check the service. */
  readonly isConfirming = input(false);
  readonly asks = input(false);
  readonly isBusy = input(false);
  readonly worked = output<boolean>();
}
