import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { FaultCardExit } from '../assistance/fault-card/fault-card-events';
import { FaultCardService } from '../assistance/fault-card/fault-card.service';
import { FailOrigin, FaultMessages } from '../assistance/fault-card/fault-texts';
import { TicketId } from '../assistance/tickets/ticket-records';
import { TicketEnd } from '../assistance/tickets/ticket-run.service';
import { TicketStatus as T } from '../assistance/tickets/ticket-status';
import { TicketUseCase as U } from '../assistance/tickets/use-cases';
import { MainRoutes } from '../core/constants/main-routes';

export const HOME_NETWORK = `/${MainRoutes.gestionhogar}`;

type Failure = Exclude<TicketEnd, { end: 'handled' }>;
/** Why a run has no result. "nameless": the ticket was taken, but has no id. "done": the answer lacks the result. */
type Reason = Exclude<Failure['end'], 'failed'> | 'creation' | 'query' | 'nameless';

interface Row {
  /** Text of the card. */
  text: string;
  /** Text for a change that got no answer: the modem may have made the change. */
  unsure?: string;
  /** Reasons after which an adviser takes over at once, and no card shows. */
  toAdviser: readonly Reason[];
  /** Ticket states in which the adviser takes over the ticket. In any other state the adviser cannot use the ticket. */
  handsOver?: readonly string[];
  /** Ticket states for which the reports name the back end as the origin of the failure. */
  stopped?: readonly string[];
  /** Origin in the reports when the answer lacks the result. */
  empty?: string;
  /** True when the page is empty without the result: then the card leads out of the page. */
  isWholePage?: true;
}

const RUNNING = [T.CREATED, T.IN_PROGRESS];

/** Cards and hand-overs after a run that did not succeed, by operation. */
const ROWS = {
  [U.CREDENCIALES]: {
    text: FaultMessages.BAD_REQ_GESTION_REDES,
    toAdviser: ['nameless', 'adviser', 'spent'],
    handsOver: [...RUNNING, T.WSP_WIFI],
    empty: FailOrigin.FAIL_OTHER,
    isWholePage: true,
  },
  [U.UPDATE_CREDENTIAL]: {
    text: FaultMessages.BAD_REQ_GESTION_UPDATE_CREDENTIAL,
    unsure: FaultMessages.UNSURE_UPDATE_CREDENTIAL,
    toAdviser: ['query', 'adviser', 'spent'],
    handsOver: [...RUNNING, T.WSP_WIFI],
  },
  [U.DISPOSITIVOS]: {
    text: FaultMessages.BAD_REQ_GESTION_DEVICES,
    toAdviser: ['refused', 'nameless', 'adviser', 'spent'],
    handsOver: [T.WSP_WIFI],
    isWholePage: true,
  },
  /** Only for a change that got no answer: the sheet itself tells the customer of any other failure. */
  [U.TOGGLE_BAND]: {
    text: FaultMessages.UNSURE_CHANGE,
    unsure: FaultMessages.UNSURE_CHANGE,
    toAdviser: [],
  },
  [U.NATEO]: {
    text: FaultMessages.BAD_REQ_GESTION_NATEO,
    unsure: FaultMessages.UNSURE_CHANGE,
    toAdviser: ['refused', 'nameless'],
    stopped: [T.WA_DEFAULT],
  },
  [U.REFRESH]: {
    text: FaultMessages.BAD_REQ_GESTION_LISTAR_DECOS,
    toAdviser: ['query'],
    stopped: [T.WA_DEFAULT],
  },
  [U.REBOOT]: {
    text: FaultMessages.BAD_REQ_GESTION_REBOOT_MODEM,
    toAdviser: ['adviser'],
    handsOver: [T.WSP_WIFI],
    stopped: RUNNING,
  },
  [U.RESET_FACTORY]: {
    text: FaultMessages.BAD_REQ_GESTION_RESET_FACTORY,
    unsure: FaultMessages.UNSURE_RESET_FACTORY,
    toAdviser: ['query', 'adviser', 'spent'],
    handsOver: [...RUNNING, T.WA_DEFAULT, T.WSP_WIFI],
  },
} satisfies Record<string, Row>;

