import { inject, Injectable } from '@angular/core';
import { concat, map, Observable, of, switchMap } from 'rxjs';
import { HomeNetworkTimings as Times, timeResetReboot } from '../../../environments/home-network';
import { TicketState } from '../../assistance/tickets/ticket-records';
import { TicketEnd, TicketRunService, Verdict } from '../../assistance/tickets/ticket-run.service';
import { TicketStatus as T } from '../../assistance/tickets/ticket-status';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { ProductService } from '../../core/products/product.service';
import { HomeTicketService } from '../home-ticket.service';
import { LastingRuns } from '../lasting-runs';
import { DecodersService } from './decoders.service';
import { RestartStep, restartTimes } from './restart-time.component';

export type RestartableDevice = 'modem' | 'decoders';

/** The device is on its way; then how that has ended. */
export type RestartState = ({ end: 'waiting' } & RestartStep) | TicketEnd;

const judge = ({ ticketStatus, preStatus }: TicketState): Verdict => {
  if (preStatus === 'NO' || ticketStatus === T.OK) return 'done';
  return ticketStatus === T.WSP_WIFI ? 'adviser' : 'running';
};

const { min_reset_inicio: off, min_reset_reconectando: connecting } = timeResetReboot;

/** Restarts the devices of the selected home, and knows how far they are. */
@Injectable({ providedIn: 'root' })
export class RestartsService {
  private readonly runs = inject(TicketRunService);
  private readonly tickets = inject(HomeTicketService);
  private readonly decoders = inject(DecodersService);
  private readonly productService = inject(ProductService);
  private readonly restarts = new LastingRuns<RestartState>();

  find(device: RestartableDevice): Observable<RestartState> | undefined {
    return this.restarts.find(this.nameOf(device));
  }

  /** The customer has seen how it has ended. */
  forget(device: RestartableDevice): void {
    this.restarts.forget(this.nameOf(device));
  }

  restartModem(): Observable<RestartState> {
    const { ticket } = this.tickets.create(TicketUseCase.REBOOT);
    const waits = [Times.time_wait_status_rebootModem, Times.time_await_reitento_rebootModem];
    return this.start('modem', this.runs.run(ticket, { waits, judge }), off);
  }

  restartDecoders(addresses: readonly string[]): Observable<RestartState> {
    return this.start('decoders', this.decoders.restart(addresses), connecting);
  }

  private start(device: RestartableDevice, run$: Observable<TicketEnd>, minutes: number) {
    const restart$ = run$.pipe(
      switchMap((end): Observable<RestartState> => {
        if (end.end !== 'done' || end.state.preStatus === 'NO') return of(end);
        const times$ = restartTimes(minutes, connecting);
        return concat(times$.pipe(map((step) => ({ end: 'waiting' as const, ...step }))), of(end));
      }),
    );
    return this.restarts.start(this.nameOf(device), restart$);
  }

  private nameOf(device: RestartableDevice): string {
    return `${device} ${this.productService.selectedProduct.current?.identifier}`;
  }
}
