import type { Customer } from './customer.ts';
import type { Reply } from './operation.ts';

export interface Entry {
  key: string;
  value: string;
}

/** What was asked for with a ticket, and how far it is. */
export interface Ticket {
  id: number;
  status: string;
  /** The status before, or what an operation of the home network says there. */
  preStatus: string | null;
  type: string;
  involvement: string;
  reference: string;
  useCase: string;
  creationDate: string;
  additionalData: Entry[];
  /** Whatever else a status reply holds. */
  more?: Record<string, unknown>;
  /** Moves it on, before a status query is answered. It ends when the app has had the last word. */
  look?: () => Reply | undefined;
}

const all = new WeakMap<Customer, Ticket[]>();

let lastId = 7_000_000;
/** No two tickets share one, whoever they belong to: the app remembers them by it. */
export const newTicketId = () => ++lastId;

/** A customer's tickets of this journey, the oldest first. */
export function ticketsOf(customer: Customer): Ticket[] {
  const found = all.get(customer) ?? [];
  all.set(customer, found);
  return found;
}

/** After a reset that is done the customer still has to say whether it has helped. */
export const isClosed = ({ status }: Ticket) =>
  status.endsWith('SOLVED') && !/^RE(SET|FRESH)/.test(status);

/** Whether a number is that of one of the customer's services, a bundle's parts included. */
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
