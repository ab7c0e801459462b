import { FormControl, FormGroup } from '@angular/forms';
import { validateEmailDomain, validateEmailFormat } from './email-validators';
import { hasDigit, hasSpecialCharacter, passwordsMatch } from './password-validators';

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

it('a long wrong address does not hold the form up', () => {
  const start = performance.now();
  validateEmailFormat(new FormControl(`a@b${'.cc'.repeat(20_000)}!`));
  expect(performance.now() - start).toBeLessThan(200);
});

it('partners know five providers', () => {
  const passes = (address: string) => validateEmailDomain(new FormControl(address)) === null;
  expect(['rosa@gmail', 'rosa@GMAIL.com', 'rosa@firma.pe'].map(passes)).toEqual([
    true,
    true,
    false,
  ]);
});

it('a new password needs one of ten special characters, twice the same', () => {
  const password = new FormControl('Abc123!');
  expect(hasDigit(password)).toBeNull();
  expect(hasSpecialCharacter(password)).toEqual({ specialCharacter: true });
  const form = new FormGroup({ password, confirmarPassword: new FormControl('Abc123%') });
  expect(passwordsMatch(form)).toEqual({ notEqual: true });
  password.setValue('Abc123%');
  expect([hasSpecialCharacter(password), passwordsMatch(form)]).toEqual([null, null]);
});
