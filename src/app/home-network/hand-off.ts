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
  /** Text for a change without an answer: the modem may have made it. */
  unsure?: string;
  /** Reasons after which an adviser takes over at once, and no card shows. */
  toAdviser: readonly Reason[];
  /** States of the ticket in which the adviser gets it. In any other, he can do nothing with it. */
  handsOver?: readonly string[];
  /** For the reports: states for which they blame the back end, and their word for an end without a result. */
  stopped?: readonly string[];
  empty?: string;
  /** True when the page is empty without the result: then the card leads out of it. */
  isWholePage?: true;
}

const RUNNING = [T.CREATED, T.IN_PROGRESS];

/** What follows a run that did not succeed, by operation. */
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
  /** Texts for an operation whose sheet itself says what has failed. */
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
 * What follows: a card with this text, or the adviser's page, with the ticket that he takes over. With `isUnsure` the
 * customer cannot go back to the button.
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
 * Tells the customer how a run without a result has ended. Before that, `makeRoom` removes what the run still shows;
 * `isOver` says that the customer leaves its page, too. Returns how the customer has left the card.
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
    const way = leadsOut ? HOME_NETWORK : '';
    const exit = await card.openHomeFailure(operation, next.text, next.origin, way);
    if (leadsOut && exit === 'whatsapp')
      await nav.navigateForward(HOME_NETWORK, { replaceUrl: true, animationDirection: 'back' });
    return exit;
  };
}
