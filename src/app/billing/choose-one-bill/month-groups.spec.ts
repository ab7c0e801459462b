import { DebtInvoice } from '../bill-records';
import { canBeChosen, monthGroups } from './month-groups';

/** Makes a bill from "H 2026 03": the service, and the month in which it was issued. Each service has its own day. */
function bill(text: string): DebtInvoice {
  const [service, year, month] = text.split(' ');
  const day = service === 'H' ? '05' : '12';
  return {
    invoiceNumber: text,
    codService: service === 'H' ? 'T' : 'C',
    originalInvoiceDate: `${year}${month}${day}`,
    invoiceDate: '',
    receiptMonth: Number(month),
    taxTotal: '1.00',
  };
}

it.each([
  [['H 2026 03', 'M 2026 03'], ['H 2026 03, M 2026 03'], 2],
  [['H 2026 04', 'H 2026 03', 'M 2026 03'], ['H 2026 03, M 2026 03', 'H 2026 04'], 2],
  [['H 2026 04', 'M 2026 03'], ['M 2026 03', 'H 2026 04'], 2],
  [['H 2027 01', 'H 2026 12', 'H 2027 02'], ['H 2026 12', 'H 2027 01', 'H 2027 02'], 1],
  // March of both years is one group, in the place of its last bill
  [['H 2026 03', 'H 2026 04', 'H 2027 03'], ['H 2026 04', 'H 2026 03, H 2027 03'], 1],
  [[], [], 0],
])('the bills %j make the groups %j, and %i can be chosen', (texts, months, open) => {
  const bills = texts.map(bill);
  const groups = monthGroups(bills);
  const names = groups.map((one) => one.bills.map((b) => b.invoiceNumber).join(', '));
  expect(names).toEqual(months);
  expect(bills.filter((one) => canBeChosen(one, bills, groups))).toHaveLength(open);
});
