import { Router } from '@angular/router';
import { AuthAccess, AuthFlow } from './sign-in-records';

const FLOW_WORDS = {
  login: 'login',
  register: 'registro',
  'password-recover': 'cambio_clave',
  'mail-recover': 'cambio_correo',
} as const;
const ACCESS_WORDS = { owner: 'titular', user: 'usuario' } as const;

export interface FlowAddress {
  flow: AuthFlow;
  /** Recovery is the holder's. */
  access: AuthAccess;
  /** Where the customer stands in the flow. */
  stepOrigin: number;
  /** How storage keys and analytics call flow and access; recovery has no word for its access. */
  flowWord: (typeof FLOW_WORDS)[AuthFlow];
  accessWord: (typeof ACCESS_WORDS)[AuthAccess] | '';
}

/** Reads the address "/auth-tobe/<flow>/<access>?stepOrigin=<n>", which tells a step whom it serves. */
export function flowAddress(router: Router): FlowAddress {
  const [, , flow, access] = router.url.split(/[/?]/) as [string, string, AuthFlow, AuthAccess];
  return {
    flow,
    access: access === 'user' ? 'user' : 'owner',
    stepOrigin: Number(router.parseUrl(router.url).queryParams['stepOrigin']),
    flowWord: FLOW_WORDS[flow],
    accessWord: ACCESS_WORDS[access] ?? '',
  };
}

/** Counts codes that went wrong; once locked, it holds the end of the lock. */
export function otpBlockingKey(channel: 'Sms' | 'Email', { flowWord, accessWord }: FlowAddress) {
  return `${channel}BlockingTime${flowWord}${accessWord}`;
}
