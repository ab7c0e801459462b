import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonModal } from '@ionic/angular/ion-modal';
import { onBackKey } from '../../core/back-key';
import { focusSteps } from '../../core/focus-steps';
import { InternalSpinnerComponent } from '../../shared/loading/internal-spinner.component';
import { RebootSheetStep } from './reboot-steps';
import { RestartTime, RestartTimeComponent } from './restart-time.component';

export const MINIMISE = 'assets/icon/chevron-down-outline.svg';

/**
 * Sheet that shows the restart of a device, step by step. While it counts down, it can shrink to a strip on the page.
 * The parent holds the steps; the content of the element shows below the text.
 */
@Component({
  selector: 'app-restart-sheet',
  imports: [IonButton, IonModal, InternalSpinnerComponent, RestartTimeComponent],
  templateUrl: './restart-sheet.component.html',
  styleUrl: './restart-sheet.component.scss',
})
export class RestartSheetComponent {
  /** Name of the sheet for screen readers. */
  readonly label = input.required<string>();
  readonly step = input.required<RebootSheetStep>();
  readonly isLoading = input(false);
  /** True while the main button cannot be used. */
  readonly isOff = input(false);
  readonly time = input<RestartTime | null>(null);
  readonly unit = input('min.');
  /** True while the strip shows. It also becomes true when a link closes all sheets. */
  readonly isShortHeight = model(false);
  readonly closed = output();
  readonly primary = output();
  readonly secondary = output();

  protected readonly minimise = MINIMISE;
  protected readonly canClose = computed(() => this.isLoading() || !!this.step().buttons);

  /**
   * True once the parent knows whether there is anything to show. A sheet that is removed while it still slides in
   * would stay.
   */
  protected readonly canShow = signal(false);
  private readonly sheet = viewChild.required(IonModal, { read: ElementRef });

  constructor() {
    focusSteps(
      computed(() => this.isLoading() || this.step()),
      { tapsWait: false, sheet: this.sheet },
    );
    afterNextRender(() => setTimeout(() => this.canShow.set(true)));
    onBackKey((next) => (this.isShortHeight() ? next() : this.closeOrMinimise()), {
      inSheet: true,
    });
  }

  protected closeOrMinimise(): void {
    if (this.canClose()) this.closed.emit();
    else this.isShortHeight.set(true);
  }
}
