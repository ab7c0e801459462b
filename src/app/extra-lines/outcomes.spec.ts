import { HttpErrorResponse } from '@angular/common/http';
import { LmaOperation, outcomeOfFailure, outcomeOfReply } from './outcomes';

const refusal = (code?: string) =>
  new HttpErrorResponse({ status: 400, error: code === undefined ? null : { code } });

it.each<[LmaOperation, string, string | undefined]>([
  ['validateCustomer', 'OK', 'next'],
  ['validateCustomer', 'MAX', 'correct_ma'],
  ['validateCustomer', 'toString', undefined],
  ['validateLineInv', 'Ok', 'correct_ot'],
  ['validateLineInv', 'OK', undefined],
  ['validateLineInv', '', 'error'],
  ['createInvPorta', 'Ok', undefined],
  ['acceptCondition', 'ER018', 'error_30_antiguedad'],
  ['disenroll', 'OK', undefined],
  // otherwise the first page would wait for ever, and the second would show an empty list
  ['validateLine', 'Ok', 'error'],
  ['affiliates', 'Ok', 'error'],
])('%s answered "%s" leads to %s', (operation, status, outcome) => {
  expect(outcomeOfReply(operation, status)).toBe(outcome);
});

it.each<[LmaOperation, string | undefined, string]>([
  ['validateCustomer', 'ER002', 'errInt48Horas'],
  ['validateLineInv', 'ER002', 'errNoActiva'],
  ['validateCustomer', 'ER005', 'errProxBen'],
  ['validateLine', 'ER005', 'errPorDeuda'],
  ['validateLine', 'ROER002', 'errNoAfiliado'],
  ['resend', 'ER007', 'correct_ma'],
  ['createInvAlta', 'ER004', 'error'],
  ['cancel', 'ER888', 'error'],
  ['cancel', undefined, 'error'],
])('%s refused with %s leads to %s', (operation, code, outcome) => {
  expect(outcomeOfFailure(operation, refusal(code))).toBe(outcome);
});
