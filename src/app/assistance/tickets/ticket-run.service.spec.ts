import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, defer, filter, Observable, of, switchMap, throwError } from 'rxjs';
import { HandledError } from '../../core/api/handled-error';
import { NetworkStatus } from '../../platform/network';
import { FaultTicketService } from './fault-ticket.service';
import { TicketState, TroubleTicket } from './ticket-records';
import { TicketEnd, TicketRunOptions, TicketRunService } from './ticket-run.service';

type Reply = object | Error;
const http = (status: number) => new HttpErrorResponse({ status });
const body = { description: 'WIFI' } as TroubleTicket;
const created = { id: 7, ticketStatus: 'CREATED' };
const refused = { ticketStatus: 'ERROR_BACKEND' };
/** Stands for a query that hangs until the network goes. */
const hangs = {};
const judge = ({ ticketStatus }: TicketState) =>
  ticketStatus === 'OK' ? 'done' : ticketStatus === 'WHATSAPP_WIFI' ? 'adviser' : 'running';

describe('a ticket run', () => {
  let log: string[];
  let network: {
    connected$: BehaviorSubject<boolean>;
    lost$: Observable<boolean>;
    connected: boolean;
  };

  function start(
    ticket: TroubleTicket | number | null,
    replies: Reply[],
    options: TicketRunOptions<unknown> = { waits: [60_000, 10_000], judge },
  ) {
    const began = Date.now();
    const answer = (what: string) =>
      defer(() => {
        log.push(`${what} ${(Date.now() - began) / 1000}`);
        const reply = replies.shift() ?? {};
        const isError = reply instanceof Error || reply instanceof HttpErrorResponse;
        if (reply === hangs) return network.lost$.pipe(switchMap(() => throwError(() => http(0))));
        return isError ? throwError(() => reply) : of(reply);
      });
    TestBed.configureTestingModule({
      providers: [
        { provide: NetworkStatus, useValue: network },
        {
          provide: FaultTicketService,
          useValue: {
            createTicketAverias: () => answer('create'),
            getTicketStatusAverias: () => answer('ask'),
          },
        },
      ],
    });
    const ends: TicketEnd[] = [];
    const run = TestBed.inject(TicketRunService)
      .run(ticket, options)
      .subscribe((end) => ends.push(end));
    return { ends, run };
  }

  beforeEach(() => {
    vi.useFakeTimers();
    log = [];
    const connected$ = new BehaviorSubject(true);
    network = {
      connected$,
      lost$: connected$.pipe(filter((connected) => !connected)),
      get connected() {
        return connected$.value;
      },
    };
  });
  afterEach(() => void vi.useRealTimers());

  it.each<[string, TroubleTicket | number | null, Reply[], string[], object, object?]>([
    [
      'is done at the first query',
      body,
      [created, { ticketStatus: 'OK' }],
      ['create 0', 'ask 60'],
      { end: 'done', id: 7 },
    ],
    [
      'is done at the second query',
      body,
      [created, created, { ticketStatus: 'OK' }],
      ['create 0', 'ask 60', 'ask 70'],
      { end: 'done' },
    ],
    [
      'never asks a third time',
      body,
      [created, created, created],
      ['create 0', 'ask 60', 'ask 70'],
      { end: 'spent', state: created },
    ],
    [
      'needs an adviser',
      body,
      [created, { ticketStatus: 'WHATSAPP_WIFI' }],
      ['create 0', 'ask 60'],
      { end: 'adviser' },
    ],
    [
      'asks at once about a ticket that exists already',
      5,
      [created, { ticketStatus: 'OK' }],
      ['ask 0', 'ask 10'],
      { end: 'done', id: 5 },
    ],
    [
      'sends a refused creation once more',
      body,
      [refused, created, { ticketStatus: 'OK' }],
      ['create 0', 'create 2', 'ask 62'],
      { end: 'done' },
    ],
    [
      'gives up after two refusals',
      body,
      [refused, refused],
      ['create 0', 'create 2'],
      { end: 'refused', status: 'ERROR_BACKEND' },
    ],
    [
      'is refused when the ticket gets no id',
      body,
      [{ ticketStatus: 'CREATED' }],
      ['create 0'],
      { end: 'refused', status: 'CREATED' },
    ],
    ['is unanswered when the reply is empty', body, [{}], ['create 0'], { end: 'unanswered' }],
    ['sends nothing for a service that is missing', null, [], [], { end: 'refused' }],
    [
      'fails when the ticket cannot be created',
      body,
      [http(500)],
      ['create 0'],
      { end: 'failed', step: 'creation' },
    ],
    [
      'is unanswered when the creation gets no answer',
      body,
      [http(504)],
      ['create 0'],
      { end: 'unanswered' },
    ],
    [
      'fails when a ticket that only reads gets no answer',
      body,
      [http(504)],
      ['create 0'],
      { end: 'failed', step: 'creation' },
      { onlyReads: true },
    ],
    [
      'fails when a query fails',
      body,
      [created, http(500)],
      ['create 0', 'ask 60'],
      { end: 'failed', step: 'query', id: 7 },
    ],
    [
      'asks again when a query gets no answer',
      body,
      [created, http(0), { ticketStatus: 'OK' }],
      ['create 0', 'ask 60', 'ask 63'],
      { end: 'done' },
    ],
    [
      'ends without a result when the customer already sees a page for the error',
      body,
      [created, new HandledError()],
      ['create 0', 'ask 60'],
      { end: 'handled' },
    ],
  ])('%s', (_, ticket, replies, calls, end, options) => {
    const waits = [60_000, 10_000];
    const { ends } = start(ticket, replies, { waits, judge, ...options });
    vi.advanceTimersByTime(300_000);
    expect(log).toEqual(calls);
    expect(ends).toEqual([expect.objectContaining(end)]);
  });

  it('waits for the network, for two minutes at most', () => {
    const { ends } = start(5, [{ ticketStatus: 'OK' }]);
    vi.advanceTimersByTime(0);
    expect(ends).toHaveLength(1);
    network.connected$.next(false);
    const patient = TestBed.inject(TicketRunService).run(5, { waits: [], judge });
    patient.subscribe((end) => ends.push(end));
    vi.advanceTimersByTime(119_000);
    expect(log).toEqual(['ask 0']);
    vi.advanceTimersByTime(1000);
    expect(log).toEqual(['ask 0', 'ask 120']);
  });

  it('asks again when the network goes during a query', () => {
    const { ends } = start(5, [hangs, { ticketStatus: 'OK' }]);
    vi.advanceTimersByTime(1000);
    network.connected$.next(false);
    vi.advanceTimersByTime(60_000);
    expect(log).toEqual(['ask 0']);
    network.connected$.next(true);
    expect(log).toEqual(['ask 0', 'ask 61']);
    expect(ends).toEqual([expect.objectContaining({ end: 'done' })]);
  });

  it('asks nothing more once the page is left, but still creates the ticket', () => {
    const { run } = start(body, [refused, created], { waits: [60_000], judge });
    run.unsubscribe();
    vi.advanceTimersByTime(300_000);
    expect(log).toEqual(['create 0', 'create 2']);
  });
});
