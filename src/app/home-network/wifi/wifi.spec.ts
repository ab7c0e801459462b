import { TestBed } from '@angular/core/testing';
import { TicketsOfDayService } from '../tickets-of-day.service';
import { checkName, checkPassword } from './credential-checks';

it.each([
  ['Mi Casa 2026', 'MiCasa2026', ''],
  ['Mi-Casa_1', 'Mi-Casa_1', ''],
  ['Casa', 'Casa', 'Mínimo 8 caracteres'],
  ['¿?¡!', '¿?¡!', 'Campo requerido'],
])('the modem takes the name "%s" as "%s" (%s)', (typed, text, wrong) => {
  expect(checkName(typed)).toEqual({ text, wrong });
});

it.each([
  ['clave*#segura', ''],
  ['clave#*segura', 'Caracteres "#" y "*" no deben estar juntos'],
  ['clave##segura', 'Caracteres "#" y "*" no deben estar juntos'],
  ['"clave"?ñ', 'Mínimo 8 caracteres'],
])('the password "%s" is wrong: "%s"', (typed, wrong) => {
  expect(checkPassword(typed).wrong).toBe(wrong);
});

it('a ticket of today answers again, for its own home only', () => {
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
