import { inject, Injectable } from '@angular/core';
import { finalize, Observable, of, tap } from 'rxjs';
import { HomeNetworkTimings as Times } from '../../../environments/home-network';
import { getParseBodyCreate, getReferenceGestion } from '../../assistance/tickets/ticket-body';
import { TicketState, TroubleTicket } from '../../assistance/tickets/ticket-records';
import { TicketEnd, TicketRunService } from '../../assistance/tickets/ticket-run.service';
import { isInFlight, TicketStatus } from '../../assistance/tickets/ticket-status';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { CustomerService } from '../../core/customer/customer.service';
import { Once } from '../../core/once';
import { WifiNetwork } from '../../core/products/header-scroll.service';
import { ProductService } from '../../core/products/product.service';
import { TicketsOfDayService } from '../tickets-of-day.service';

const isRunning = (status?: string) => isInFlight(status) || status === TicketStatus.WSP_WIFI;
/** Only these say that a change has reached the modem. */
const FAILED: readonly (string | undefined)[] = [
  TicketStatus.FAULT,
  TicketStatus.GENERIC,
  TicketStatus.WHATSAPP,
  TicketStatus.ERROR_BACKEND,
  undefined,
];

/** The Wi-Fi of the selected home: its networks with their passwords, and changes of them. */
@Injectable({ providedIn: 'root' })
export class WifiNetworksService {
  private readonly runs = inject(TicketRunService);
  private readonly ofDay = inject(TicketsOfDayService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);

  read(): Observable<TicketEnd<WifiNetwork>> {
    const { reference, ticket } = this.ticket();
    const judge = ({ devices, ticketStatus }: TicketState<WifiNetwork>) =>
      !devices?.length && isRunning(ticketStatus) ? 'running' : 'done';
    const waits = [Times.time_wait_status_listCredential, Times.time_await_reitento_listCredential];
    return this.runs
      .run<WifiNetwork>(this.ofDay.find('CREDENTIAL_WIFI', reference) ?? ticket, { waits, judge })
      .pipe(
        tap((end) => {
          if (end.end === 'handled') return;
          const isGood = end.end === 'done' && !!end.state.devices?.length;
          this.ofDay.storeTicketId('CREDENTIAL_WIFI', reference, isGood ? end.id : undefined);
        }),
      );
  }

  /** Whatever becomes of it, the next read asks the modem anew: no old password may show as valid. */
  change(network: WifiNetwork, once: Once<TicketEnd<never>>): Observable<TicketEnd> {
    const { reference, ticket } = this.ticket();
    if (!ticket) return of({ end: 'refused' });
    const { subOperation, channel, relatedObject, additionalData, ...head } = ticket;
    const forget = () => this.ofDay.storeTicketId('CREDENTIAL_WIFI', reference);
    const body: TroubleTicket = {
      ...head,
      subOperation,
      bandFrequency: network.bandFrecuency.includes('2.4') ? '2.4' : '5',
      ssidWifi: network.ssid,
      passwordWifi: network.password,
      channel,
      relatedObject,
      additionalData: additionalData.map((entry) =>
        entry.key === 'action' ? { ...entry, value: 'UPDATE' } : entry,
      ),
    };
    forget();
    return this.runs
      .run(body, {
        once,
        asksAgain: true,
        waits: [Times.time_wait_status_updCredential, Times.time_await_reitento_red_credential],
        judge: ({ ticketStatus }) =>
          isRunning(ticketStatus) || FAILED.includes(ticketStatus) ? 'running' : 'done',
      })
      .pipe(finalize(forget));
  }

  private ticket() {
    const product = this.productService.selectedProduct.current!;
    const customer = this.customerService.selectedCustomer.current;
    return {
      reference: getReferenceGestion(product, 'broadband') ?? '',
      ticket: getParseBodyCreate(customer, product, TicketUseCase.CREDENCIALES),
    };
  }
}
