import { Router } from '@angular/router';
import { getAuthFlowLabel, getClientTypeLabel } from './auth-flow';
import { AuthAccess, AuthFlow } from './sign-in-records';

export interface FlowAddress {
  flow: AuthFlow;
  /** Role of the customer; always "owner" in a recovery. */
  access: AuthAccess;
  /** Number of the step in the flow. */
  stepOrigin: number;
  /** Names of flow and access in storage keys and analytics: "registro", "titular"; a recovery has no access. */
  flowWord: string;
  accessWord: string;
}

/** Reads flow, role and step from the address: "/auth-tobe/<flow>/<access>?stepOrigin=<n>". */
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

/** Storage key for the number of failed codes or, after the fifth, for the end of the lock. */
export function otpBlockingKey(channel: 'Sms' | 'Email', { flowWord, accessWord }: FlowAddress) {
  return `${channel}BlockingTime${flowWord}${accessWord}`;
}
