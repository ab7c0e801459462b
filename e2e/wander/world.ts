import { randomUUID } from 'node:crypto';
import type { Customer, Product } from '../../backend/customer.ts';
import { type Journey, journey } from '../../backend/journeys.ts';
import type { Call } from '../../backend/operation.ts';
import { operations } from '../../backend/operations/index.ts';

/** Request after which the back end's data about the customer have changed. */
export interface Deed {
  operation: string;
  body: Record<string, unknown>;
  /** New values, with their places: "orders.987654321.0.uniqueCode=SP1". */
  changes: string[];
}

const worlds = new WeakMap<Journey, World>();

/** State of the back end for one walk: its time, its failures, and the changes that it has made. */
export class World {
  readonly name = randomUUID();
  readonly journey = journey(this.name);
  /** Milliseconds by which the phone's clock is ahead of this machine's. */
  ahead = 0;
  deeds: Deed[] = [];
  /** Answers the next order with 504, and takes it some seconds later. */
  isNextLate = false;
  /** Number of orders that will still be taken. */
  waiting = 0;

  /** End of the path of an operation whose next work is done minutes later. */
  slow?: string;
  /** Does that late work. */
  arrive?: () => void;

  /** Time until which the phone has no network: it was cut off, or uses a modem that restarts. */
  networkIsBack = 0;
  /** Seconds for which the network is cut off when the next order is sent. */
  nextCut = 0;
  /** Time until which every answer has the status `gatewayStatus`. */
  gatewayIsBack = 0;
  gatewayStatus = 502;

  constructor() {
    worlds.set(this.journey, this);
    const { payments } = this.journey;
    // a payment on the operator's page calls no operation, so it is noted here
    payments.push = (pay) => {
      payments[payments.length] = () => {
        this.deeds.push({ operation: PAYMENT, body: {}, changes: ['something was paid'] });
        if (!this.putOff(PAYMENT, pay)) this.atItsTime(pay);
      };
      return payments.length;
    };
  }

  /** Keeps the work of a slow operation until it arrives. */
  putOff(operation: string, work: () => unknown): boolean {
    if (!this.slow || !operation.endsWith(this.slow)) return false;
    this.slow = undefined;
    this.arrive = () => {
      this.arrive = undefined;
      this.atItsTime(work);
    };
    return true;
  }

  /** Called for each request of the app; cuts the network off when that is planned. */
  hear(url: string): void {
    if (!this.nextCut || !ORDERS.some((order) => url.includes(order))) return;
    this.networkIsBack = this.now() + this.nextCut * 1000;
    this.nextCut = 0;
  }

  now = (): number => Date.now() + this.ahead;

  /**
   * Does the work of an operation at this walk's time. It replaces `Date` meanwhile, so the work must not wait
   * for anything.
   */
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

/** Gives a customer the products of another one, with all that the back end knows of them. */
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
    // records by number, such as bills and balances, are joined
    if (typeof known === 'object' && !Array.isArray(known)) own[key] = { ...known, ...own[key] };
}

/** Name of a payment on the operator's page, among the deeds. */
export const PAYMENT = '/pago?';

/** Requests that buy something. Other requests only prepare or record a purchase. */
export const BUYS = /transactionevent|v1\/packagemobile$|canjearBono|subscribe\/|\/pago\?/;

/** Parts of the paths of operations that order something. */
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
    if (world.putOff(operation, () => answer(call))) {
      world.deeds.push({ operation, body: call.body, changes: ['it will be taken later'] });
      return { status: 504 };
    }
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
