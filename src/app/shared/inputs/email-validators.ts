import type { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';

/** One way through it for each text: a long wrong address must not hold the form up. */
const ADDRESS = /^\w+([.-]\w+)*@\w+([.-]\w+)*\.\w{2,10}-?\s{0,10}$/;
const PROVIDERS = ['gmail', 'hotmail', 'outlook', 'yahoo', 'icloud'];

const wrongUnless = (isRight: boolean): ValidationErrors | null =>
  isRight ? null : { validateEmail: true };

const textOf = ({ value }: AbstractControl) => String(value ?? '');

export const validateEmailFormat: ValidatorFn = (control) =>
  wrongUnless(ADDRESS.test(textOf(control)));

/** Partners write only to the providers they know. Whether it is an address, the format tells. */
export const validateEmailDomain: ValidatorFn = (control) => {
  const domain = textOf(control).split('@').at(1);
  return wrongUnless(
    domain === undefined || PROVIDERS.includes(domain.split('.')[0].toLowerCase()),
  );
};
