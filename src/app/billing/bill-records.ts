/** One bill as the older back offices return it. Days are YYYYMMDD. */
export interface DebtInvoice {
  /** Day on which it falls due. */
  invoiceDate: string;
  /** Day on which it was issued: its month names the bill. */
  originalInvoiceDate?: string;
  receiptMonth?: number;
  /** "T" for a home service; anything else is a mobile line. */
  codService?: string;
  /** Amount with two decimals. */
  taxTotal: string;
  /** "V" when it is overdue. */
  codeStatusDebt?: string;
  /** "ready"; anything else means that a payment of it is under way. */
  status?: string;
  invoiceNumber: string;
  identifier?: string;
  accountId?: string;
  traceId?: string;
  cityCode?: string;
  /** True for a bill of a line that is no longer among the products. */
  orphan?: boolean;
}

/** What a product owes, as the older back offices say it. */
export interface ProductDebts {
  /** "S" when nothing is owed. */
  codeStatusDebt?: string;
  /** "1" when the bundle has a bill for each service. */
  debtConsolidatorMode?: string;
  invoiceList?: DebtInvoice[];
  /** Bills exactly as the back end has sent them, fields with null included. */
  originalInvoices?: unknown[];
  positiveAmount?: { amount?: number };
  sumTaxTotal?: string;
}

/** One bill of the QOST back office. Days are YYYY-MM-DD. */
export interface ReceiptItem {
  billNo: string;
  /** Day on which it was issued: its month names the bill. */
  billDate?: string;
  dueDate?: string;
  /** True when the bill is overdue. */
  expiration?: boolean | number;
  /** Text that holds month and day of the overdue date at fixed places. */
  expiredDebt?: string;
  /** "ready"; anything else means that a payment of it is under way. */
  status?: string;
  invoiceAmount: string | number;
  accountId?: string;
  customerId?: string;
  invoiceUnit?: string;
  traceId?: string;
  cityCode?: string;
  codService?: string;
  orphan?: boolean;
}

export interface InvoicesReply {
  /** "0" with bills, "2" without. */
  responseCode?: string;
  data?: { recibosList?: ReceiptItem[]; totalAmount?: number };
}
