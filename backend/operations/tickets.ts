import { follow, scriptOf } from '../diagnosis.ts';
import { inDays } from '../days.ts';
import { createHomeNetworkTicket } from '../home-network.ts';
import type { Call, Operations, Reply } from '../operation.ts';
import { refusal } from '../operation.ts';
import type { Entry } from '../tickets.ts';
import { isClosed, newTicketId, ownsService, ticketsOf } from '../tickets.ts';

const TICKETS = 'api-ne-customer-breakdownsconvergent-oc/v1/tickets';
const A_DAY = 2;

/** Keys that a diagnosis has to send, in this order: first those about the customer. */
const CONTACT =
  'problemDetail contactEmail contactTelephoneNumber contactName contactLastName problemStartDate';
const ENTRIES: Readonly<Record<string, string[]>> = {
  broadband: [`technology ${CONTACT} useCase`],
  cableTv: [CONTACT, `useCase technology ${CONTACT}`],
  mobile: ['useCase technology'],
};

interface Sent {
  severity: string;
  relatedObject: { involvement: string; reference: string };
  additionalData: Entry[];
}

/** Number of creations that a script has refused so far. */
const refused = new WeakMap<object, number>();

const ofToday = (ticket: { creationDate: string }) =>
  inDays((Date.parse(ticket.creationDate) - Date.now()) / 86_400_000) === inDays(0);

function createDiagnosis({ body, customer, origin }: Call): Reply {
  const { relatedObject, additionalData } = body as unknown as Sent;
  const { involvement, reference } = relatedObject;
  const keys = additionalData.map(({ key }) => key).join(' ');
  const wanted = (ENTRIES[involvement] ?? []).map(
    (more) => `nationalIdType nationalId productIdentifier ${more}`,
  );
  if (!wanted.includes(keys)) return refusal(400, '400', `${involvement} with ${keys}`);
  const entry = (key: string) => additionalData.find((one) => one.key === key)?.value ?? '';
  if (!ownsService(customer, reference) || entry('nationalId') !== customer.documentNumber)
    return refusal(404, '404', `no service ${reference}`);

  const script = scriptOf(entry('problemDetail'), involvement);
  const count = refused.get(customer) ?? 0;
  if (count < script.refusals) {
    refused.set(customer, count + 1);
    return { body: { ticketStatus: 'ERROR_BACKEND' } };
  }
  refused.delete(customer);

  const tickets = ticketsOf(customer);
  const ticket = follow(
    {
      id: newTicketId(),
      status: 'CREATED',
      preStatus: null,
      type: 'Diagnostico',
      involvement,
      reference,
      useCase: entry('useCase') || involvement,
      creationDate: new Date().toISOString(),
      additionalData: [],
    },
    script,
    origin.pages,
  );
  tickets.push(ticket);
  return { body: { id: ticket.id, ticketStatus: ticket.status } };
}

/** Operations for the faults that customers report, and for their diagnosis. */
export default {
  [`POST ${TICKETS}`]: {
    headers: 'tickets',
    answer: (call) =>
      call.body['severity'] === 'minor' ? createHomeNetworkTicket(call) : createDiagnosis(call),
  },

  [`GET ${TICKETS}`]: {
    headers: 'tickets',
    answer: ({ query, customer }) => {
      const asked = (key: string) => query.get(key) ?? '';
      if (asked('type') !== 'Diagnostico' || asked('nationalId') !== customer.documentNumber)
        return refusal(400, '400', 'type or document');
      const diagnoses = ticketsOf(customer).filter(({ type }) => type === 'Diagnostico');
      const open = diagnoses.findLast(
        (ticket) =>
          !isClosed(ticket) &&
          ticket.involvement === asked('involvement') &&
          ticket.reference === asked('reference') &&
          (ticket.involvement !== 'broadband' || ticket.useCase === asked('useCase')),
      );
      if (open) {
        const { id: ticketId, status: ticketStatus, additionalData } = open;
        return { body: { ticketId, ticketStatus, additionalData } };
      }
      const isFull = diagnoses.filter(ofToday).length >= A_DAY;
      return { body: isFull ? { ticketStatus: 'NOT_MORE_TICKETS' } : {} };
    },
  },

  [`GET ${TICKETS}/{id}/status`]: {
    headers: 'tickets',
    answer: ({ ids, customer }) => {
      const ticket = ticketsOf(customer).find(({ id }) => String(id) === ids['id']);
      if (!ticket) return refusal(404, '404', 'unknown ticket');
      const failed = ticket.look?.();
      if (failed) return failed;
      const { id, status: ticketStatus, preStatus, type, additionalData, creationDate } = ticket;
      return {
        body: { id, ticketStatus, preStatus, type, additionalData, creationDate, ...ticket.more },
      };
    },
  },

  [`PATCH ${TICKETS}/{id}/{status}`]: {
    headers: 'tickets',
    isBare: true,
    answer: ({ ids, customer }) => {
      const ticket = ticketsOf(customer).find(({ id }) => String(id) === ids['id']);
      if (!ticket) return refusal(404, '404', 'unknown ticket');
      ticket.preStatus = ticket.status;
      ticket.status = ids['status'];
      delete ticket.look;
      return { body: { ticketStatus: ticket.status } };
    },
  },
} satisfies Operations;
