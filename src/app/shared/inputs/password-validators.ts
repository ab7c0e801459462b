import type { ValidatorFn } from '@angular/forms';

const requires =
  (pattern: RegExp, error: string): ValidatorFn =>
  ({ value }) =>
    pattern.test(String(value ?? '')) ? null : { [error]: true };

export const hasUppercase = requires(/[A-Z]/, 'uppercase');
export const hasLowercase = requires(/[a-z]/, 'lowercase');
export const hasDigit = requires(/[0-9]/, 'number');
/** Characters that count as special. A password may have others, too. */
export const SPECIAL_CHARACTERS = '~@_/+:#$&%';
export const hasSpecialCharacter = requires(
  new RegExp(`[${SPECIAL_CHARACTERS}]`),
  'specialCharacter',
);

/** Checks that a form got the same new password twice. */
export const passwordsMatch: ValidatorFn = (form) =>
  form.get('password')?.value === form.get('confirmarPassword')?.value ? null : { notEqual: true };
