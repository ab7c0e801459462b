import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { knownCode } from '../../core/known-code';

/**
 * Page that ends a flow, reports an error, or says why a flow cannot start: a picture, a heading, a few lines, a code,
 * and buttons below. Pages place their own parts inside: an `app-header`; the buttons, the main one filled; a `figure`
 * instead of the picture; and anything else, which shows below the lines. Text there has the class `.mz-lead`. Buttons
 * that show only at times are inside `<ng-container ngProjectAs="ion-button">`.
 */
@Component({
  selector: 'app-result',
  imports: [IonContent, IonFooter],
  template: `
    <ng-content select="app-header, app-back-bar" />
    <ion-content>
      <main class="mz-page" tabindex="0">
        <div class="mz-result">
          <ng-content select="figure" />
          @if (picture()) {
            <img [src]="picture()" alt="" />
          }
          @if (heading()) {
            <h1 class="mz-display" [innerHTML]="heading()"></h1>
          }
          @for (line of lines(); track line) {
            @if (line) {
              <p class="mz-lead" [innerHTML]="line"></p>
            }
          }
          @if (code(); as code) {
            <p class="mz-lead">
              Tu código de atención es<br />
              <b class="code">{{ code }}</b>
            </p>
          }
          <ng-content select=".mz-lead" />
        </div>
        <ng-content />
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions" [attr.data-two]="isRow() ? '' : null">
        <ng-content select="ion-button" />
      </div>
    </ion-footer>
  `,
  styles: `
    /* the customer reads the code out to an adviser: it stays on one line, also with large text on a small phone */
    .code {
      font-size: min(1em, 8vw);
    }

    .mz-actions:empty {
      display: none;
    }
  `,
  host: { class: 'mz-plain' },
})
export class ResultComponent {
  readonly picture = input<string | null>('');
  /** Heading. Like the lines, it may have line breaks and bold words; Angular cleans them. */
  readonly heading = input<string | null>('');
  readonly lines = input<readonly (string | null | undefined)[]>([]);
  /** Code by which an adviser finds the request; "0" is none. */
  readonly attentionCode = input<string | null>('');
  /** Places two buttons with short labels side by side, the outlined one first. */
  readonly isRow = input(false);

  protected readonly code = computed(() => knownCode(this.attentionCode()));
}
