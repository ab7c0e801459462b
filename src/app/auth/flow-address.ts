import { Router } from '@angular/router';
import { getAuthFlowLabel, getClientTypeLabel } from './auth-flow';
import { AuthAccess, AuthFlow } from './sign-in-records';

export interface FlowAddress {
  flow: AuthFlow;
  /** Who passes through the flow; a recovery is always the holder's. */
  access: AuthAccess;
  /** Number of the step in the flow. */
  stepOrigin: number;
  /** Words for flow and access in storage keys and analytics; recovery has none for its access. */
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

/** Key that holds how many codes went wrong or, once they are locked, the end of the lock. */
export function otpBlockingKey(channel: 'Sms' | 'Email', { flowWord, accessWord }: FlowAddress) {
  return `${channel}BlockingTime${flowWord}${accessWord}`;
}
