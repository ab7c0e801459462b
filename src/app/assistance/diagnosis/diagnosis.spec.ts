import { FormControl } from '@angular/forms';
import { validateFaultEmail } from './fault-form.component';
import { getFirstPostpaidLine } from './postpaid-line';
import { getInternetResetMessages } from './reset-messages';

it.each([
  ['', true],
  ['ana@correo.pe', true],
  ["o'neil+casa@correo.com.pe", true],
  ['a@b_c.pe', false], // the ticket's back end would take it, but it is no address
  ['ana@correo', false],
  ['añá@correo.pe', false],
])('takes the address "%s": %s', (text, isRight) => {
  expect(validateFaultEmail(new FormControl(text)) === null).toBe(isRight);
});

it('a customer is called on the first mobile line with a bill', () => {
  const line = (productName: string, identifier: string) => ({ productName, identifier }) as never;
  const lines = [
    line('Prepago', '911111111'),
    line('Postpago', '1234'),
    line('Postpago', '922222222'),
  ];
  expect(getFirstPostpaidLine(lines)).toBe('922222222');
  expect(getFirstPostpaidLine(null)).toBe('');
});

it.each([
  ['LENTITUD', ['RESET', 'RESET_VELOCIDAD'], 'regularizar la velocidad'],
  ['LENTITUD', ['RESET', 'CREATED'], 'reiniciando tu módem'],
  ['LENTITUD', ['RESET_LENTITUD', null], 'regularizar la velocidad'],
  ['WIFI', ['RESET', null], 'reiniciando tu módem'],
  [null, ['RESET', null], 'reiniciando tu módem'],
])('a customer with %s in %j reads: %s', (useCase, statuses, words) => {
  expect(getInternetResetMessages(useCase, ...statuses)[0].boxInfo).toContain(words);
});
