import type { Customer } from './customer.ts';
import type { Reply } from './operation.ts';

export interface Entry {
  key: string;
  value: string;
}

/** Ticket of a diagnosis or an operation, with its state. */
export interface Ticket {
  id: number;
  status: string;
  /** Status before the present one; operations of the home network have a fixed word here. */
  preStatus: string | null;
  type: string;
  involvement: string;
  reference: string;
  useCase: string;
  creationDate: string;
  additionalData: Entry[];
  /** Further fields of the status reply. */
  more?: Record<string, unknown>;
  /** Moves the ticket on before a status query is answered. Gives a reply when the query has to fail. */
  look?: () => Reply | undefined;
}

const all = new WeakMap<Customer, Ticket[]>();

let lastId = 7_000_000;
/** Id of a new ticket, different for all customers: the app remembers tickets by it. */
export const newTicketId = () => ++lastId;

/** Tickets of a customer in this journey, the oldest first. */
export function ticketsOf(customer: Customer): Ticket[] {
  const found = all.get(customer) ?? [];
  all.set(customer, found);
  return found;
}

/**
 * True when a ticket has ended. After a reset it has not: the customer still has to say whether it has helped.
 */
export const isClosed = ({ status }: Ticket) =>
  status.endsWith('SOLVED') && !/^RE(SET|FRESH)/.test(status);

/** True when the number is one of the customer's services, also in a bundle. */
export function ownsService(customer: Customer, reference: string): boolean {
  const numbers = (value: unknown): unknown[] => {
    const { identifier, publicId, subProducts, productInfo, phonesList } = (value ?? {}) as Record<
      string,
      unknown
    >;
    return [identifier, publicId, ...[subProducts, productInfo, phonesList].flat().flatMap(parts)];
  };
  const parts = (value: unknown) => (value ? numbers(value) : []);
  return customer.products.flatMap(numbers).includes(reference);
}
