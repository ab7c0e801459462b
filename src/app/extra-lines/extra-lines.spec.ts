import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { CustomerService } from '../core/customer/customer.service';
import { SelectedProduct } from '../core/products/product-records';
import { ProductService } from '../core/products/product.service';
import { checkDigit } from './affiliate-line/invitation-forms';
import { invitationNote } from './affiliates/invitation-note';
import { dataText, renewalText } from './compare-benefits/current-plan';
import { RESULT_SCREENS } from './ends/results';
import { AskedLine, FlowRecord } from './flow-record.service';
import { LmaOperation, outcomeOfFailure, outcomeOfReply, Result } from './outcomes';

const refusal = (code?: string) =>
  new HttpErrorResponse({ status: 400, error: code === undefined ? null : { code } });

describe('additional lines', () => {
  it('are asked for by the bundle that is selected, and begin anew with another one', () => {
    const bundle = (identifier: string, line: string) =>
      ({ productID: 1, identifier, phonesList: [{ identifier: line }] }) as SelectedProduct;
    const products = TestBed.inject(ProductService);
    TestBed.inject(CustomerService).setSelectedCustomer({
      ...CustomerService.defaultCustomer(),
      documentNumber: '51000001',
    });
    const record = TestBed.inject(FlowRecord);
    products.setDataSelectedProduct(bundle('first', '951000011'));
    record.keep({ joining: { phone: '951000022', customer: null } });
    products.setDataSelectedProduct(bundle('second', '951000033'));
    expect(record.who()).toMatchObject({ documentNumber: '51000001', phoneJX: '951000033' });
    expect(record.current).toEqual({});
  });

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
    // these two would wait for good, or show an empty list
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

  it.each([
    ['87654321', 0],
    ['00000000', 6],
    ['40000000', 5],
    ['8765432', null],
    ['8765432 ', null],
  ])('the check digit of %s is %s', (dni, digit) => {
    expect(checkDigit(dni)).toBe(digit);
  });

  it.each([
    ['CREADO PARCIALMENTE', '5', 'Vence en 5 horas', true],
    ['CREADO PARCIALMENTE', '1', 'Vence en 1 hora', true],
    ['CREADO PARCIALMENTE', '12', 'Vence en 12 horas', true],
    ['CREADO PARCIALMENTE', 1, 'Vence en 1 hora', true],
    ['CREADO PARCIALMENTE', '00', 'Esta invitación se encuentra vencida', false],
    ['CREADO PARCIALMENTE', undefined, '', false],
    ['VALIDADO PARCIALMENTE', '12', 'Vence en 12 horas', false],
    ['VALIDADO REGULAR', '00', 'Aceptó la invitación el 20/05/2026', false],
    ['OTRO', '12', '', false],
  ])('an invitation %s with %s hours: %s', (state, hours, processNote, showMore) => {
    const invitation = {
      state,
      invitationExpirationTime: hours,
      invitationAcceptedDate: '20/05/2026',
    };
    expect(invitationNote(invitation)).toEqual({ processNote, showMore });
  });

  it.each<[Result, AskedLine, string]>([
    ['ask_df', { phone: '951000201', name: 'Ana' }, 'línea 951 000 201 de Ana?'],
    ['ask_df', { phone: '951000201' }, 'línea 951 000 201?'],
    ['ask_rn', { phone: '' }, 'reenviar tu invitación?'],
    ['ask_eln', { phone: '' }, 'eliminar la invitación?'],
  ])('%s about %o ends with "%s"', (question, asked, end) => {
    const heading = RESULT_SCREENS[question]({ asked }).heading.replaceAll('\u00a0', ' ');
    expect(heading.endsWith(end)).toBe(true);
  });

  it.each([
    ['05/03/24', '05 de marzo'],
    ['5/3/24', '05 de marzo'],
    ['31/02/24', ''],
    ['pronto', ''],
    [undefined, ''],
  ])('renews on %s: "%s"', (day, text) => {
    expect(renewalText(day)).toBe(text);
  });

  it.each([
    [{ freeData: -1, interData: 8 }, 'Ilimitados Datos libres, 8GB Datos internacionales.'],
    [{ freeData: '20' }, '20GB Datos libres'],
    [{}, ''],
  ])('data of %o: %s', (plan, text) => {
    expect(dataText(plan)).toBe(text);
  });
});
