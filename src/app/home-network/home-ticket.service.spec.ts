import { TestBed } from '@angular/core/testing';
import { delay, NEVER, Observable, of } from 'rxjs';
import { TicketEnd, TicketRunService } from '../assistance/tickets/ticket-run.service';
import { HomeTicketService } from './home-ticket.service';
import { GestionTicketSlot } from '../assistance/tickets/tickets-of-day.service';

const waits = [60_000, 10_000];
const ended = (end: string) => of({ end, id: 1, state: {} } as TicketEnd);

it.each<[string, number, Observable<TicketEnd>, GestionTicketSlot?]>([
  ['is done', 1, ended('done')],
  ['got no answer', 2, ended('unanswered')],
  ['was not awaited', 2, NEVER],
  ['is done, but lets devices join again,', 2, ended('done'), 'DISPOSITIVOS_WIFI'],
])('two looks after a change that %s ask the modem for %i answers', (...row) => {
  const [, count, change$, slot = 'CREDENTIAL_WIFI'] = row;
  vi.useFakeTimers();
  const ticket = { relatedObject: { reference: 'home' } } as never;
  let asked = 0;
  const run = (what: object | number, { onlyReads }: { onlyReads?: true }) => {
    if (!onlyReads) return change$;
    if (typeof what === 'object') asked++; // a number is the ticket of an earlier answer
    return ended('done').pipe(delay(waits[0]));
  };
  TestBed.configureTestingModule({
    providers: [{ provide: TicketRunService, useValue: { run } }],
  });
  const tickets = TestBed.inject(HomeTicketService);
  vi.spyOn(tickets, 'create').mockReturnValue({ reference: 'home', ticket });
  const options = { waits, judge: () => 'done' as const };
  const read = () => tickets.read(slot, 'CREDENTIAL', options).subscribe();

  tickets.change(ticket, [slot], options).subscribe().unsubscribe();
  vi.advanceTimersByTime(20_000); // the modem may still have the old password
  read();
  vi.advanceTimersByTime(300_000);
  read();
  expect(asked).toBe(count);
  vi.useRealTimers();
});
