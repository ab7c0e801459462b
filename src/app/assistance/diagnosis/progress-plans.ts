import { assistanceSettings } from '../../../environments/assistance';
import { FaultPages } from '../addresses';
import { ServiceKinds } from '../fault-codes';
import { isInternetReset, isTvReset, TicketStatus } from '../tickets/ticket-status';
import { ProgressEnd, ProgressPlan } from './progress-run';

const { waits } = assistanceSettings;
/** Milliseconds for each percent of a bar that is full after `seconds`. */
const step = (seconds: number) => seconds * 10;

export type Diagnosed = 'broadband' | 'cableTv' | 'mobile';

export const PROGRESS_PLANS: Readonly<Record<Diagnosed, ProgressPlan>> = {
  [ServiceKinds.broadband]: {
    step: step(waits.internet),
    asksAt: [waits.internetQuery * 1000],
    shortStep: step(waits.short),
  },
  [ServiceKinds.cableTv]: {
    step: step(waits.tv),
    asksAt: [waits.tv * 1000],
    shortStep: step(waits.short),
  },
  [ServiceKinds.mobile]: {
    step: step(waits.mobile),
    asksAt: [33, 66, 100].map((percent) => percent * step(waits.mobile)),
    jumps: true,
  },
};

const RESETS: Readonly<
  Record<Diagnosed, [isReset: (status?: string) => boolean, page: (id: string) => string]>
> = {
  [ServiceKinds.broadband]: [isInternetReset, FaultPages.internetWait],
  [ServiceKinds.cableTv]: [isTvReset, FaultPages.tvWait],
  [ServiceKinds.mobile]: [(status) => status === TicketStatus.RESET_TOTAL, FaultPages.mobileSolved],
};

/** Page that follows a diagnosis: a verdict, unless something was reset or an adviser takes over. */
export function pageAfter(service: Diagnosed, id: string, { adviser, state }: ProgressEnd): string {
  if (adviser) return FaultPages.adviser(id, adviser);
  const [isReset, page] = RESETS[service];
  return isReset(state?.ticketStatus) ? page(id) : FaultPages.verdict(id);
}
