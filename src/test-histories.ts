import {
  HttpErrorResponse,
  HttpInterceptorFn,
  HttpResponse,
  provideHttpClient,
  withInterceptors,
} from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { map, Observable, timer } from 'rxjs';
import { networkInterceptor } from './app/core/api/network.interceptor';

declare const process: { env: Record<string, string | undefined> };
declare const setImmediate: (action: () => void) => void;

/**
 * Plays histories. In a history, a made-up customer orders one thing after another, while answers get lost and orders
 * arrive late. Chance decides what happens. After each order the test checks the app's promises to customers.
 *
 * When a promise is broken, the test fails, and tells the first history in which this has happened:
 *
 *     Nobody orders twice by mistake. (Broken in 3 of 200 histories.)
 *     History 17
 *          2 s  The customer orders plan 1.
 *          3 s    The order arrives after 60 s, and its answer is lost.
 *         37 s    The app says: not ordered.
 *        …
 *
 * A history is the same each time it is played. To play one again, or to play many more, name their numbers. Each run has
 * room for some 20,000:
 *
 *     HISTORIES=17 npx ng test --no-watch --include=src/app/orders/order.histories.spec.ts
 *     HISTORIES=1-20000 npx ng test --no-watch --include=src/app/orders/order.histories.spec.ts
 */
export function playHistories(count: number, play: (history: History) => Promise<void>): void {
  const [first = 1, last = first] = (process.env['HISTORIES'] ?? `1-${count}`)
    .split('-')
    .map(Number);

  const playAll = async () => {
    // listeners of thousands of histories would slow down the next ones, and no history needs any
    for (const target of [window, document])
      vi.spyOn(target, 'addEventListener').mockReturnValue(undefined);
    /** First story of each broken promise, and the number of such stories. */
    const broken = new Map<string, { story: string; times: number }>();
    for (let number = first; number <= last; number++) {
      localStorage.clear();
      TestBed.resetTestingModule();
      vi.useFakeTimers({
        now: Date.parse('2026-03-03T12:00:00Z'),
        toFake: ['Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'],
      });
      const history = new History(number);
      await play(history).catch((error: unknown) => {
        const promise = error instanceof BrokenPromise ? error.message : String(error);
        const { story, times } = broken.get(promise) ?? { story: history.story, times: 0 };
        broken.set(promise, { story, times: times + 1 });
      });
    }
    const stories = [...broken].map(
      ([promise, { story, times }]) =>
        `${promise} (Broken in ${times} of ${last - first + 1} histories.)\n${story}`,
    );
    if (stories.length) throw new Error(stories.join('\n\n'));
  };
  it('keeps its promises, whatever becomes of the orders', playAll, 0); // 0: takes as long as it needs
}

/** Promises to customers. Each has a function that returns true when a purchase has broken the promise. */
export type Promises<Purchase> = Readonly<Record<string, (purchase: Purchase) => boolean>>;

class BrokenPromise extends Error {}

/** One history: its chance, its time, its network and its story. */
export class History {
  private readonly start = Date.now();
  private readonly events: string[] = [];
  private state: number;

  constructor(private readonly number: number) {
    this.state = number;
  }

  get story(): string {
    return [`History ${this.number}`, ...this.events].join('\n');
  }

  tell(event: string): void {
    const seconds = Math.round((Date.now() - this.start) / 1000);
    this.events.push(`${String(seconds).padStart(6)} s  ${event}`);
  }

  /** Ends the history when this purchase has broken a promise. */
  check<Purchase>(purchase: Purchase, promises: Promises<Purchase>): void {
    for (const [promise, isBroken] of Object.entries(promises))
      if (isBroken(purchase)) throw new BrokenPromise(promise);
  }

  /** One of these. What is listed twice comes twice as often. */
  pick<T>(...choices: readonly T[]): T {
    return choices[Math.floor(this.random() * choices.length)]!;
  }

  /** True once in so many cases. */
  oneIn(cases: number): boolean {
    return this.random() * cases < 1;
  }

  async wait(seconds: number): Promise<void> {
    await this.resultOf(timer(seconds * 1000));
  }

  /** Lets time pass until there is a result. */
  async resultOf<T>(work$: Observable<T>): Promise<T> {
    let end: { result: T } | undefined;
    work$.subscribe((result) => (end = { result }));
    for (;;) {
      await new Promise<void>((resolve) => setImmediate(resolve)); // lets all run that needs no time
      if (end) return end.result;
      if (!vi.getTimerCount()) throw new Error('There will never be a result.');
      vi.advanceTimersToNextTimer();
    }
  }

  /** Decides what becomes of an order: when it arrives, if ever, and which answer the app gets. */
  send({ taken, empty, refused }: Record<'taken' | 'empty' | 'refused', Answer>) {
    const lost = failure(this.pick(0, 504), this.pick(500, 30_000));
    const delay = this.pick(5, 25, 33, 60, 300, 800);
    const [fate, seconds, answer$] = this.pick<[string, number, Answer]>(
      ['is answered', 0, taken],
      ['arrives, but its answer is empty', 0, empty],
      ['is lost, and its answer is empty', Infinity, empty],
      ['arrives, but its answer is lost', 0, lost],
      [`arrives after ${delay} s, and its answer is lost`, delay, lost],
      ['is lost', Infinity, lost],
      ['is refused', Infinity, refused],
    );
    this.tell(`  The order ${fate}.`);
    return { sentAt: Date.now(), arrivesAt: Date.now() + seconds * 1000, answer$ };
  }

  /** A number from 0 to 1, by the method "mulberry32". */
  private random(): number {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let t = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32;
  }
}

/** An order that the app has sent. */
export interface SentOrder {
  sentAt: number;
  /** Time at which the operator gets the order; Infinity when he never does. */
  arrivesAt: number;
  /** True once the customer has read that he has it. */
  isKnown?: boolean;
}

type Answer = Observable<HttpResponse<unknown>>;

/** Answer of a back end. `body` is called when the answer leaves, so that it says what is true then. */
export const reply = (body: () => unknown, milliseconds = 500, status = 200): Answer =>
  timer(milliseconds).pipe(map(() => new HttpResponse({ body: body(), status })));

export const failure = (status: number, milliseconds = 500): Answer =>
  timer(milliseconds).pipe(
    map(() => {
      throw new HttpErrorResponse({ status });
    }),
  );

/** Lets the app ask these back ends. */
export function connect(backEnds: HttpInterceptorFn): void {
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', children: [] }]),
      provideHttpClient(withInterceptors([networkInterceptor, backEnds])),
      { provide: NavController, useValue: { navigateForward: () => Promise.resolve(true) } },
    ],
  });
}
