import { inject, Injectable } from '@angular/core';
import { defer, MonoTypeOperatorFunction, tap } from 'rxjs';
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
  reference: string;
}

const KEY = 'storedTicketsIdsGestion';
/** Milliseconds in which the modem makes a change whose end the app does not hear. */
const CHANGING = 180_000;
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

  /** Keeps a ticket, unless its answer may soon be out of date. Without an id the next read makes a new one. */
  storeTicketId(slot: GestionTicketSlot, reference = '', idTicket: TicketId = 0): void {
    const isSettled = Date.now() >= (this.changesUntil.get(slot) ?? 0);
    const id = isSettled ? idTicket : 0;
    this.storage.setJsonData(KEY, {
      ...this.storage.getJsonData<object>(KEY, 'record'),
      [slot]: { idTicket: id, fecha: todayDayMonthYear(), actualizar: !id, reference },
    });
  }

  /** Forgets the tickets in `slots`, because a change makes their answers wrong. */
  forget(slots: readonly GestionTicketSlot[], isDone = false): void {
    for (const slot of slots) {
      const time = slot === 'DISPOSITIVOS_WIFI' ? REJOINING : isDone ? 0 : CHANGING;
      this.changesUntil.set(slot, Date.now() + time);
      this.storeTicketId(slot);
    }
  }

  /**
   * Operator for the run of a change. It forgets the tickets before and after the change, so that the next read asks the
   * modem again and no old answer shows.
   */
  forgetAround<T extends { end: string }>(
    slots: readonly GestionTicketSlot[],
  ): MonoTypeOperatorFunction<T> {
    return (run) =>
      defer(() => {
        this.forget(slots);
        return run.pipe(tap(({ end }) => end !== 'waiting' && this.forget(slots, end === 'done')));
      });
  }
}