export type HomeOperation = keyof typeof ROWS;

function reasonOf(end: Failure): Reason {
  if (end.end === 'failed') return end.step;
  const isTaken = end.end === 'refused' && end.status && end.status !== T.ERROR_BACKEND;
  return isTaken ? 'nameless' : end.end;
}

function ticketOf(end: Failure, { handsOver = [] }: Row): TicketId | null {
  if ('state' in end) return handsOver.includes(end.state.ticketStatus ?? '') ? end.id : null;
  return end.end === 'failed' && end.step === 'query' && handsOver.length ? end.id : null;
}

function originOf(end: Failure, reason: Reason, { stopped = [], empty }: Row): string {
  switch (reason) {
    case 'query':
      return FailOrigin.FAIL_HTTP_STATUS;
    case 'creation':
    case 'unanswered':
      return FailOrigin.FAIL_HTTP_CREAR;
    case 'refused':
    case 'nameless':
      return FailOrigin.FAIL_BACKEND_CREAR;
    default: {
      if (reason === 'done') return empty ?? FailOrigin.FAIL_FCR;
      const status = ('state' in end && end.state.ticketStatus) || '';
      return stopped.includes(status) ? FailOrigin.FAIL_BACKEND_STATUS : FailOrigin.FAIL_FCR;
    }
  }
}

/**
 * Next step: a card with this text, or the adviser's page with the ticket that the adviser takes over. With `isUnsure`
 * the customer cannot go back to the button.
 */
export type StepAfterFailure =
  { text: string; origin: string; isUnsure?: true } | { ticket: TicketId | null };

export function afterFailure(operation: HomeOperation, end: Failure): StepAfterFailure {
  const row: Row = ROWS[operation];
  const reason = reasonOf(end);
  if (row.toAdviser.includes(reason)) return { ticket: ticketOf(end, row) };
  if (end.end === 'unanswered' && row.unsure)
    return { text: row.unsure, origin: originOf(end, reason, row), isUnsure: true };
  const isCut = end.end === 'failed' || end.end === 'unanswered';
  const more = FaultMessages.BAD_REQ_ATENTION_WHATSAPP;
  return {
    text: isCut && !row.text.endsWith(more) ? row.text + more : row.text,
    origin: originOf(end, reason, row),
  };
}

/**
 * Returns a function that tells the customer how a run without a result has ended, and resolves to the way in which the
 * customer has left the card. It first calls `makeRoom`, which removes the run's spinner or form; `isOver` is true when
 * the customer also leaves the run's page.
 */
export function failedRun() {
  const nav = inject(NavController);
  const card = inject(FaultCardService);
  return async (
    operation: HomeOperation,
    end: TicketEnd,
    makeRoom: (isOver: boolean) => unknown = () => null,
  ): Promise<FaultCardExit | null> => {
    if (end.end === 'handled') return null;
    const next = afterFailure(operation, end);
    const isAdviser = 'ticket' in next;
    const isUnsure = !isAdviser && !!next.isUnsure;
    await makeRoom(isAdviser || isUnsure);
    if (isAdviser) {
      const ticket = encodeURIComponent(String(next.ticket));
      await nav.navigateForward(`${HOME_NETWORK}/autogestion-whatsapp/${ticket}/${operation}`, {
        replaceUrl: true,
      });
      return null;
    }
    const { isWholePage }: Row = ROWS[operation];
    const leadsOut = isWholePage || isUnsure;
    const nextPage = leadsOut ? HOME_NETWORK : '';
    const exit = await card.openHomeFailure(operation, next.text, next.origin, nextPage);
    if (leadsOut && exit === 'whatsapp')
      await nav.navigateForward(HOME_NETWORK, { replaceUrl: true, animationDirection: 'back' });
    return exit;
  };
}
