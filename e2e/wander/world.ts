import { randomUUID } from 'node:crypto';
import type { Customer, Product } from '../../backend/customer.ts';
import { type Journey, journey } from '../../backend/journeys.ts';
import type { Call } from '../../backend/operation.ts';
import { operations } from '../../backend/operations/index.ts';

/** An answer of the back end that has changed what it knows of the customer. */
export interface Deed {
  operation: string;
  body: Record<string, unknown>;
  /** What is new, by its place: "orders.987654321.0.uniqueCode=SP1". */
  changes: string[];
}

const worlds = new WeakMap<Journey, World>();

/** The back end as one walk has it: what time it is there, and what it has taken. */
export class World {
  readonly name = randomUUID();
  readonly journey = journey(this.name);
  /** Milliseconds that the phone is ahead of this machine. */
  ahead = 0;
  deeds: Deed[] = [];
  /** The next order is refused with 504, and taken some seconds later. */
  isNextLate = false;
  /** Orders that are still to be taken. */
  waiting = 0;

  /** Until then the phone has no network: it was cut off, or hangs on a modem that restarts. */
  networkIsBack = 0;
  /** The network goes with the next order's answer, for so many seconds. */
  nextCut = 0;
  /** Until then every answer is this one. */
  gatewayIsBack = 0;
  gatewayStatus = 502;

  constructor() {
    worlds.set(this.journey, this);
  }

  /** A request has gone out. */
  hear(url: string): void {
    if (!this.nextCut || !ORDERS.some((order) => url.includes(order))) return;
    this.networkIsBack = this.now() + this.nextCut * 1000;
    this.nextCut = 0;
  }

  now = (): number => Date.now() + this.ahead;

  /** The back end knows the time from `Date` alone; its work is done in one go. */
  atItsTime<T>(work: () => T): T {
    const Real = Date;
    const { now } = this;
    const time = now();
    globalThis.Date = class extends Real {
      constructor(...args: []) {
        super(...((args.length ? args : [time]) as []));
      }
      static override now = () => time;
    } as DateConstructor;
    try {
      return work();
    } finally {
      globalThis.Date = Real;
    }
  }
}

const leaves = (value: unknown, place = ''): string[] =>
  value && typeof value === 'object'
    ? Object.entries(value).flatMap(([key, one]) => leaves(one, `${place}.${key}`))
    : [`${place.slice(1)}=${String(value)}`];

/** The products of another customer are his, too, with all that is known of them. */
export function takeOver(customer: Customer, other: Customer): void {
  const text = JSON.stringify(other).replaceAll(other.documentNumber, customer.documentNumber);
  const { products, amazon, sales, ...more } = JSON.parse(text) as Customer;
  const isNew = ({ identifier }: Product) =>
    !customer.products.some((one) => one.identifier === identifier);
  customer.products.push(...products.filter(isNew));
  if (amazon) customer.amazon = [...(customer.amazon ?? []), ...amazon];
  if (sales) customer.sales = [...(customer.sales ?? []), ...sales];
  const own = customer as unknown as Record<string, object | undefined>;
  for (const [key, known] of Object.entries(more))
    // by line or service
    if (typeof known === 'object' && !Array.isArray(known)) own[key] = { ...known, ...own[key] };
}

/** Operations that order something, by a part of their path. */
export const ORDERS = [
  'transactionevent',
  'packagemobile',
  'regulatorytransaction',
  'contingent',
  'savetransaction',
  'canjearBono',
  'subscribe/',
  'amazonprime',
  'accounts/',
  'generatewebviewtoken',
];

for (const [operation, one] of Object.entries(operations)) {
  const { answer } = one;
  one.answer = (call: Call) => {
    const world = worlds.get(call.journey);
    if (!world) return answer(call);
    if (world.now() < world.gatewayIsBack) return { status: world.gatewayStatus };
    const work = () => {
      const before = new Set(leaves(call.customer));
      const reply = world.atItsTime(() => answer(call));
      const changes = leaves(call.customer).filter((leaf) => !before.has(leaf));
      if (/"(REBOOT|RESET)"/.test(JSON.stringify(call.body)) && !reply.status) {
        world.networkIsBack = world.now() + 4 * 60_000;
        changes.push('the modem restarts');
      }
      if (changes.length) world.deeds.push({ operation, body: call.body, changes });
      return reply;
    };
    if (!world.isNextLate || !ORDERS.some((order) => operation.includes(order))) return work();
    world.isNextLate = false;
    world.waiting++;
    setTimeout(() => {
      work();
      world.waiting--;
    }, 4000);
    return { status: 504 };
  };
}
