import { DebtInvoice, ProductDebts, ReceiptItem } from './bill-records';

/** A bill as the lists show it, whatever back office it is from. */
export interface BillRow {
  title: string;
  /** Day on which it falls due, as the customer reads it. */
  des: string;
  isOverdue: boolean;
  /** False while a payment of the bill is under way. */
  isReady: boolean;
  orphan: boolean;
  selected: boolean;
  disabled: boolean;
  /** Due date as the back office writes it. */
  dueDate?: string;
  amount: string | number;
  codService?: string;
  /** Fields of the bill that the payment page gets. */
  payment: {
    accountId?: string;
    itemId: string;
    /** Day as YYYYMMDD. */
    itemInvoiceDate: string;
    itemTraceID?: string;
    itemServiceCode?: string;
    itemCityCode?: string;
  };
}

const MONTHS = [
  'Enero',
  'Febrero',
  'Marzo',
  'Abril',
  'Mayo',
  'Junio',
  'Julio',
  'Agosto',
  'Septiembre',
  'Octubre',
  'Noviembre',
  'Diciembre',
];

/** Name of a month, by the two digits of a date. */
export function getMonth(digits: string): { short: string; full: string } {
  const full = MONTHS[Number(digits) - 1] ?? '';
  return { short: digits === '09' ? 'set' : full.slice(0, 3).toLowerCase(), full };
}

const IN_PROCESS = 'Procesando el pago...';

/** Rows for the bills of a product, in the order in which they are to be paid. */
export function billRows(debts: unknown): BillRow[] {
  if (Array.isArray(debts)) return (debts as ReceiptItem[]).map(fromReceiptItem);
  return ((debts as ProductDebts | null)?.invoiceList ?? []).map(fromDebtInvoice);
}

function fromReceiptItem(bill: ReceiptItem): BillRow {
  const { billDate, dueDate, expiredDebt = '', invoiceAmount, codService } = bill;
  const isOverdue = !!bill.expiration;
  const day = (text: string, at: number) => text.slice(at, at + 2);
  const month = (text: string, at: number) => getMonth(day(text, at)).short;
  const due = isOverdue
    ? expiredDebt.length > 1 && `Venció el ${day(expiredDebt, 26)} de ${month(expiredDebt, 23)}`
    : dueDate && `Vence el ${day(dueDate, 8)} ${month(dueDate, 5)}`;
  return {
    ...common(bill),
    title: billDate ? getMonth(day(billDate, 5)).full : 'Recibo',
    des: bill.status === 'ready' ? due || '' : IN_PROCESS,
    isOverdue,
    dueDate,
    amount: invoiceAmount,
    codService,
    payment: {
      accountId: bill.accountId,
      itemId: bill.billNo,
      itemInvoiceDate: /^\d{4}-\d{2}-\d{2}/.test(dueDate ?? '')
        ? dueDate!.slice(0, 10).replaceAll('-', '')
        : '',
      itemTraceID: bill.traceId,
      itemServiceCode: 'C',
      itemCityCode: bill.cityCode,
    },
  };
}

function fromDebtInvoice(bill: DebtInvoice): BillRow {
  const { originalInvoiceDate, invoiceDate = '', taxTotal, codService } = bill;
  const isOverdue = bill.codeStatusDebt === 'V';
  const due = `${invoiceDate.slice(6, 8)} ${getMonth(invoiceDate.slice(4, 6)).short}`;
  return {
    ...common(bill),
    title: originalInvoiceDate ? getMonth(originalInvoiceDate.slice(4, 6)).full : 'Recibo',
    des: bill.status === 'ready' ? `${isOverdue ? 'Venció' : 'Vence'} el ${due}` : IN_PROCESS,
    isOverdue,
    dueDate: invoiceDate,
    amount: taxTotal,
    codService,
    payment: {
      accountId: bill.accountId,
      itemId: bill.invoiceNumber,
      itemInvoiceDate: originalInvoiceDate ?? '',
      itemTraceID: bill.traceId,
      itemServiceCode: codService,
      itemCityCode: bill.cityCode,
    },
  };
}

const common = ({ status, orphan }: { status?: string; orphan?: boolean }) => ({
  isReady: status === 'ready',
  orphan: !!orphan,
  selected: false,
  disabled: true,
});

/** Starts the choice anew: nothing is chosen, and only the first bill can be. */
export const startChoice = (rows: readonly BillRow[]): BillRow[] =>
  rows.map((row, i) => ({ ...row, selected: false, disabled: i > 0 }));

/**
 * Selects or deselects a bill. Bills are paid from the oldest on: only after a selected bill can the next one be
 * selected, and deselecting one deselects all after it. A disabled bill stays as it is.
 */
export function toggleBill(rows: readonly BillRow[], index: number): BillRow[] {
  const { disabled, selected } = rows[index];
  if (disabled) return [...rows];
  return rows.map((row, i) => {
    if (i === index) return { ...row, selected: !selected };
    if (selected && i > index) return { ...row, selected: false, disabled: true };
    return !selected && i === index + 1 ? { ...row, disabled: false } : row;
  });
}

/** Skips bills whose payment is under way: the next bill is then chosen, and the one after it can be chosen. */
export function skipInProcess(rows: readonly BillRow[]): BillRow[] {
  const isBeingPaid = (i: number) => rows[i]?.isReady === false;
  return rows.map((row, i) => ({
    ...row,
    selected: row.selected || isBeingPaid(i - 1),
    disabled: row.disabled && !isBeingPaid(i - 1) && !isBeingPaid(i - 2),
  }));
}

/** Sum of the chosen bills, without those whose payment is under way. */
export const chosenTotal = (rows: readonly BillRow[]) =>
  rows.reduce((sum, row) => sum + (row.selected && row.isReady ? Number(row.amount) : 0), 0);
