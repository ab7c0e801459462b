import type { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';

/** Matches each text in one way only: with several ways to try, a long wrong address would freeze the form. */
const ADDRESS = /^\w+([.-]\w+)*@\w+([.-]\w+)*\.\w{2,10}-?\s{0,10}$/;
const PROVIDERS = ['gmail', 'hotmail', 'outlook', 'yahoo', 'icloud'];

const wrongUnless = (isRight: boolean): ValidationErrors | null =>
  isRight ? null : { validateEmail: true };

const textOf = ({ value }: AbstractControl) => String(value ?? '');

export const validateEmailFormat: ValidatorFn = (control) =>
  wrongUnless(ADDRESS.test(textOf(control)));

/** Partners write only to these providers. `validateEmailFormat` checks the address itself. */
export const validateEmailDomain: ValidatorFn = (control) => {
  const domain = textOf(control).split('@').at(1);
  return wrongUnless(
    domain === undefined || PROVIDERS.includes(domain.split('.')[0].toLowerCase()),
  );
};
