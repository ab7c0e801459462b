import { inject, Injectable } from '@angular/core';
import { Observable, of, tap } from 'rxjs';
import { getParseBodyCreate } from '../assistance/tickets/ticket-body';
import { TicketState, TroubleTicket } from '../assistance/tickets/ticket-records';
import {
  TicketEnd,
  TicketRunOptions,
  TicketRunService,
} from '../assistance/tickets/ticket-run.service';
import {
  GestionTicketSlot,
  TicketsOfDayService,
} from '../assistance/tickets/tickets-of-day.service';
import { CustomerService } from '../core/customer/customer.service';
import { ProductService } from '../core/products/product.service';

/** Sends tickets to the selected home's modem or decoders, with the number by which the back end knows them. */
@Injectable({ providedIn: 'root' })
export class HomeTicketService {
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly runs = inject(TicketRunService);
  private readonly ofDay = inject(TicketsOfDayService);

  create(useCase: string, action?: string, band?: string) {
    const product = this.productService.selectedProduct.current!;
    const customer = this.customerService.selectedCustomer.current;
    const ticket = getParseBodyCreate(customer, product, useCase, action, band);
    return { reference: ticket?.relatedObject.reference ?? '', ticket };
  }

  /**
   * Reads from the modem. The answer is used for the rest of the day, unless it has no result, or may soon be out of
   * date.
   */
  read<Device>(
    slot: GestionTicketSlot,
    useCase: string,
    options: TicketRunOptions<Device>,
    isResult: (state: TicketState<Device>) => boolean = () => true,
  ): Observable<TicketEnd<Device>> {
    const { reference, ticket } = this.create(useCase, 'REQUEST');
    const readOptions = { ...options, onlyReads: true } as const;
    return this.runs.run(this.ofDay.find(slot, reference) ?? ticket, readOptions).pipe(
      tap((end) => {
        if (end.end === 'handled') return;
        const id = end.end === 'done' && isResult(end.state) ? end.id : undefined;
        this.ofDay.storeTicketId(slot, reference, id);
      }),
    );
  }

  /** Changes something on the modem, and forgets the answers in `slots`, because the change makes them wrong. */
  change(
    ticket: TroubleTicket | null,
    slots: readonly GestionTicketSlot[],
    options: TicketRunOptions<unknown>,
  ): Observable<TicketEnd> {
    if (!ticket) return of({ end: 'refused' });
    return this.runs
      .run(ticket, { ...options, cutsOff: true })
      .pipe(this.ofDay.forgetAround(slots));
  }
}
