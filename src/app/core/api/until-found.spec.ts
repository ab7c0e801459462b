import { HttpErrorResponse } from '@angular/common/http';
import { defer, NEVER, Observable, of, throwError } from 'rxjs';
import { HandledError } from './handled-error';
import { orFound } from './until-found';

describe('a sent request', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  const failed = (status: number) => throwError(() => new HttpErrorResponse({ status }));

  function send(answer$: Observable<unknown>, ...lists: unknown[]) {
    const asked: number[] = [];
    const start = Date.now();
    const heard = { next: vi.fn(), error: vi.fn() };
    answer$
      .pipe(
        orFound<unknown>({
          find: () =>
            defer(() => {
              asked.push((Date.now() - start) / 1000);
              const found = lists.length > 1 ? lists.shift() : lists[0];
              return found instanceof Error ? throwError(() => found) : of(found);
            }),
          lost: (isMissing) => (isMissing ? 'missing' : 'unknown'),
        }),
      )
      .subscribe(heard);
    return { asked, heard };
  }

  it.each([
    { name: 'a refusal', answer$: failed(500), error: { status: 500 } },
    {
      name: 'an error that the customer already sees',
      answer$: throwError(() => new HandledError()),
    },
  ])('fails at once after $name', ({ answer$, error = {} }) => {
    const { asked, heard } = send(answer$, 'found');
    expect(heard.error).toHaveBeenCalledWith(expect.objectContaining(error));
    expect(asked).toEqual([]);
  });

  const error = new Error('no answer');
  it.each([
    { name: 'is there', answer$: failed(504), lists: ['found'], end: 'found', last: 0 },
    {
      name: 'comes late, after an empty reply',
      answer$: of(undefined),
      lists: [undefined, error, 'found'],
      end: 'found',
      last: 6,
    },
    { name: 'is not there', answer$: failed(0), lists: [undefined], end: 'missing', last: 30 },
    { name: 'cannot be found out', answer$: failed(0), lists: [error], end: 'unknown', last: 30 },
  ])('is looked for when the answer is lost: it $name', ({ answer$, lists, end, last }) => {
    const { asked, heard } = send(answer$, ...lists);
    vi.advanceTimersByTime(60_000);
    expect(heard.next).toHaveBeenCalledExactlyOnceWith(end);
    expect(asked.at(-1)).toBe(last);
  });

  it('is given up when the search gets no answer either', () => {
    const answer$ = failed(0).pipe(orFound({ find: () => NEVER, lost: () => 'unknown' }));
    const heard = vi.fn();
    answer$.subscribe(heard);
    vi.advanceTimersByTime(60_000);
    expect(heard).toHaveBeenCalledExactlyOnceWith('unknown');
  });

  it('is looked for once more when the customer comes back to the app later', () => {
    const { asked, heard } = send(failed(0), error, 'found');
    vi.setSystemTime(Date.now() + 600_000); // the app was asleep: no timer has run
    vi.advanceTimersByTime(3000);
    expect(asked).toHaveLength(2);
    expect(heard.next).toHaveBeenCalledExactlyOnceWith('found');
  });
});
