import { inject, Injectable } from '@angular/core';
import { TicketId } from '../assistance/tickets/ticket-records';
import { StorageService } from '../core/storage/storage.service';

/** What is read at most once a day. */
export type GestionTicketSlot = 'CREDENTIAL_WIFI' | 'HIDDEN_VISIBLE_REDES';

interface Slot {
  idTicket: TicketId;
  /** A local day, "5/3/2026". */
  fecha: string;
  actualizar: boolean;
  /** Which home it was made for. */
  reference?: string;
}

const KEY = 'storedTicketsIdsGestion';

const todayDayMonthYear = () => {
  const now = new Date();
  return [now.getDate(), now.getMonth() + 1, now.getFullYear()].join('/');
};

/** The back end answers a ticket of today again: nobody waits for the modem twice. */
@Injectable({ providedIn: 'root' })
export class TicketsOfDayService {
  private readonly storage = inject(StorageService);

  /** Of today and of this home. */
  find(slot: GestionTicketSlot, reference: string): TicketId | null {
    const found = this.storage.getJsonData<Record<string, Slot>>(KEY, 'record')?.[slot];
    const isGood =
      found?.reference === reference &&
      found.fecha === todayDayMonthYear() &&
      !['0', ''].includes(String(found.idTicket));
    return isGood ? found.idTicket : null;
  }

  /** Without an id the next read makes a new ticket. */
  storeTicketId(slot: GestionTicketSlot, reference: string, idTicket: TicketId = 0): void {
    this.storage.setJsonData(KEY, {
      ...this.storage.getJsonData<object>(KEY, 'record'),
      [slot]: { idTicket, fecha: todayDayMonthYear(), actualizar: !idTicket, reference },
    });
  }
}
