import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { focusSteps } from '../core/focus-steps';
import { InternalSpinnerComponent } from '../shared/loading/internal-spinner.component';

/** Asks before the modem is changed, and waits until that is done. The page places the question inside. */
@Component({
  selector: 'app-confirmation-sheet',
  imports: [InternalSpinnerComponent, IonButton],
  template: `
    <div class="mz-sheet-body">
      @if (hasButtonClose()) {
        <button class="close" aria-label="Cerrar" (click)="closed.emit()">
          <img class="mz-icon" src="assets/icon/close_modal.svg" alt="" />
        </button>
      }
      @if (isLoading()) {
        <app-internal-spinner [spinnerText]="waitingText()" />
      } @else {
        <div class="mz-empty">
          <img [src]="img()" alt="" />
          <h2 class="mz-display"><ng-content /></h2>
          <p class="mz-lead">{{ subTitle() }}</p>
        </div>
        <div class="mz-actions">
          @if (buttonPrimary()) {
            <ion-button [color]="isDestructive() ? 'danger' : undefined" (click)="agreed.emit()">
              <img slot="start" class="mz-icon" [src]="iconButtonPrimary()" alt="" />
              {{ buttonPrimary() }}
            </ion-button>
          }
          <ion-button [fill]="buttonPrimary() ? 'outline' : 'solid'" (click)="declined.emit()">
            @if (iconButtonSecon()) {
              <img slot="start" class="mz-icon" [src]="iconButtonSecon()" alt="" />
            }
            {{ buttonSecondary() }}
          </ion-button>
        </div>
      }
    </div>
  `,
  styles: `
    app-internal-spinner {
      min-height: 320px;
    }
  `,
})
export class ConfirmationSheetComponent {
  readonly img = input.required<string>();
  readonly subTitle = input('');
  /** Label of the main button; without a label only the second button shows. */
  readonly buttonPrimary = input('');
  readonly iconButtonPrimary = input('');
  readonly buttonSecondary = input.required<string>();
  readonly iconButtonSecon = input('');
  /** True when the operation deletes something for good. */
  readonly isDestructive = input(false);
  readonly hasButtonClose = input(true);
  readonly isLoading = input(false);
  readonly waitingText = input('');

  readonly agreed = output();
  readonly declined = output();
  readonly closed = output();

  constructor() {
    focusSteps(this.isLoading);
  }
}
