import type { Customer } from './customer.ts';
import type { Call, Reply } from './operation.ts';
import { refusal } from './operation.ts';
import { ownsService, ticketsOf } from './tickets.ts';
import type { Entry } from './tickets.ts';

interface Network {
  ssid: string;
  password: string;
  bandFrecuency: string;
}

/** One modem for each home, as it is now. */
const modems = new WeakMap<Customer, Map<string, Network[]>>();

function networksOf(customer: Customer, reference: string): Network[] {
  const all = modems.get(customer) ?? new Map<string, Network[]>();
  modems.set(customer, all);
  const name = `ZELK_${reference.slice(-4)}`;
  const found = all.get(reference) ?? [
    { ssid: name, password: `clave${reference}`, bandFrecuency: '2.4GHz' },
    { ssid: `${name}_5G`, password: `clave${reference}`, bandFrecuency: '5GHz' },
  ];
  all.set(reference, found);
  return found;
}

/** By use case, the code that has to come with it. */
const CODES: Readonly<Record<string, string>> = { CREDENTIAL: '20', REBOOT: '27' };

interface Sent {
  subOperation?: string;
  bandFrequency?: string;
  ssidWifi?: string;
  passwordWifi?: string;
  relatedObject: { reference: string };
  additionalData: Entry[];
}

/** What a customer has done to the modem. The result shows with the first query, and stays as it was. */
export function createHomeNetworkTicket({ body, customer }: Call): Reply {
  const sent = body as unknown as Sent;
  const { reference } = sent.relatedObject;
  const entry = (key: string) => sent.additionalData.find((one) => one.key === key)?.value;
  const useCase = entry('useCase') ?? '';
  if (!CODES[useCase] || CODES[useCase] !== sent.subOperation)
    return refusal(400, '400', `${useCase} with ${sent.subOperation}`);
  if (!ownsService(customer, reference)) return refusal(404, '404', `no service ${reference}`);

  const networks = networksOf(customer, reference);
  if (entry('action') === 'UPDATE') {
    const band = sent.bandFrequency ?? '';
    const changed = networks.find(({ bandFrecuency }) => bandFrecuency.startsWith(band));
    if (!changed || !sent.ssidWifi || !sent.passwordWifi) return refusal(400, '400', 'no network');
    changed.ssid = sent.ssidWifi;
    changed.password = sent.passwordWifi;
  }
  const tickets = ticketsOf(customer);
  const ticket = {
    id: 7_000_000 + tickets.length + 1,
    status: 'CREATED',
    preStatus: 'YES',
    type: 'HOME',
    involvement: 'broadband',
    reference,
    useCase,
    creationDate: new Date().toISOString(),
    additionalData: [],
    more: { devices: useCase === 'CREDENTIAL' ? structuredClone(networks) : [] },
    look: () => {
      ticket.status = 'OK';
      return undefined;
    },
  };
  tickets.push(ticket);
  return { body: { id: ticket.id, ticketStatus: 'CREATED' } };
}
