import { DebtInvoice, ReceiptItem } from './bill-records';
import {
  BillRow,
  billRows,
  chosenTotal,
  skipInProcess,
  startChoice,
  toggleBill,
} from './bill-rows';

const receipt = (more: Partial<ReceiptItem> = {}): ReceiptItem => ({
  billNo: 'S1',
  billDate: '2021-04-27',
  dueDate: '2021-05-17',
  status: 'ready',
  invoiceAmount: '45.9',
  ...more,
});
const invoice = (more: Partial<DebtInvoice> = {}): DebtInvoice => ({
  invoiceNumber: 'S1',
  originalInvoiceDate: '20210927',
  invoiceDate: '20210305',
  status: 'ready',
  taxTotal: '45.90',
  ...more,
});

it.each([
  [receipt(), 'Abril: Vence el 17 may'],
  [
    receipt({ expiration: 1, expiredDebt: 'Deuda vencida del 2021-05-17' }),
    'Abril: Venció el 17 de may',
  ],
  [receipt({ expiration: true, expiredDebt: '-' }), 'Abril: '],
  [receipt({ billDate: '', dueDate: undefined }), 'Recibo: '],
  [receipt({ billDate: '2021-13-01', dueDate: '2021-09-08' }), ': Vence el 08 set'],
  [receipt({ status: 'process', expiration: true }), 'Abril: Procesando el pago...'],
])('shows a bill of QOST: %j', (bill, shown) => {
  const [{ title, des }] = billRows([bill]);
  expect(`${title}: ${des}`).toBe(shown);
});

it.each([
  [invoice(), 'Septiembre: Vence el 05 mar'],
  [invoice({ codeStatusDebt: 'V' }), 'Septiembre: Venció el 05 mar'],
  [invoice({ originalInvoiceDate: undefined }), 'Recibo: Vence el 05 mar'],
  [invoice({ status: 'process' }), 'Septiembre: Procesando el pago...'],
])('shows a bill of an older back office: %j', (bill, shown) => {
  const [{ title, des }] = billRows({ invoiceList: [bill] });
  expect(`${title}: ${des}`).toBe(shown);
});

it('makes no rows for debts without bills', () => {
  for (const debts of [null, {}, [], { codeStatusDebt: 'S' }]) expect(billRows(debts)).toEqual([]);
});

/** One letter for each row: "x" chosen, "o" open, "-" closed. */
const states = (rows: BillRow[]) =>
  rows.map(({ selected, disabled }) => (selected ? 'x' : disabled ? '-' : 'o')).join('');

it('lets bills be chosen in their order only', () => {
  const bills = [receipt(), receipt({ invoiceAmount: '10.05' }), receipt({ invoiceAmount: 3 })];
  let rows = startChoice(billRows(bills));
  const seen = [states(rows)];
  for (const index of [0, 2, 1, 2, 1, 1, 0]) {
    rows = toggleBill(rows, index);
    seen.push(`${states(rows)} ${chosenTotal(rows).toFixed(2)}`);
  }
  expect(seen).toEqual([
    'o--',
    'xo- 45.90',
    'xo- 45.90', // the third row is closed
    'xxo 55.95',
    'xxx 58.95',
    'xo- 45.90',
    'xxo 55.95',
    'o-- 0.00',
  ]);
});

it.each([
  ['first', ['process', 'ready', 'ready'], 'xxo'],
  ['last', ['ready', 'ready', 'process'], 'xo-'],
  ['only', ['process'], 'x'],
])('skips a bill whose payment is under way: the %s one', (_, all, shown) => {
  const rows = toggleBill(startChoice(billRows(all.map((status) => receipt({ status })))), 0);
  expect(states(skipInProcess(rows))).toBe(shown);
});
