import { TestBed } from '@angular/core/testing';
import { TicketsOfDayService } from '../tickets-of-day.service';
import { FORBIDDEN, wrongPassword } from './credential-checks';

it.each([
  ['clave*#segura', ''],
  ['clave#*segura', 'Caracteres "#" y "*" no deben estar juntos'],
  ['clave##segura', 'Caracteres "#" y "*" no deben estar juntos'],
  ['clave', 'Mínimo 8 caracteres'],
  ['', 'Campo requerido'],
])('the form says about the password "%s": "%s"', (password, wrong) => {
  expect(wrongPassword(password)).toBe(wrong);
});

it('blanks, accents and some signs are removed from a name: the modem does not take them', () => {
  expect('Mi-Casa_1 ¿ñandú? €'.replace(FORBIDDEN.name, '')).toBe('Mi-Casa_1and€');
});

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
