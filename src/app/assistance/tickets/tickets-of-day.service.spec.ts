import { TestBed } from '@angular/core/testing';
import { TicketsOfDayService } from './tickets-of-day.service';

it('a ticket is used again on the same day, for the same home only', () => {
  vi.useFakeTimers();
  const tickets = TestBed.inject(TicketsOfDayService);
  tickets.storeTicketId('CREDENTIAL_WIFI', 'home', 7);
  expect(tickets.find('CREDENTIAL_WIFI', 'home')).toBe(7);
  expect(tickets.find('CREDENTIAL_WIFI', 'beach')).toBeNull();
  vi.advanceTimersByTime(86_400_000);
  expect(tickets.find('CREDENTIAL_WIFI', 'home')).toBeNull();
  tickets.storeTicketId('CREDENTIAL_WIFI', 'home');
  expect(tickets.find('CREDENTIAL_WIFI', 'home')).toBeNull();
  vi.useRealTimers();
});
