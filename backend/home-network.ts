import type { Customer } from './customer.ts';
import type { Call, Reply } from './operation.ts';
import { refusal } from './operation.ts';
import { changeRules } from './port-rules.ts';
import type { PortRule } from './port-rules.ts';
import { newTicketId, ownsService, ticketsOf } from './tickets.ts';
import type { Entry } from './tickets.ts';

interface Network {
  ssid: string;
  password: string;
  bandFrecuency: string;
  status: 'VISIBLE' | 'OCULTO';
}

interface Modem {
  networks: Network[];
  rules: PortRule[];
  /** Addresses of the boxes at the televisions. */
  decoders: string[];
}

interface TvService {
  productType: string;
  publicId: string;
  svaDecos?: unknown[];
}

/** Modems in their present state, one for each home. */
const modems = new WeakMap<Customer, Map<string, Modem>>();

function modemOf(customer: Customer, reference: string): Modem {
  const all = modems.get(customer) ?? new Map<string, Modem>();
  modems.set(customer, all);
  const found = all.get(reference) ?? {
    networks: factoryNetworks(reference),
    rules: structuredClone(customer.portRules?.[reference] ?? []),
    decoders: decodersOf(customer, reference),
  };
  all.set(reference, found);
  return found;
}

/** Networks of a new modem, as on its sticker. */
function factoryNetworks(reference: string): Network[] {
  const name = `ZELK_${reference.slice(-4)}`;
  const password = `clave${reference}`;
  return [
    { ssid: name, password, bandFrecuency: '2.4GHz', status: 'VISIBLE' },
    { ssid: `${name}_5G`, password, bandFrecuency: '5GHz', status: 'VISIBLE' },
  ];
}

function decodersOf({ products }: Customer, reference: string): string[] {
  const services = products.flatMap(({ subProducts }) => (subProducts ?? []) as TvService[]);
  const television = services.find(
    ({ productType, publicId }) => productType === 'cableTv' && publicId === reference,
  );
  if (!television) return [];
  // every television has a box, also where the inventory lists none
  const { length } = television.svaDecos ?? [];
  return Array.from({ length: length || 1 }, (_, i) => `192.168.1.${200 + i}`);
}

/** Devices that are connected to every modem. */
const devices = ([slow, fast]: Network[]) => [
  {
    hostName: 'Celular de Ana',
    status: 'Activo',
    bandFrecuency: '5GHz',
    ssid: fast?.ssid,
    deviceMac: 'A4:5E:60:C2:11:9F',
    deviceIp: '192.168.1.12',
    latencyLevel: JSON.stringify({ power: '-42 dBm', status: "Óptimo'" }),
  },
  {
    hostName: 'Impresora de la oficina del segundo piso',
    status: 'Inactivo',
    bandFrecuency: '2.4GHz',
    ssid: slow?.ssid,
    deviceMac: 'B8:27:EB:10:4D:02',
    deviceIp: '192.168.1.31',
    latencyLevel: '',
  },
  {
    hostName: 'Consola',
    status: 'Activo',
    bandFrecuency: 'LAN',
    ssid: '',
    deviceMac: '00:1F:A7:33:90:7B',
    deviceIp: '192.168.1.20',
    latencyLevel: JSON.stringify({ power: '', status: '' }),
  },
];

interface Sent {
  subOperation?: string;
  bandFrequency?: string;
  ssidWifi?: string;
  passwordWifi?: string;
  relatedObject: { involvement: string; reference: string };
  additionalData: Entry[];
}

/** Does an operation and gives its result; null when the request is wrong. */
type Work = (modem: Modem, sent: Sent, entry: (key: string) => string | undefined) => unknown;

const networkOf = ({ networks }: Modem, { bandFrequency = '-' }: Sent) =>
  networks.find(({ bandFrecuency }) => bandFrecuency.startsWith(bandFrequency));

/** Operations by use case: the code that has to come with each, and its work. */
const OPERATIONS: Readonly<Record<string, readonly [code: string, work: Work]>> = {
  CREDENTIAL: [
    '20',
    (modem, sent, entry) => {
      if (entry('action') === 'UPDATE') {
        const changed = networkOf(modem, sent);
        const { ssidWifi = changed?.ssid, passwordWifi = changed?.password } = sent;
        if (!changed || !ssidWifi || !passwordWifi) return null;
        changed.ssid = ssidWifi;
        changed.password = passwordWifi;
      }
      return modem.networks.map(({ ssid, password, bandFrecuency }) => ({
        ssid,
        password,
        bandFrecuency,
      }));
    },
  ],
  TOGGLE_BAND: [
    '21',
    (modem, sent, entry) => {
      const changed = networkOf(modem, sent);
      const status = ({ HIDDEN: 'OCULTO', SHOW: 'VISIBLE' } as const)[entry('action') ?? ''];
      if (!changed || !status) return null;
      changed.status = status;
      return undefined;
    },
  ],
  BAND_STATUS: [
    '22',
    ({ networks }) => networks.map(({ bandFrecuency, status }) => ({ bandFrecuency, status })),
  ],
  DEVICES: ['23', ({ networks }) => devices(networks)],
  NAT: [
    '26',
    (modem, { additionalData }, entry) => {
      const rules = changeRules(modem.rules, additionalData, entry('technology') === 'HFC');
      if (rules) modem.rules = rules;
      return rules;
    },
  ],
  REBOOT: ['27', () => []],
  RESET: [
    '31',
    (modem, { relatedObject }) => {
      modem.networks = factoryNetworks(relatedObject.reference);
      modem.rules = [];
      return [];
    },
  ],
  REFRESH: [
    '55',
    ({ decoders }, _, entry) => {
      if (entry('action') === 'REQUEST') return decoders.map((deviceIp) => ({ deviceIp }));
      const chosen = entry('decoderlist')?.split(',') ?? [];
      return chosen.length && chosen.every((one) => decoders.includes(one)) ? [] : null;
    },
  ],
};

/**
 * Creates a ticket for an operation on the modem, and does the operation at once. The ticket keeps the result, also
 * when the modem changes later.
 */
export function createHomeNetworkTicket({ body, customer }: Call): Reply {
  const sent = body as unknown as Sent;
  const { reference } = sent.relatedObject;
  const entry = (key: string) => sent.additionalData.find((one) => one.key === key)?.value;
  const useCase = entry('useCase') ?? '';
  const [code, work] = OPERATIONS[useCase] ?? [];
  if (!work || code !== sent.subOperation)
    return refusal(400, '400', `${useCase} with ${sent.subOperation}`);
  if (!ownsService(customer, reference)) return refusal(404, '404', `no service ${reference}`);

  const found = work(modemOf(customer, reference), sent, entry);
  if (found === null) return refusal(400, '400', `${useCase}: ${JSON.stringify(sent)}`);
  const tickets = ticketsOf(customer);
  const ticket = {
    id: newTicketId(),
    status: 'CREATED',
    preStatus: 'YES',
    type: 'HOME',
    involvement: sent.relatedObject.involvement,
    reference,
    useCase,
    creationDate: new Date().toISOString(),
    additionalData: [],
    more: { devices: structuredClone(found) },
    look: () => {
      ticket.status = 'OK';
      return undefined;
    },
  };
  tickets.push(ticket);
  return { body: { id: ticket.id, ticketStatus: 'CREATED' } };
}
