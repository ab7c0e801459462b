import { readdirSync } from 'node:fs';
import { setTimeout } from 'node:timers/promises';
import type { Customer } from './customer.ts';
import { customerByChance } from './customer-by-chance.ts';
import { checkCustomers } from './customer-check.ts';
import { inDays, untilTomorrow } from './days.ts';

const folder = new URL('customers/', import.meta.url);

/**
 * Reads the customers. Their files count days from today, so that bills and lines always have the right age.
 */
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

/** All made-up customers by their short names. Each file is a customer. */
export let customers = await customersOfToday();

checkCustomers(customers);

/** Customer with this short name. A number makes one by chance. */
export function customerNamed(name: string): Customer {
  const customer = /^\d+$/.test(name) ? customerByChance(Number(name)) : customers[name];
  if (!customer) throw new Error(`no customer "${name}": ${Object.keys(customers).join(', ')}`);
  return customer;
}

/** Reads the customers again after each midnight, for everybody who comes on the new day. */
async function renewDaily(): Promise<void> {
  for (;;) {
    await setTimeout(untilTomorrow(), undefined, { ref: false });
    customers = await customersOfToday();
  }
}
void renewDaily();

/** Ways in which an answer differs from the usual one. */
interface Difference {
  /** Milliseconds to wait before the answer. */
  delay?: number;
  status?: number;
  /** Fields that replace those of the reply's body. */
  change?: Record<string, unknown>;
  /** Sends a reply that no app can read. */
  nonsense?: true;
  /** Does the work of the request, but loses the answer. */
  lost?: true;
  /** Answers 504 as a gateway that gives up, and does the work so many milliseconds later. */
  late?: number;
  /** Replaces the whole body, also by null, a list or a text. */
  body?: unknown;
}

/** Instruction to change the answer of an operation, for one customer or for all. */
export interface Exception extends Difference {
  /** Part of the operation's path. */
  operation: string;
  /** Short name of the customer; without it the instruction is for everybody. */
  customer?: string;
  /** Number of requests with this answer; without it all have it. */
  times?: number;
  /** Answers for the next requests, one after another; later ones get the usual answer. */
  replies?: Difference[];
}

/** State of the codes for a line or an address. */
export interface SentCode {
  /** True while the last code has not been used. */
  isOpen: boolean;
  /** Number of wrong answers since the last right one. */
  wrong: number;
  /** End of the lock that too many wrong answers have started. */
  lockedUntil?: number;
}

/** State of the back end for one browser test, or for somebody who tries the app by hand. */
export interface Journey {
  customers: Record<string, Customer>;
  exceptions: Exception[];
  /** Work to do when a payment is made. The payment page knows its number in the list, from 1. */
  payments: (() => void)[];
  /** Codes that were sent, by line or address. */
  codesSent: Record<string, SentCode>;
  /** Minutes by which the clock of the locks is ahead. */
  minutesAhead: number;
  /** Line or address whose code was accepted last: only the account of its owner may be changed. */
  codeAcceptedFor?: string;
  /** Address to which the last code of a partner's flow went. */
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

/** First instruction that fits the request; its count goes down by one. */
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
