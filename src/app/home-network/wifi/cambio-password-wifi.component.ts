import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ModalController } from '@ionic/angular/modal-controller';
import { finalize, takeUntil } from 'rxjs';
import { FaultCardService } from '../../assistance/fault-card/fault-card.service';
import { FaultRecordService } from '../../assistance/fault-record.service';
import { TicketEnd } from '../../assistance/tickets/ticket-run.service';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { onBackKey } from '../../core/back-key';
import { pageLeft } from '../../core/in-view';
import { NetworkStatus } from '../../platform/network';
import { HeaderComponent } from '../../shared/header/header.component';
import { firstMistake } from '../../shared/inputs/first-mistake';
import { InputPatternDirective } from '../../shared/inputs/input-pattern.directive';
import { InternalSpinnerComponent } from '../../shared/loading/internal-spinner.component';
import { failedRun } from '../hand-off';
import { FORBIDDEN, wrongName, wrongPassword } from './credential-checks';
import { WifiNetwork, WifiNetworksService } from './wifi-networks.service';

/** Milliseconds for which a field shows that characters were removed, before it can be sent. */
const READING_TIME = 1000;

/** Form that changes the name and the password of a network. It closes with true when the modem has taken them. */
@Component({
  selector: 'app-cambio-password-wifi',
  imports: [
    HeaderComponent,
    InputPatternDirective,
    InternalSpinnerComponent,
    IonButton,
    IonContent,
    IonFooter,
  ],
  templateUrl: './cambio-password-wifi.component.html',
  styles: `
    form {
      display: grid;
      gap: var(--mz-4);
    }

    app-internal-spinner {
      padding: 0 var(--mz-4);
    }
  `,
  host: { class: 'ion-page' },
})
export class CambioPasswordWifiComponent {
  readonly body = input.required<WifiNetwork>();

  private readonly networks = inject(WifiNetworksService);
  private readonly modals = inject(ModalController);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly record = inject(FaultRecordService);
  private readonly card = inject(FaultCardService);
  private readonly failed = failedRun();
  private readonly left = pageLeft();
  private readonly mistake = firstMistake();
  private isSent = false;

  protected readonly forbidden = FORBIDDEN;
  protected readonly name = linkedSignal(() => this.body().ssid);
  protected readonly password = linkedSignal(() => this.body().password ?? '');
  /** Mistakes in the fields. An unchanged field has none: it is sent as the modem gave it. */
  protected readonly wrong = computed(() => {
    const { ssid, password = '' } = this.body();
    return {
      name: this.name() === ssid ? '' : wrongName(this.name()),
      password: this.password() === password ? '' : wrongPassword(this.password()),
    };
  });
  /** True once characters that the modem does not take were removed from a field. */
  protected readonly isStripped = signal(false);
  private strippedAt = 0;
  /** True while the password can be read. It becomes true when characters were removed: dots would hide that. */
  protected readonly passwordVisible = signal(false);
  protected readonly isLoading = signal(false);
  protected readonly isConnected = toSignal(inject(NetworkStatus).connected$);

  constructor() {
    onBackKey(() => this.close(), { inSheet: true });
    this.tagFirebase.setFirebaseAnalytics('cambiar_clave_red_view');
  }

  /** Closes the form. A change that was sent goes on, so the page below may be out of date. */
  protected close(): void {
    void this.modals.dismiss(this.isSent ? 'left' : false);
  }

  protected tellStripped(): void {
    this.strippedAt = Date.now();
    this.isStripped.set(true);
  }

  protected save(): void {
    // some keyboards insert a word only at the tap on the button: the customer has to see first
    // what was removed from it
    if (this.isLoading() || Date.now() - this.strippedAt < READING_TIME) return;
    if (this.wrong().name || this.wrong().password) return this.mistake.show();
    // the page about the missing network would replace the form, with all that was typed
    if (!this.isConnected()) return void this.card.openNetworkNotice(this.left);
    this.isLoading.set(true);
    this.isSent = true;
    this.record.mergeStorageJson('usecase', TicketUseCase.UPDATE_CREDENTIAL);
    this.tagFirebase.setFirebaseAnalytics('cambiar_clave_red_guardar_click');
    this.networks
      .change({ ...this.body(), ssid: this.name(), password: this.password() })
      .pipe(
        takeUntil(this.left),
        finalize(() => this.isLoading.set(false)),
      )
      .subscribe((end) => void this.finish(end));
  }

  private async finish(end: TicketEnd): Promise<void> {
    if (end.end === 'done') return void (await this.modals.dismiss(true));
    if (end.end === 'handled') return void (await this.modals.dismiss());
    await this.failed(TicketUseCase.UPDATE_CREDENTIAL, end, (isOver) => {
      this.isSent = false; // below a card the form shows again, with what was typed
      return isOver && this.modals.dismiss(false);
    });
  }
}
