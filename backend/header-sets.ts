import type { IncomingHttpHeaders } from 'node:http';
import { localKeys } from '../src/environments/local-keys.ts';
import type { Operation } from './operation.ts';

const UUID = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/;
const APP = 'ZOVIDAREVERAROVEZORA2R';
const WEB_ADMIN = '024a7796-c84d-58f7-f843-727431392199';

const { subscriptions: keys } = localKeys;

interface Known {
  /** Value of "ZENTA-User"; `application` is "ZENTA-Application" where it is not the usual one. */
  user?: string;
  application?: string;
  /** Subscription key that the back end expects. */
  key?: string;
  /** True when service id and PID have to be the same. */
  sameId?: boolean;
  /** True when the id and secret for the older back ends are needed. */
  client?: boolean;
  destination?: string;
}

const external = (name: keyof typeof keys): Known => ({ user: APP, key: keys[name], sameId: true });

/** Headers by which each back end knows the app; the names are those of the app's `HeaderSets`. */
const sets = {
  /** Headers of the convergent operations: `execGetJsonAzure` and the like. */
  convergent: { user: APP, key: keys.signIn },
  convergentTest: {
    user: 'DUROVAZADAVUVI',
    key: keys.comPro,
    sameId: true,
  },
  comPro: { user: APP, key: keys.comPro, sameId: true },
  retrieveSales: { user: APP, key: keys.gateway },
  advertising: { user: APP, key: keys.gateway, client: true },
  bonuses: { user: 'blindaje', key: keys.gateway },
  webPortal: { user: 'orvenda', key: keys.gateway },
  tickets: { user: APP, key: keys.gateway },
  penalties: { user: APP, key: keys.penalties },
  signIn: { user: APP, key: keys.signIn, sameId: true },
  /** Headers of the older back ends. */
  older: { client: true },
  webAdmin: { user: WEB_ADMIN, application: 'app-convergente-admin', sameId: true, client: true },
  // headers of the outside back ends, by the names of `ExternalBackendKinds`
  site_address: external('site_address'),
  service_availability: external('service_availability'),
  customer_information: external('customer_information'),
  work_order: external('work_order'),
  scoring: external('scoring'),
  sales: external('sales'),
  dovrin: external('dovrin'),
  geographic_address: external('geographic_address'),
  appoitment: { ...external('appoitment'), destination: 'Agendador' },
} satisfies Record<string, Known>;
export type HeaderSet = keyof typeof sets | 'schedulePayment';

/** Start of the addresses of back ends with these headers. All others are at the cloud gateway. */
const hosts: Partial<Record<HeaderSet, string>> = {
  convergentTest: 'gw2',
  signIn: 'login|gate', // the address of the build, and the one in the settings
  older: 'orders',
  webAdmin: 'amazonprime',
  schedulePayment: 'schedule',
};

/** True when the address is the right one for an operation: "/api/gw-dev/…". */
export const standsAt = (address: string, { headers, host }: Operation): boolean =>
  new RegExp(`^/api/(${host ?? hosts[headers] ?? 'gw'})-`).test(address);

/** Name of the header for which the real back end would refuse the request; undefined when all are right. */
export function wrongHeader(set: HeaderSet, headers: IncomingHttpHeaders): string | undefined {
  if (set === 'schedulePayment') return wrongScheduleHeader(headers);
  const { user, application = APP, key, sameId, client, destination }: Known = sets[set];
  const hasClient =
    headers['x-ibm-client-id'] === localKeys.clientId &&
    headers['x-ibm-client-secret'] === localKeys.clientSecret;
  if (client && !hasClient) return 'X-IBM-Client-Id';
  if (destination && headers['destination'] !== destination) return 'Destination';
  if (!user) return undefined;
  const [service, pid] = [headers['zenta-serviceid'], headers['zenta-pid']].map(String);
  if (!UUID.test(service ?? '')) return 'ZENTA-ServiceId';
  if (!UUID.test(pid ?? '') || (sameId && pid !== service)) return 'ZENTA-PID';
  if (headers['zenta-application'] !== application) return 'ZENTA-Application';
  if (headers['zenta-user'] !== user) return 'ZENTA-User';
  const sent = headers['ocp-apim-subscription-key'];
  return !key || sent === key ? undefined : 'Ocp-Apim-Subscription-Key';
}

/**
 * Wrong header of a request for scheduled payments. This back end expects fixed values, and a line in place of
 * a session.
 */
function wrongScheduleHeader(headers: IncomingHttpHeaders): string | undefined {
  const { serviceId, application, pid } = localKeys.schedulePayment;
  if (headers['zenta-serviceid'] !== serviceId) return 'ZENTA-ServiceId';
  if (headers['zenta-application'] !== application) return 'ZENTA-Application';
  if (headers['zenta-pid'] !== pid) return 'ZENTA-PID';
  if (headers.authorization) return 'Authorization';
  return undefined;
}
