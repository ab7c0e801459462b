import type { IncomingHttpHeaders } from 'node:http';
import { localKeys } from '../src/environments/local-keys.ts';
import type { Operation } from './operation.ts';

const UUID = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/;
const APP = 'ZOVIDAREVERAROVEZORA2R';
const WEB_ADMIN = '024a7796-c84d-58f7-f843-727431392199';

const { subscriptions: keys } = localKeys;

interface Known {
  /** "ZENTA-User", and "ZENTA-Application" where it is another. */
  user?: string;
  application?: string;
  /** The subscription key that it wants. */
  key?: string;
  /** One id serves as service id and PID. */
  sameId?: boolean;
  /** Wants the client's id and secret of the older back ends. */
  client?: boolean;
  destination?: string;
}

const external = (name: keyof typeof keys): Known => ({ user: APP, key: keys[name], sameId: true });

/** By which headers a back end knows the app; named after what `HeaderSets` of the app calls them. */
const sets = {
  /** Convergent operations: `execGetJsonAzure` and its like. */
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
  /** The older back ends. */
  older: { client: true },
  webAdmin: { user: WEB_ADMIN, application: 'app-convergente-admin', sameId: true, client: true },
  // the outside back ends, by the names of `ExternalBackendKinds`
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

/** How the addresses of back ends with these headers begin. All others stand at the cloud gateway. */
const hosts: Partial<Record<HeaderSet, string>> = {
  convergentTest: 'gw2',
  signIn: 'login|gate', // the build's, and the one that the settings name
  older: 'orders',
  webAdmin: 'amazonprime',
  schedulePayment: 'schedule',
};

/** Whether an operation stands where it was asked for: "/api/gw-dev/…". */
export const standsAt = (address: string, { headers, host }: Operation): boolean =>
  new RegExp(`^/api/(${host ?? hosts[headers] ?? 'gw'})-`).test(address);

/** What the real back end would refuse the request for; nothing when all is well. */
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

/** This back end knows the app by fixed values, and is told a line in place of a session. */
function wrongScheduleHeader(headers: IncomingHttpHeaders): string | undefined {
  const { serviceId, application, pid } = localKeys.schedulePayment;
  if (headers['zenta-serviceid'] !== serviceId) return 'ZENTA-ServiceId';
  if (headers['zenta-application'] !== application) return 'ZENTA-Application';
  if (headers['zenta-pid'] !== pid) return 'ZENTA-PID';
  if (headers.authorization) return 'Authorization';
  return undefined;
}
