import { TestBed } from '@angular/core/testing';
import { defer, of, throwError } from 'rxjs';
import { HomeNetworkTimings as Times, timeResetReboot } from '../../../environments/home-network';
import { FaultTicketService } from '../../assistance/tickets/fault-ticket.service';
import { TroubleTicket } from '../../assistance/tickets/ticket-records';
import { ProductService } from '../../core/products/product.service';
import { HomeTicketService } from '../home-ticket.service';
import { TicketsOfDayService } from '../../assistance/tickets/tickets-of-day.service';
import { FactoryResetService } from './factory-reset.service';

/** Names of the app's pauses, by their milliseconds. The log has them before each question and before the end. */
const WAITS: Readonly<Record<number, string>> = {
  0: '',
  [Times.time_wait_status_resetFactory]: 'wait ',
  [Times.time_await_reitento_resetFactory]: 'again ',
  [timeResetReboot.min_reset_inicio * 60_000]: 'restore ',
};

const reply = (ticketStatus: string, preStatus = 'YES') => ({ id: 7, ticketStatus, preStatus });

describe('a factory reset', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it.each([
    ['done at once', [reply('OK')], 'wait ask, restore done'],
    ['begun, then done', [reply('IN_PROGRESS'), reply('OK')], 'wait ask, restore ask, done'],
    [
      'begun and never done',
      [reply('CREATED'), reply('IN_PROGRESS'), reply('IN_PROGRESS')],
      'wait ask, restore ask, again ask, adviser',
    ],
    [
      'with two errors of the back end',
      [reply('WA_DEFAULT'), reply('WA_DEFAULT')],
      'wait ask, again ask, adviser',
    ],
    [
      'of a modem that is never within reach',
      [reply('OK', 'NO'), reply('OK', 'NO'), reply('OK', 'NO')],
      'wait ask, again ask, again ask, adviser',
    ],
    [
      'of a modem that is within reach at last',
      [reply('OK', 'NO'), reply('OK')],
      'wait ask, again ask, restore done',
    ],
    ['handed over to an adviser at once', [reply('WHATSAPP_WIFI', 'NO')], 'wait ask, adviser'],
    ['with a ticket that the back end no longer knows', [null], 'wait ask, failed'],
  ])('%s', async (_, replies, log) => {
    const lines: string[] = [];
    let last = Date.now();
    const tell = (what: string) => {
      const waited = Math.round((Date.now() - last) / 100) * 100;
      lines.push(WAITS[waited] + what);
      last = Date.now();
    };
    const ticket = { relatedObject: { reference: 'home' } } as TroubleTicket;
    TestBed.configureTestingModule({
      providers: [
        { provide: ProductService, useValue: { selectedProduct: {} } },
        { provide: HomeTicketService, useValue: { create: () => ({ reference: 'home', ticket }) } },
        {
          provide: FaultTicketService,
          useValue: {
            createTicketAverias: () => of({ id: 7, ticketStatus: 'CREATED' }),
            getTicketStatusAverias: () =>
              defer(() => {
                tell('ask');
                const next = replies.shift();
                return next ? of(next) : throwError(() => new Error('404'));
              }),
          },
        },
      ],
    });
    const ofDay = TestBed.inject(TicketsOfDayService);
    // the modem gives the decoders new addresses, too
    const answers = [
      ['CREDENTIAL_WIFI', 'home'],
      ['LISTA_REFRESH_DECO', 'television'],
    ] as const;
    for (const [slot, reference] of answers) ofDay.storeTicketId(slot, reference, 5);
    const reset = TestBed.inject(FactoryResetService).reset();
    reset.subscribe(({ end }) => end !== 'waiting' && tell(end));
    expect(answers.map(([slot, reference]) => ofDay.find(slot, reference))).toEqual([null, null]);
    await vi.advanceTimersByTimeAsync(600_000);
    expect(lines.join(', ')).toBe(log);
  });
});
