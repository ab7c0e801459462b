import { FormControl, FormGroup } from '@angular/forms';
import { hasDigit, hasSpecialCharacter, passwordsMatch } from './password-validators';

it('a new password needs a digit, one of ten special characters, and the same text twice', () => {
  const password = new FormControl('Abc123!');
  expect(hasDigit(password)).toBeNull();
  expect(hasSpecialCharacter(password)).toEqual({ specialCharacter: true });
  const form = new FormGroup({ password, confirmarPassword: new FormControl('Abc123%') });
  expect(passwordsMatch(form)).toEqual({ notEqual: true });
  password.setValue('Abc123%');
  expect([hasSpecialCharacter(password), passwordsMatch(form)]).toEqual([null, null]);
});
