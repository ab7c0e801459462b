import { FormControl } from '@angular/forms';
import { validateEmailDomain, validateEmailFormat } from './email-validators';

it.each([
  ['rosa.diaz-2_x@mail.com.pe', true],
  ['rosa@mail.com   ', true],
  ['rosa..diaz@mail.com', false],
  ['rosa@mail', false],
  ['rosa@mail.c', false],
  ['ñusta@mail.com', false],
  ['', false],
])('"%s" is an address: %s', (address, isRight) => {
  expect(validateEmailFormat(new FormControl(address)) === null).toBe(isRight);
});

it('a long wrong address is checked quickly', () => {
  const start = performance.now();
  validateEmailFormat(new FormControl(`a@b${'.cc'.repeat(20_000)}!`));
  expect(performance.now() - start).toBeLessThan(200);
});

it('partners accept five providers', () => {
  const passes = (address: string) => validateEmailDomain(new FormControl(address)) === null;
  expect(['rosa@gmail', 'rosa@GMAIL.com', 'rosa@firma.pe'].map(passes)).toEqual([
    true,
    true,
    false,
  ]);
});
