import { Component, inject } from '@angular/core';
import { Observable, of, switchMap } from 'rxjs';
import { assistanceSettings } from '../../../environments/assistance';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { FaultPages } from '../addresses';
import { getTvResetMessages } from '../diagnosis/reset-messages';
import { ResetViewComponent } from '../diagnosis/reset-view.component';
import { TechnicalWait } from '../diagnosis/technical-wait';
import { TicketNames } from '../fault-events.service';
import { TicketStatus as T } from '../tickets/ticket-status';

const { cableReset, iptvReset, iptvConfirmation } = assistanceSettings.waits;
const SOLVED: readonly string[] = [T.RESET_SOLVED, T.REFRESH_SOLVED];
const VERDICTS: readonly string[] = [T.WHATSAPP, T.GENERIC, T.FAULT];
/** Up to this number of seconds the page says "segundos", above it "minutos". */
const SECONDS = 58;

/** Waits while the decoders restart, and asks whether the television is back. */
@Component({
  selector: 'app-tv-technical',
  imports: [ResetViewComponent],
  template: `
    <app-reset-view
      title="TV"
      [back]="back"
      [message]="message()"
      [isRunning]="isRunning()"
      [isConfirming]="!asks()"
      [asks]="asks()"
      [isBusy]="isBusy()"
      (worked)="answer($event)"
    >
      @if (!isIptv) {
        Este proceso durará aproximadamente <b>4 minutos</b>
      } @else if (secondsLeft() === null) {
        El tiempo estimado de reinicio es de <b>3 minutos</b>
      } @else {
        Espera <b>{{ clock(secondsLeft()!) }} {{ unit(secondsLeft()!) }}</b> para confirmarnos que
        el reinicio funcionó.
      }
    </app-reset-view>
  `,
  host: { class: 'ion-page' },
})
export class TvTechnicalPage extends TechnicalWait {
  private readonly observabilityService = inject(ObservabilityService);
  protected readonly kind = 'REFRESH';
  protected readonly stepName = TicketNames.NAME_TV;
  protected readonly unit = (seconds: number) => (seconds <= SECONDS ? 'segundos' : 'minutos');

  /** True for television over IP. Read each time, because the record may change while the page lives. */
  protected get isIptv(): boolean {
    return this.record.isIptv;
  }

  private get messages() {
    return getTvResetMessages(this.isIptv);
  }

  /** Seconds of the first wait. On cable, the seconds that the refresh has already run are taken off. */
  private get firstWait(): number {
    const run = Number(this.record.read('time_refresh')) || 0;
    return this.isIptv ? iptvReset : Math.max(0, cableReset - run);
  }

  protected start(isRepeat = false): Observable<string> {
    if (!isRepeat) this.tellLoaded();
    this.events.tvPage(
      'view',
      'Reinicio sistema',
      'View_reinicio_sistema_tv',
      'view_reinicio_sistema_iptv',
    );
    return this.ask().pipe(
      switchMap(({ state, error }) => {
        if (!state) this.tellFailure(error);
        if ((!state || state.ticketStatus === T.WA_DEFAULT) && !isRepeat) return this.start(true);
        if (!state) return of(this.adviser('ERROR_FCR'));
        if (state.ticketStatus === T.WA_DEFAULT) return of(this.adviser('ERROR_BACKEND'));
        this.message.set(this.messages[0]);
        return SOLVED.includes(state.ticketStatus ?? '')
          ? this.restarted()
          : this.wait(this.firstWait, () => this.finish());
      }),
    );
  }

  /** Asks whether the decoders have restarted, once the wait is over. */
  private finish(): Observable<string> {
    return this.askTwice().pipe(
      switchMap(({ state, error }) => {
        if (!state) {
          this.record.write('time_refresh', null);
          this.observabilityService.recordError(error);
          this.tellFailure(error);
          return of(this.adviser('ERROR_FCR'));
        }
        const status = state.ticketStatus ?? '';
        if (status === T.WA_DEFAULT) return of(this.adviser('ERROR_BACKEND'));
        return VERDICTS.includes(status)
          ? of(FaultPages.verdict(this.ticketId()))
          : this.restarted();
      }),
    );
  }

  private restarted(): Observable<never> {
    this.record.write('time_refresh', null);
    this.isRunning.set(false);
    this.message.set(this.messages[1]);
    const ask = () => this.question(this.messages.at(-1)!);
    return this.isIptv ? this.wait(iptvConfirmation, ask, true) : ask();
  }

  protected override updateFailed(error: unknown): void {
    this.observabilityService.recordError(error);
    this.tellFailure(error);
  }

  private tellLoaded(): void {
    const time = performance.now() - this.began;
    this.events.loadTime('Reinicio servicio tv', time, this.events.dimensions('tv'));
    this.events.tv('View_reinicio_sistema_tv', 'view_diagnostico_iptv', time);
  }

  protected tellAnswer(hasWorked: boolean): void {
    const word = hasWorked ? 'SI' : 'NO';
    this.events.tvPage(
      'Reinicio ¿Funcionó?',
      word,
      `${word}_funciono_reinicio_sistema_tv_click`,
      `reinicio_sistema_iptv_${word.toLowerCase()}_click`,
    );
  }
}
