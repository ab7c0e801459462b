import { inject, Injectable } from '@angular/core';
import { defer, Observable, throwError } from 'rxjs';
import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { FaultPages, stepTo } from '../addresses';
import { FaultCardService } from '../fault-card/fault-card.service';
import { FaultModalScreen } from '../fault-card/fault-texts';
import { ServiceKinds } from '../fault-codes';
import { FaultRecordService } from '../fault-record.service';
import { FaultTicketService } from './fault-ticket.service';
import { getReferenceGestion, productIdentifierOf } from './ticket-body';
import { entryOf, OpenTicket, TicketId } from './ticket-records';
import { isInternetReset, isTvReset, TicketStatus as T } from './ticket-status';
import { TicketUseCase } from './use-cases';

export interface DiagnosisSubject {
  product: SelectedProduct;
  customer: CustomerModel | null;
  /** Problem with the internet, or the service itself. */
  useCase: string;
  involvement: string;
  /** Id of a bundle's mobile line. */
  publicId?: string;
}

/** Finds the diagnosis that is still open, and opens its page. */
@Injectable({ providedIn: 'root' })
export class TicketTrayService {
  private readonly tickets = inject(FaultTicketService);
  private readonly record = inject(FaultRecordService);
  private readonly card = inject(FaultCardService);
  private readonly stepTo = stepTo();

  /** Notes what the diagnosis is about, for the pages that follow, and asks for an open ticket. */
  consultaRetrieveTickets(subject: DiagnosisSubject): Observable<OpenTicket> {
    return defer(() => {
      const { product, customer, involvement, publicId } = subject;
      const useCase =
        subject.useCase === ServiceKinds.mobile ? TicketUseCase.NO_NAVEGA : subject.useCase;
      const reference =
        (involvement === ServiceKinds.mobile && publicId) ||
        getReferenceGestion(product, involvement);
      const { documentType, documentNumber, firstName, lastName } = customer ?? {};
      this.record.write('involvement', involvement);
      this.record.write('reference', reference);
      this.record.write('nationalIdType', documentType);
      this.record.write('nationalId', documentNumber);
      this.record.write('usecase', useCase);
      this.record.write('productIdentifier', productIdentifierOf(product));
      this.record.write('firstNameAverias', firstName);
      this.record.write('lastNameAverias', lastName);
      if (!reference) return throwError(() => new Error('The product lacks this service'));
      return this.ask();
    });
  }

  /** Asks for the open ticket of the noted service and problem. Also finds a ticket whose creation got no answer. */
  ask(): Observable<OpenTicket> {
    const noted = (key: Parameters<FaultRecordService['read']>[0]) => this.record.read(key) ?? '';
    return this.tickets.retrieveTicketsAverias({
      type: 'Diagnostico',
      involvement: noted('involvement'),
      reference: noted('reference'),
      nationalIdType: noted('nationalIdType'),
      nationalId: noted('nationalId'),
      useCase: noted('usecase'),
    });
  }

  /** Opens the page of an open ticket. Without one, the diagnosis starts on `startPage`. */
  async switchBandejaTicket(ticket: OpenTicket, startPage: string): Promise<void> {
    this.record.write('time_refresh', null);
    const { ticketId, ticketStatus, additionalData } = ticket;
    if (!ticketId || !ticketStatus) return void (await this.stepTo(startPage));
    if (ticketStatus === T.REFRESH)
      this.record.write('time_refresh', entryOf(additionalData, 'TIME'));
    if (ticketStatus === T.CREATED || ticketStatus === T.IN_PROGRESS) {
      this.record.write('ticketID', String(ticketId));
      return void (await this.stepTo(this.progressPage()));
    }
    const isTv = this.record.read('involvement') === ServiceKinds.cableTv;
    const { page, isComplete } = resume(ticketId, ticketStatus, isTv);
    if (!isComplete) return void (await this.stepTo(page));
    await this.card.open({
      body: '¡Diagnóstico completo!',
      footer: 'Ya tenemos los resultados de la evaluación de tu servicio',
      bottom: 'VER RESULTADO',
      imagen: 'assets/img/assistance/modal_averias.svg',
      pantalla: FaultModalScreen.DIAGNOSTIC_SCREEN_COMPLETED,
      routerlink: page,
    });
  }

  /** Page on which a running diagnosis of the noted service shows. */
  private progressPage(): string {
    switch (this.record.read('involvement')) {
      case ServiceKinds.cableTv:
        return FaultPages.tvProgress;
      case ServiceKinds.mobile:
        return FaultPages.mobileProgress;
      default:
        return FaultPages.internetProgress + (this.record.getTechnologySuffix() && '/GPON');
    }
  }
}

/** Page for a ticket's status, and whether a card says first that the diagnosis is complete. */
export function resume(
  id: TicketId,
  status: string,
  isTv: boolean,
): { page: string; isComplete: boolean } {
  const isComplete = status.endsWith('SOLVED');
  if (status === T.RESET_TOTAL) return { page: FaultPages.mobileSolved(id), isComplete };
  if (isInternetReset(status) && !(isTv && isTvReset(status)))
    return { page: FaultPages.internetWait(id), isComplete };
  if (isTvReset(status)) return { page: FaultPages.tvWait(id), isComplete };
  const page = status === T.WA_DEFAULT ? FaultPages.adviser(id, 'OTROS') : FaultPages.verdict(id);
  return { page, isComplete: true };
}
