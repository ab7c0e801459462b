import { readdirSync } from 'node:fs';
import type { Customer } from './customer.ts';
import { checkCustomers } from './customer-check.ts';

const folder = new URL('customers/', import.meta.url);

/** All made-up customers by their short names. A new file is a new customer. */
export const customers: Record<string, Customer> = Object.fromEntries(
  await Promise.all(
    readdirSync(folder)
      .filter((file) => file.endsWith('.ts'))
      .map(async (file) => {
        const module = (await import(new URL(file, folder).href)) as { default: Customer };
        return [file.replace('.ts', ''), module.default] as const;
      }),
  ),
);

checkCustomers(customers);

/** How an answer differs from the usual one. */
interface Difference {
  /** Milliseconds before the answer. */
  delay?: number;
  status?: number;
  /** Goes into the reply's body, over what stands there. */
  change?: Record<string, unknown>;
  /** A reply that no app can read. */
  nonsense?: true;
  /** The request arrives and does its work, and its answer is lost. */
  lost?: true;
  /** The gateway gives up (504), and the work is done so many milliseconds later. */
  late?: number;
  /** In place of the whole body, whatever stands there: null, a list, a text. */
  body?: unknown;
}

/** An order to answer otherwise than usual, for one customer or for all. */
export interface Exception extends Difference {
  /** Part of the operation's path. */
  operation: string;
  /** Short name; without it everybody is meant. */
  customer?: string;
  /** So many times; without it always. */
  times?: number;
  /** One after another; afterwards all is as usual. */
  replies?: Difference[];
}

/** The operator's world as one browser test sees it, or whoever tries the app by hand. */
export interface Journey {
  customers: Record<string, Customer>;
  exceptions: Exception[];
  /** What each payment does once the customer has paid. The payment page knows its place in the list, from 1. */
  payments: (() => void)[];
  /** Lines and addresses that have got a code, and how many wrong answers came since the last right one. */
  codesSent: Record<string, number>;
  /** The line or address whose code was accepted last: what may be changed is its owner's. */
  codeAcceptedFor?: string;
  /** Where the last code of a partner's flow went. */
  codeSentTo?: string;
}

const journeys = new Map<string, Journey>();

export function journey(name: string): Journey {
  let found = journeys.get(name);
  if (!found) {
    found = { customers: structuredClone(customers), exceptions: [], payments: [], codesSent: {} };
    journeys.set(name, found);
  }
  return found;
}

/** Takes the first order that fits, and counts it. */
export function exceptionFor(
  { exceptions, customers: all }: Journey,
  operation: string,
  customer: Customer | undefined,
): Difference | undefined {
  const found = exceptions.find(
    (exception) =>
      operation.includes(exception.operation) &&
      exception.times !== 0 &&
      exception.replies?.length !== 0 &&
      (!exception.customer || (customer && all[exception.customer] === customer)),
  );
  if (found?.times) found.times--;
  return found?.replies ? { ...found, ...found.replies.shift() } : found;
}
