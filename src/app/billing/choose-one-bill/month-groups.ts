import { DebtInvoice } from '../bill-records';

/** The bills of a month: one for each service. */
export interface MonthGroup {
  /** Bill that names the month and its due day. */
  heading: DebtInvoice;
  bills: readonly DebtInvoice[];
}

/** Groups bills by month, the oldest first. The same month of two years is one group. */
export function monthGroups(bills: readonly DebtInvoice[]): MonthGroup[] {
  const months = new Map<number, DebtInvoice>();
  for (const bill of bills) months.set(bill.receiptMonth ?? 0, bill);
  const year = ({ heading }: MonthGroup) => Number(heading.originalInvoiceDate?.slice(0, 4));
  return [...months]
    .sort(([one], [other]) => one - other)
    .map(([month, heading]) => ({
      heading,
      bills: bills.filter(({ receiptMonth = 0 }) => receiptMonth === month),
    }))
    .sort((one, other) => year(one) - year(other));
}

/** True for a bill that can be paid now: with three bills or more, the oldest month comes first. */
export function canBeChosen(
  bill: DebtInvoice,
  bills: readonly DebtInvoice[],
  [oldest]: readonly MonthGroup[],
): boolean {
  return bills.length <= 2 || oldest.bills.includes(bill);
}
