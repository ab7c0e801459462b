import { HttpErrorResponse } from '@angular/common/http';
import { LmaErrorReply } from './lma-records';

/** Outcomes that the page for results shows: results, and questions before an order. */
const RESULTS = [
  'correct_af', // an own line joins
  'correct_ot', // another holder's line is invited
  'correct_op', // another operator's line is invited
  'correct_nl', // a new line was asked for
  'correct_ma', // no more lines can join
  'ask_df', // should a line leave?
  'ask_rn', // should an invitation be sent again?
  'ask_eln', // should an invitation be deleted?
] as const;
export type ResultOutcome = (typeof RESULTS)[number];

/** Reasons why a line cannot join, or not yet. */
const REFUSALS = [
  'errNoAfiliado',
  'errPorDeuda',
  'errLineaJX',
  'errNoActiva',
  'errSoloPost',
  'errNoAplica',
  'errNoCambia', // a line cannot leave, or an invitation cannot be deleted
  'errInt48Horas',
  'errProxBen',
  'errPedProd',
  'error_30_antiguedad',
] as const;
export type RefusalOutcome = (typeof REFUSALS)[number];

/** Outcomes with a page of their own. */
export type ShownOutcome = ResultOutcome | RefusalOutcome;

/** Notices that the list of lines shows once. */
const NOTICES = ['desinroll', 'resend', 'cancel', 'unanswered'] as const;
export type Notice = (typeof NOTICES)[number];

/** Mistakes in a number, which show below its field. */
export type Mark = 'noZelkoran' | 'noDNI';

/**
 * Result of an answer, which decides what shows next. "next" lets the page go on. "unknown" means that an order may
 * have been taken, and that the app cannot find out.
 */
export type Outcome = ShownOutcome | Notice | Mark | 'error' | 'next' | 'unknown';

const isOneOf =
  <T extends string>(list: readonly T[]) =>
  (text: string | null): text is T =>
    (list as readonly (string | null)[]).includes(text);
export const isResultOutcome = isOneOf(RESULTS);
export const isRefusalOutcome = isOneOf(REFUSALS);
export const isNotice = isOneOf(NOTICES);

interface Outcomes {
  /** Outcomes by the status in the reply. */
  replies: Readonly<Record<string, Outcome>>;
  /** Outcomes by the code of a refusal; any other is an error. */
  failures?: Readonly<Record<string, Outcome>>;
  /** Outcome for an unknown status; without it the page stays as it is. */
  other?: Outcome;
}

/** Refusals that several operations have for a line. */
const LINE = {
  ER002: 'errNoActiva',
  ER003: 'errSoloPost',
  ER004: 'errNoAplica',
  ER005: 'errPorDeuda',
  ER006: 'errLineaJX',
} as const;

/** Outcomes of each operation. "OK" and "Ok" are different answers. */
const OUTCOMES = {
  validateCustomer: {
    replies: { OK: 'next', MAX: 'correct_ma', Error: 'error' },
    failures: {
      ER002: 'errInt48Horas',
      ER004: 'errNoAplica',
      ER005: 'errProxBen',
      ER006: 'errProxBen',
      ER007: 'correct_ma',
    },
  },
  /** Any reply to this operation and the next one is a success: they have no status. */
  getOffer: { replies: {}, other: 'next' },
  retriveLines: { replies: {}, other: 'next' },
  validateLine: {
    replies: { OK: 'next' },
    failures: { ...LINE, ROER002: 'errNoAfiliado' },
    other: 'error',
  },
  validateLineInv: {
    replies: { Ok: 'correct_ot', Error001: 'errNoAfiliado', '': 'error' },
    failures: {
      ...LINE,
      ER007: 'correct_ma',
      ER018: 'error_30_antiguedad',
      CER001: 'noZelkoran',
      CER002: 'noDNI',
    },
  },
  createInvPorta: { replies: { OK: 'correct_op', Error: 'error' } },
  createInvAlta: { replies: { OK: 'correct_nl', Error: 'error' } },
  acceptCondition: {
    replies: {
      OK: 'correct_af',
      Error: 'error',
      Error1020: 'errPedProd',
      ER018: 'error_30_antiguedad',
    },
  },
  affiliates: { replies: { OK: 'next' }, other: 'error' },
  disenroll: { replies: { Ok: 'desinroll' }, failures: { ER004: 'errNoCambia' } },
  resend: {
    replies: { Ok: 'resend' },
    failures: { ER004: 'errNoAplica', ER006: 'errLineaJX', ER007: 'correct_ma' },
  },
  cancel: { replies: { Ok: 'cancel' }, failures: { ER004: 'errNoCambia' } },
} satisfies Record<string, Outcomes>;

export type LmaOperation = keyof typeof OUTCOMES;

const rowOf = (table: Readonly<Record<string, Outcome>> = {}, key: unknown) =>
  typeof key === 'string' && Object.hasOwn(table, key) ? table[key] : undefined;

/** Outcome of a reply; undefined for an unknown status, unless the operation has an `other` outcome. */
export function outcomeOfReply(operation: LmaOperation, status: unknown): Outcome | undefined {
  const { replies, other }: Outcomes = OUTCOMES[operation];
  return rowOf(replies, status) ?? other;
}

export function outcomeOfFailure(operation: LmaOperation, error: unknown): Outcome {
  const { failures }: Outcomes = OUTCOMES[operation];
  const body = error instanceof HttpErrorResponse ? (error.error as LmaErrorReply | null) : null;
  return rowOf(failures, body?.code) ?? 'error';
}
