import { AbstractControl, FormControl, FormGroup, ValidatorFn, Validators } from '@angular/forms';

/** Digits of a mobile number, of a DNI and of its check digit. */
const LENGTHS = { phone: 9, docNum: 8, digito: 1 } as const;

const WEIGHTS = [3, 2, 7, 6, 5, 4, 3, 2];
const CHECK_DIGITS = [6, 7, 8, 9, 0, 1, 1, 2, 3, 4, 5];

/** Digit printed behind a DNI; null while the number is incomplete. */
export function checkDigit(dni: string): number | null {
  if (!/^\d{8}$/.test(dni)) return null;
  const rest = WEIGHTS.reduce((sum, weight, i) => sum + weight * Number(dni[i]), 0) % 11;
  return CHECK_DIGITS[rest && 11 - rest];
}

const text = (value = '') =>
  new FormControl(value, { nonNullable: true, validators: Validators.required });
const digits = (field: keyof typeof LENGTHS) =>
  new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.pattern(`\\d{${LENGTHS[field]}}`)],
  });

export type DniControls = Record<'docNum' | 'digito', FormControl<string>>;

export const isDigitRight = ({ docNum, digito }: DniControls) =>
  digito.value === String(checkDigit(docNum.value));

/** Checks the digit even when the fields show no mistake: no guest may be invited with a wrong DNI. */
const hasRightDigit: ValidatorFn = (form: AbstractControl) =>
  isDigitRight((form as FormGroup<DniControls>).controls) ? null : { digito: true };

const guest = () => ({
  docNum: digits('docNum'),
  digito: digits('digito'),
  phone: digits('phone'),
});

/** Forms for each way to invite somebody; every visit of the page begins with new ones. */
export const newForms = () => ({
  otherHeadline: new FormGroup({ editName: text(), phone: digits('phone') }),
  otherOperator: new FormGroup({ name: text(), ...guest() }, hasRightDigit),
  newLine: new FormGroup(
    // "1" for the holder, "2" for somebody else
    { gender: text('1'), nameinvited: text(), ...guest() },
    hasRightDigit,
  ),
});
