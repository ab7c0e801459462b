import type { IncomingHttpHeaders } from 'node:http';
import {
  externalBackendKeys,
  headerCredentials as keys,
} from '../src/environments/header-credentials.ts';

const UUID = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/;
const APP = 'ZOVIDAREVERAROVEZORA2R';
const WEB_ADMIN = '024a7796-c84d-58f7-f843-727431392199';

const signInKeys = Object.values(keys.configurationAzureHeadersLoginToBe);
const { SUSCRIPTION_KEY_PROD, SUSCRIPTION_KEY_TEST, SUSCRIPTION_KEY_DEV } =
  keys.configurationAzureHeaders;
const gatewayKeys = [SUSCRIPTION_KEY_PROD, SUSCRIPTION_KEY_TEST, SUSCRIPTION_KEY_DEV];
const { gatewayKeyA, gatewayKeyB, gatewayKeyC } = keys;

interface Known {
  /** "ZENTA-User", and "ZENTA-Application" where it is another. */
  user?: string;
  application?: string;
  /** Subscription keys that it accepts. */
  keys?: string[];
  /** One id serves as service id and PID. */
  sameId?: boolean;
  /** Wants the client's id and secret of the older back ends. */
  client?: boolean;
  destination?: string;
}

const external = (...accepted: string[]): Known => ({ user: APP, keys: accepted, sameId: true });
const own = (name: keyof typeof externalBackendKeys.development) =>
  external(externalBackendKeys.production[name], externalBackendKeys.development[name]);

/** By which headers a back end knows the app; named after what `HeaderSets` of the app calls them. */
const sets = {
  /** Convergent operations: `execGetJsonAzure` and its like. */
  convergent: { user: APP, keys: signInKeys },
  convergentTest: {
    user: 'DUROVAZADAVUVI',
    keys: [...gatewayKeys, gatewayKeyA],
    sameId: true,
  },
  comPro: { user: APP, keys: [...gatewayKeys, gatewayKeyA], sameId: true },
  retrieveSales: { user: APP, keys: gatewayKeys },
  advertising: { user: APP, keys: gatewayKeys, client: true },
  bonuses: { user: 'blindaje', keys: gatewayKeys },
  webPortal: { user: 'orvenda', keys: gatewayKeys },
  tickets: { user: APP, keys: gatewayKeys },
  penalties: { user: APP, keys: [gatewayKeyB, gatewayKeyC] },
  signIn: { user: APP, keys: signInKeys, sameId: true },
  /** The older back ends. */
  older: { client: true },
  webAdmin: { user: WEB_ADMIN, application: 'app-convergente-admin', sameId: true, client: true },
  // the outside back ends, by the names of `ExternalBackendKinds`
  site_address: own('site_address'),
  service_availability: own('service_availability'),
  customer_information: own('customer_information'),
  work_order: own('work_order'),
  scoring: own('scoring'),
  sales: external(externalBackendKeys.production.sales, gatewayKeyA),
  dovrin: external(gatewayKeyB, gatewayKeyC),
  geographic_address: external(gatewayKeyA, gatewayKeyB),
  appoitment: { ...external(gatewayKeyA, gatewayKeyB), destination: 'Agendador' },
} satisfies Record<string, Known>;
export type HeaderSet = keyof typeof sets | 'schedulePayment';

/** What the real back end would refuse the request for; nothing when all is well. */
export function wrongHeader(set: HeaderSet, headers: IncomingHttpHeaders): string | undefined {
  if (set === 'schedulePayment') return wrongScheduleHeader(headers);
  const { user, application = APP, keys: accepted, sameId, client, destination }: Known = sets[set];
  const hasClient = headers['x-ibm-client-id'] && headers['x-ibm-client-secret'];
  if (client && !hasClient) return 'X-IBM-Client-Id';
  if (destination && headers['destination'] !== destination) return 'Destination';
  if (!user) return undefined;
  const [service, pid] = [headers['zenta-serviceid'], headers['zenta-pid']].map(String);
  if (!UUID.test(service ?? '')) return 'ZENTA-ServiceId';
  if (!UUID.test(pid ?? '') || (sameId && pid !== service)) return 'ZENTA-PID';
  if (headers['zenta-application'] !== application) return 'ZENTA-Application';
  if (headers['zenta-user'] !== user) return 'ZENTA-User';
  const key = String(headers['ocp-apim-subscription-key']);
  return !accepted || accepted.includes(key) ? undefined : 'Ocp-Apim-Subscription-Key';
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
