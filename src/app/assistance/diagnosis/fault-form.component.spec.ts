import { FormControl } from '@angular/forms';
import { validateFaultEmail } from './fault-form.component';

it.each([
  ['', true],
  ['ana@correo.pe', true],
  ["o'neil+casa@correo.com.pe", true],
  ['a@b_c.pe', false], // the ticket's back end would take it, but it is no address
  ['ana@correo', false],
  ['añá@correo.pe', false],
])('accepts the e-mail address "%s": %s', (text, isRight) => {
  expect(validateFaultEmail(new FormControl(text)) === null).toBe(isRight);
});
