import { NEVER, Observable, Subject } from 'rxjs';
import { WindowEvent } from '../../platform/operator-plugins';
import { REMOVE_BLOCKS } from './speed-test-page';
import { speedTestRun } from './speed-test-run';

interface Case {
  /** Events of the site, by the second in which they come. */
  site?: Record<number, WindowEvent['type']>;
  /** Second from which on the site has its advertising. */
  drawnAt?: number;
  loadsAhead?: boolean;
  log: string;
}

/** Second in which the customer, who has read the steps, asks for the test. */
const ASKED = 5;

describe('the speed test', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => {
    vi.useRealTimers();
    delete (globalThis as { pluginDoubles?: unknown }).pluginDoubles;
  });

  it.each<[string, Case]>([
    [
      'is ready before the customer is',
      { site: { 0: 'loadStart', 2: 'loadStop' }, log: '0 open, 2 clean, 6 show' },
    ],
    [
      'is cleaned while it still loads',
      { site: { 0: 'loadStart', 9: 'loadStop' }, log: '0 open, 6 clean, 7 show, 8 clean' },
    ],
    [
      'is shown once its advertising is gone',
      {
        site: { 0: 'loadStart', 1: 'loadStop' },
        drawnAt: 7.5,
        log: '0 open, 1 clean, 6 clean, 7 clean, 8 clean, 9 show',
      },
    ],
    [
      'ends when the customer closes it',
      {
        site: { 0: 'loadStart', 2: 'loadStop', 60: 'exit' },
        log: '0 open, 2 clean, 6 show, 60 closed, 60 close',
      },
    ],
    [
      'ends when the site cannot be loaded',
      { site: { 0: 'loadStart', 3: 'loadError' }, log: '0 open, 3 failed, 3 close' },
    ],
    [
      'loads only when it is asked for on an iPhone',
      {
        loadsAhead: false,
        site: { 7: 'loadStop' },
        drawnAt: 6.5,
        log: '6 open, 6 clean, 7 clean, 7 clean, 8 show',
      },
    ],
  ])('%s', async (_, { site = {}, drawnAt = 0, loadsAhead = true, log }) => {
    const began = Date.now();
    const lines: string[] = [];
    const tell = (what: string) => lines.push(`${(Date.now() - began) / 1000} ${what}`);
    const run = ({ code }: { code: string }) => {
      if (code !== REMOVE_BLOCKS) return Promise.resolve({ value: null });
      tell('clean');
      return Promise.resolve({ value: Date.now() - began >= drawnAt * 1000 || null });
    };
    const EmbeddedBrowser = {
      run,
      show: () => Promise.resolve(tell('show')),
      insertStyles: () => Promise.reject(new Error('no matter')),
    };
    Object.assign(globalThis, { pluginDoubles: { EmbeddedBrowser } });

    const events = new Subject<WindowEvent>();
    const open = new Observable<WindowEvent>((subscriber) => {
      tell('open');
      subscriber.add(events.subscribe(subscriber));
      return () => tell('close');
    });
    const asked = new Subject<void>();
    speedTestRun(open, asked, { loadsAhead }).subscribe(tell);
    for (let second = 0; second <= 61; second++) {
      if (site[second]) events.next({ type: site[second] });
      if (second === ASKED) asked.next();
      await vi.advanceTimersByTimeAsync(1000);
    }
    expect(lines.join(', ')).toBe(log);
  });

  it('gives up when the site never gets ready', async () => {
    Object.assign(globalThis, {
      pluginDoubles: { EmbeddedBrowser: { run: () => Promise.resolve({ value: null }) } },
    });
    const asked = new Subject<void>();
    let end: string | undefined;
    speedTestRun(NEVER, asked, { loadsAhead: true }).subscribe((how) => (end = how));
    asked.next();
    await vi.advanceTimersByTimeAsync(29_999);
    expect(end).toBeUndefined();
    await vi.advanceTimersByTimeAsync(1);
    expect(end).toBe('failed');
  });
});
