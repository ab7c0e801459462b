import { inject, Injectable } from '@angular/core';
import { defer, finalize, MonoTypeOperatorFunction, tap } from 'rxjs';
import { StorageService } from '../../core/storage/storage.service';
import { TicketId } from './ticket-records';

/** Kinds of answers that the app reads from the modem at most once a day. */
export type GestionTicketSlot =
  | 'CREDENTIAL_WIFI'
  | 'HIDDEN_VISIBLE_REDES'
  | 'DISPOSITIVOS_WIFI'
  | 'NATEO_PUERTOS'
  | 'LISTA_REFRESH_DECO';

interface Slot {
  idTicket: TicketId;
  /** Local day on which the ticket was made: "5/3/2026". */
  fecha: string;
  actualizar: boolean;
  /** Number of the home that the ticket was made for. */
  reference?: string;
}

const KEY = 'storedTicketsIdsGestion';
/** Milliseconds for which devices join the network again after a change has disconnected them. */
const REJOINING = 900_000;

const todayDayMonthYear = () => {
  const now = new Date();
  return [now.getDate(), now.getMonth() + 1, now.getFullYear()].join('/');
};

/** Keeps today's tickets: the back end answers them again, without another wait for the modem. */
@Injectable({ providedIn: 'root' })
export class TicketsOfDayService {
  private readonly storage = inject(StorageService);
  /** Times until which the modem's answers may still change: by a change of unknown end, or by devices that join. */
  private readonly changesUntil = new Map<GestionTicketSlot, number>();

  /** Ticket of today and of this home; null without one. */
  find(slot: GestionTicketSlot, reference: string): TicketId | null {
    const found = this.storage.getJsonData<Record<string, Slot>>(KEY, 'record')?.[slot];
    const isGood =
      found?.reference === reference &&
      found.fecha === todayDayMonthYear() &&
      !['0', ''].includes(String(found.idTicket));
    return isGood ? found.idTicket : null;
  }

  /** Keeps a ticket. Without an id the next read makes a new one. */
  storeTicketId(slot: GestionTicketSlot, reference: string, idTicket: TicketId = 0): void {
    this.storage.setJsonData(KEY, {
      ...this.storage.getJsonData<object>(KEY, 'record'),
      [slot]: { idTicket, fecha: todayDayMonthYear(), actualizar: !idTicket, reference },
    });
  }

  /** False while an answer that is asked for now may soon be out of date. */
  isSettled(slot: GestionTicketSlot): boolean {
    return Date.now() >= (this.changesUntil.get(slot) ?? 0);
  }

  /** Forgets the list of devices when a diagnosis resets the modem: they leave its network, and join it again. */
  forgetDevices(): void {
    this.storeTicketId('DISPOSITIVOS_WIFI', '');
    this.changesUntil.set('DISPOSITIVOS_WIFI', Date.now() + REJOINING);
  }

  /**
   * Operator for the run of a change. It forgets the tickets in `slots` before and after the change, so that the next
   * read asks the modem again and no old answer shows. When the customer leaves, or the end is unknown, the change may
   * still go on for the time of all `waits`.
   */
  forgetAround<T extends { end: string }>(
    slots: readonly GestionTicketSlot[],
    reference: string,
    waits: readonly number[],
  ): MonoTypeOperatorFunction<T> {
    const forget = () => slots.forEach((slot) => this.storeTicketId(slot, reference));
    return (run) =>
      defer(() => {
        let isDone = false;
        forget();
        return run.pipe(
          tap({ next: ({ end }) => (isDone = end === 'done'), complete: forget }),
          finalize(() => {
            const until = waits.reduce((sum, wait) => sum + wait, Date.now());
            for (const slot of slots)
              if (slot === 'DISPOSITIVOS_WIFI') this.changesUntil.set(slot, Date.now() + REJOINING);
              else if (!isDone) this.changesUntil.set(slot, until);
          }),
        );
      });
  }
}
