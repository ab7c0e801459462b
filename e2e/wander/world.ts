import { randomUUID } from 'node:crypto';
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

  /** Until then the customer's modem restarts, and his phone hangs on it. */
  modemIsBack = 0;

  constructor() {
    worlds.set(this.journey, this);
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
    const work = () => {
      const before = new Set(leaves(call.customer));
      const reply = world.atItsTime(() => answer(call));
      const changes = leaves(call.customer).filter((leaf) => !before.has(leaf));
      if (/"(REBOOT|RESET)"/.test(JSON.stringify(call.body)) && !reply.status) {
        world.modemIsBack = world.now() + 4 * 60_000;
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
