import { Component, inject, input, linkedSignal, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ModalController } from '@ionic/angular/modal-controller';
import { finalize, takeUntil } from 'rxjs';
import { FaultCardService } from '../../assistance/fault-card/fault-card.service';
import { FailOrigin, FaultMessages } from '../../assistance/fault-card/fault-texts';
import { FaultRecordService } from '../../assistance/fault-record.service';
import { TicketEnd } from '../../assistance/tickets/ticket-run.service';
import { TicketStatus } from '../../assistance/tickets/ticket-status';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { onBackKey } from '../../core/back-key';
import { pageLeft } from '../../core/in-view';
import { Once } from '../../core/once';

import { HeaderComponent } from '../../shared/header/header.component';
import { InternalSpinnerComponent } from '../../shared/loading/internal-spinner.component';
import { handOff } from '../hand-off';
import { checkName, checkPassword } from './credential-checks';
import { WifiNetwork, WifiNetworksService } from './wifi-networks.service';

/** Changes the name and the password of a network. Closes with whether the modem has taken them. */
@Component({
  selector: 'app-cambio-password-wifi',
  imports: [HeaderComponent, InternalSpinnerComponent, IonButton, IonContent, IonFooter],
  templateUrl: './cambio-password-wifi.component.html',
  styles: `
    form {
      display: grid;
      gap: var(--mz-4);
    }
  `,
  host: { class: 'ion-page' },
})
export class CambioPasswordWifiComponent {
  readonly body = input.required<WifiNetwork>();

  private readonly networks = inject(WifiNetworksService);
  private readonly card = inject(FaultCardService);
  private readonly modals = inject(ModalController);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly record = inject(FaultRecordService);
  private readonly handOff = handOff();
  private readonly left = pageLeft();
  private readonly once = new Once<TicketEnd<never>>();
  private isSent = false;

  /** What nobody edits goes out as the modem gave it. */
  protected readonly name = linkedSignal(() => ({ text: this.body().ssid, wrong: '' }));
  protected readonly password = linkedSignal(() => ({ text: this.body().password, wrong: '' }));
  protected readonly passwordVisible = signal(false);
  protected readonly isLoading = signal(false);
  protected readonly checkName = checkName;
  protected readonly checkPassword = checkPassword;

  constructor() {
    onBackKey(() => this.close(), { inSheet: true });
    this.tagFirebase.setFirebaseAnalytics('cambiar_clave_red_view');
  }

  /** What was sent goes on: the page below may show what is no longer true. */
  protected close(): void {
    void this.modals.dismiss(this.isSent ? 'left' : false);
  }

  protected save(): void {
    if (this.isLoading() || this.name().wrong || this.password().wrong) return;
    this.isLoading.set(true);
    this.isSent = true;
    this.record.mergeStorageJson('usecase', TicketUseCase.UPDATE_CREDENTIAL);
    this.tagFirebase.setFirebaseAnalytics('cambiar_clave_red_guardar_click');
    const { text: ssid } = this.name();
    const { text: password } = this.password();
    this.networks
      .change({ ...this.body(), ssid, password }, this.once)
      .pipe(
        takeUntil(this.left),
        finalize(() => this.isLoading.set(false)),
      )
      .subscribe((end) => void this.finish(end));
  }

  private async finish(end: TicketEnd): Promise<void> {
    const text = FaultMessages.BAD_REQ_GESTION_UPDATE_CREDENTIAL;
    const more = text + FaultMessages.BAD_REQ_ATENTION_WHATSAPP;
    if (end.end === 'done') return void (await this.modals.dismiss(true));
    if (end.end === 'handled') return void (await this.modals.dismiss());
    if (end.end === 'refused') return this.fail(text, FailOrigin.FAIL_BACKEND_CREAR);
    if (end.end === 'failed' && end.step === 'creation')
      return this.fail(more, FailOrigin.FAIL_HTTP_CREAR);
    const isLost = end.end === 'unanswered';
    const isDefault = end.end === 'spent' && end.state.ticketStatus === TicketStatus.WA_DEFAULT;
    await this.modals.dismiss(false);
    await this.handOff(isLost || isDefault ? null : end.id, TicketUseCase.UPDATE_CREDENTIAL);
  }

  /** The form shows again with what was typed. */
  private async fail(text: string, failOrigin: string): Promise<void> {
    this.isSent = false;
    await this.card.openHomeFailure(TicketUseCase.UPDATE_CREDENTIAL, text, failOrigin);
  }
}
