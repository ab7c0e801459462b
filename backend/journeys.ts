import { readdirSync } from 'node:fs';
import { setTimeout } from 'node:timers/promises';
import type { Customer } from './customer.ts';
import { checkCustomers } from './customer-check.ts';
import { inDays, untilTomorrow } from './days.ts';

const folder = new URL('customers/', import.meta.url);

/** Customers with bills and lines as old as they should be today: their files count days when they are read. */
async function customersOfToday(): Promise<Record<string, Customer>> {
  const files = readdirSync(folder).filter((file) => file.endsWith('.ts'));
  const read = files.map(async (file) => {
    const module = (await import(new URL(`${file}?${inDays(0)}`, folder).href)) as {
      default: Customer;
    };
    return [file.replace('.ts', ''), module.default] as const;
  });
  return Object.fromEntries(await Promise.all(read));
}

/** All made-up customers by their short names. A new file is a new customer. */
export let customers = await customersOfToday();

checkCustomers(customers);

/** Whoever comes after midnight meets the customers of the new day. */
async function renewDaily(): Promise<void> {
  for (;;) {
    await setTimeout(untilTomorrow(), undefined, { ref: false });
    customers = await customersOfToday();
  }
}
void renewDaily();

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

/** What the gateway remembers of a line or an address that has got a code. */
export interface SentCode {
  /** Nobody has used the last one yet. */
  isOpen: boolean;
  /** Answers since the last right one. */
  wrong: number;
  /** End of the lock that too many of them have started. */
  lockedUntil?: number;
}

/** The operator's world as one browser test sees it, or whoever tries the app by hand. */
export interface Journey {
  customers: Record<string, Customer>;
  exceptions: Exception[];
  /** What each payment does once the customer has paid. The payment page knows its place in the list, from 1. */
  payments: (() => void)[];
  /** By line or address. */
  codesSent: Record<string, SentCode>;
  /** By how many minutes the locks' clock is ahead. */
  minutesAhead: number;
  /** The line or address whose code was accepted last: what may be changed is its owner's. */
  codeAcceptedFor?: string;
  /** Where the last code of a partner's flow went. */
  codeSentTo?: string;
}

const journeys = new Map<string, Journey>();

export function journey(name: string): Journey {
  let found = journeys.get(name);
  if (!found) {
    found = {
      customers: structuredClone(customers),
      exceptions: [],
      payments: [],
      codesSent: {},
      minutesAhead: 0,
    };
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
