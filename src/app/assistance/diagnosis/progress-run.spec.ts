import { HttpErrorResponse } from '@angular/common/http';
import { defer, of, throwError } from 'rxjs';
import { PROGRESS_PLANS, Diagnosed, pageAfter } from './progress-plans';
import { Progress, progressRun } from './progress-run';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

// a second; this build's waits are a tenth of the true ones
const S = 1000;

it.each<[Diagnosed, string[], string[], number, string]>([
  ['broadband', ['RESET_SOLVED'], ['0'], 4, 'assistance-internet/internet-technical/7'],
  ['broadband', ['FAULT'], ['0'], 4, 'assistance-fault/7'],
  ['broadband', ['CREATED', 'RESET'], ['0', '9'], 11, 'assistance-internet/internet-technical/7'],
  ['broadband', ['500', 'CREATED'], ['0', '9'], 11, 'assistance-whatsapp/7/PROGRESS'],
  [
    'broadband',
    ['WA_DEFAULT', 'WA_DEFAULT', 'RESET'],
    ['0', '9', '9'],
    11,
    'assistance-internet/internet-technical/7',
  ],
  [
    'broadband',
    ['CREATED', 'WA_DEFAULT', 'WA_DEFAULT'],
    ['0', '9', '9'],
    11,
    'assistance-whatsapp/7/ERROR_BACKEND',
  ],
  ['broadband', ['CREATED', '500'], ['0', '9'], 9, 'assistance-whatsapp/7/HTTP_ERROR'],
  ['cableTv', ['REFRESH'], ['0'], 4, 'assistance-tv/tv-technical/7'],
  ['cableTv', ['CREATED', 'OK'], ['0', '7'], 7, 'assistance-fault/7'],
  ['mobile', ['RESET_TOTAL'], ['5.9'], 6, 'assistance-movil/movil-technical-solved/7'],
  ['mobile', ['CREATED', 'FAULT'], ['5.9', '11.8'], 12, 'assistance-fault/7'],
  ['mobile', ['500'], ['5.9'], 6, 'assistance-whatsapp/7/HTTP_ERROR'],
  [
    'mobile',
    ['WA_DEFAULT', 'WA_DEFAULT', 'WA_DEFAULT', 'RESET_TOTAL'],
    ['5.9', '11.8', '18', '18'],
    18,
    'assistance-movil/movil-technical-solved/7',
  ],
])('%s answers %j at %j s, and after %i s opens %s', (service, answers, asked, time, page) => {
  const start = Date.now();
  const queries: string[] = [];
  const ask = () =>
    defer(() => {
      queries.push(String(Math.floor((Date.now() - start) / 100) / 10));
      const ticketStatus = answers.shift()!;
      return ticketStatus === '500'
        ? throwError(() => new HttpErrorResponse({ status: 500 }))
        : of({ ticketStatus });
    });
  const seen: Progress[] = [];
  let end = 0;
  progressRun(PROGRESS_PLANS[service], ask, start).subscribe({
    next: (progress) => seen.push(progress),
    complete: () => (end = Date.now() - start),
  });
  vi.advanceTimersByTime(60 * S);
  expect(queries).toEqual(asked);
  expect(Math.round(end / S)).toBe(time);
  const last = seen.pop()!;
  expect(last.percent).toBe(100);
  expect(seen.every(({ percent }) => percent >= 0 && percent < 100)).toBe(true);
  expect(pageAfter(service, '7', last.end!)).toBe(`/extranet/assistance-traza/${page}`);
});

it('a diagnosis ends in time although the phone sleeps meanwhile', () => {
  const answers = ['CREATED', 'RESET'];
  const ask = () => defer(() => of({ ticketStatus: answers.shift()! }));
  let last: Progress | undefined;
  progressRun(PROGRESS_PLANS.broadband, ask, Date.now()).subscribe((progress) => (last = progress));
  vi.advanceTimersByTime(S);
  vi.setSystemTime(Date.now() + 60 * S); // moves the clock alone: the timers of a sleeping phone stand still
  vi.advanceTimersByTime(S);
  expect(last?.end?.state).toEqual({ ticketStatus: 'RESET' });
});
