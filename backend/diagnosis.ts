import type { Entry, Ticket } from './tickets.ts';
import { verdicts } from './verdicts.ts';

/** Statuses of a diagnosis that ends well, by service. */
const CURED: Readonly<Record<string, string>> = { cableTv: 'REFRESH', mobile: 'RESET_TOTAL' };
const INTERNET_CURED = 'RESET RESET RESET_SOLVED';
const STATUS =
  /^(CREATED|IN_PROGRESS|WA_DEFAULT|SOLVED|RESET\w*|REFRESH\w*|WHATSAPP|GENERIC|FAULT|ERROR_BACKEND|HTTP500)$/;
const WITH_VERDICT = ['WHATSAPP', 'GENERIC', 'FAULT'];

export interface Script {
  /** Number of creations that are refused. */
  refusals: number;
  /** Statuses for the successive queries; the last one repeats. */
  statuses: string[];
  /** Name of the verdict, as in `verdicts()`. */
  window?: string;
  /** Seconds that a refresh has run when the customer comes back to it. */
  seconds?: string;
}

/**
 * Script for a ticket, from the text that the customer writes as "Detalle del problema". "RESET RESET
 * RESET_SOLVED" are the answers to the successive queries; "HTTP500" is a query that fails, and each
 * "ERROR_BACKEND" at the start refuses one creation. "FAULT deuda" names the verdict, "REFRESH 60" the seconds
 * that a refresh has run. After any other text the diagnosis ends well.
 */
export function scriptOf(detail: string, involvement: string): Script {
  const words = detail.trim().split(/\s+/);
  const isStatus = (word: string) => STATUS.test(word);
  const statuses = isStatus(words[0]) ? words.filter(isStatus) : [];
  const refusals = statuses.filter((word) => word === 'ERROR_BACKEND').length;
  const left = statuses.slice(refusals);
  return {
    refusals,
    statuses: left.length ? left : (CURED[involvement] ?? INTERNET_CURED).split(' '),
    ...(statuses.length && {
      window: words.find((word) => /^[a-z]+$/.test(word)),
      seconds: words.find((word) => /^\d+$/.test(word)),
    }),
  };
}

/** Makes a ticket follow its script: each query moves it one step on. */
export function follow(
  ticket: Ticket,
  { statuses, window, seconds }: Script,
  pages: string,
): Ticket {
  const since = Date.now();
  const facts = (status: string): Entry[] => {
    const run = String(Math.round((Date.now() - since) / 1000));
    if (status === 'REFRESH') return [{ key: 'TIME', value: seconds ?? run }];
    return WITH_VERDICT.includes(status)
      ? verdicts(window ?? (status === 'WHATSAPP' ? 'whatsapp' : 'averia'), pages)
      : [];
  };
  ticket.look = () => {
    const next = statuses.length > 1 ? statuses.shift()! : statuses[0];
    if (next === 'HTTP500') return { status: 500 };
    if (next !== ticket.status) {
      ticket.preStatus = ticket.status;
      ticket.status = next;
    }
    ticket.additionalData = facts(next);
    return undefined;
  };
  return ticket;
}
