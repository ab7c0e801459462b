import type { IncomingHttpHeaders } from 'node:http';
import { headerCredentials as keys } from '../src/environments/header-credentials.ts';

const UUID = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/;
const APP = 'ZOVIDAREVERAROVEZORA2R';

const signInKeys = Object.values(keys.configurationAzureHeadersLoginToBe);
const { SUSCRIPTION_KEY_PROD, SUSCRIPTION_KEY_TEST, SUSCRIPTION_KEY_DEV } =
  keys.configurationAzureHeaders;
const gatewayKeys = [SUSCRIPTION_KEY_PROD, SUSCRIPTION_KEY_TEST, SUSCRIPTION_KEY_DEV];

/** By which headers a back end knows the app. `sameId`: one id serves as service id and PID. */
const sets = {
  convergent: { user: APP, keys: signInKeys, sameId: false },
  convergentTest: {
    user: 'DUROVAZADAVUVI',
    keys: [...gatewayKeys, keys.gatewayKeyA],
    sameId: true,
  },
  advertising: { user: APP, keys: gatewayKeys, sameId: false },
  bonuses: { user: 'blindaje', keys: gatewayKeys, sameId: false },
  signIn: { user: APP, keys: signInKeys, sameId: true },
};
export type HeaderSet = keyof typeof sets | 'schedulePayment';

/** What the real back end would refuse the request for; nothing when all is well. */
export function wrongHeader(set: HeaderSet, headers: IncomingHttpHeaders): string | undefined {
  if (set === 'schedulePayment') return wrongScheduleHeader(headers);
  const { user, keys: accepted, sameId } = sets[set];
  const [service, pid] = [headers['zenta-serviceid'], headers['zenta-pid']].map(String);
  if (!UUID.test(service ?? '')) return 'ZENTA-ServiceId';
  if (!UUID.test(pid ?? '') || (sameId && pid !== service)) return 'ZENTA-PID';
  if (headers['zenta-application'] !== APP) return 'ZENTA-Application';
  if (headers['zenta-user'] !== user) return 'ZENTA-User';
  const key = String(headers['ocp-apim-subscription-key']);
  return accepted.includes(key) ? undefined : 'Ocp-Apim-Subscription-Key';
}

/** This back end knows the app by fixed values, and is told a line in place of a session. */
function wrongScheduleHeader(headers: IncomingHttpHeaders): string | undefined {
  const { serviceId, application, pid } = keys.headersSchedulePayment;
  if (headers['zenta-serviceid'] !== serviceId) return 'ZENTA-ServiceId';
  if (headers['zenta-application'] !== application) return 'ZENTA-Application';
  if (headers['zenta-pid'] !== pid) return 'ZENTA-PID';
  if (headers.authorization) return 'Authorization';
  return undefined;
}
