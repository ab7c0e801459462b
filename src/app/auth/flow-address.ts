import { Router } from '@angular/router';
import { getAuthFlowLabel, getClientTypeLabel } from './auth-flow';
import { AuthAccess, AuthFlow } from './sign-in-records';

export interface FlowAddress {
  flow: AuthFlow;
  /** Recovery is the holder's. */
  access: AuthAccess;
  /** Where the customer stands in the flow. */
  stepOrigin: number;
  /** How storage keys and analytics call flow and access; recovery has no word for its access. */
  flowWord: string;
  accessWord: string;
}

/** Reads the address "/auth-tobe/<flow>/<access>?stepOrigin=<n>", which tells a step whom it serves. */
export function flowAddress(router: Router): FlowAddress {
  const [, , flow = '', access = ''] = router.url.split(/[/?]/);
  return {
    flow: flow as AuthFlow,
    access: access === 'user' ? 'user' : 'owner',
    stepOrigin: Number(router.parseUrl(router.url).queryParams['stepOrigin'] ?? 1),
    flowWord: getAuthFlowLabel(flow),
    accessWord: getClientTypeLabel(access),
  };
}

/** Counts codes that went wrong; once locked, it holds the end of the lock. */
export function otpBlockingKey(channel: 'Sms' | 'Email', { flowWord, accessWord }: FlowAddress) {
  return `${channel}BlockingTime${flowWord}${accessWord}`;
}
