/** One bill as the older back offices return it. Days are YYYYMMDD. */
export interface DebtInvoice {
  /** When it falls due. */
  invoiceDate: string;
  /** When it was issued: its month names the bill. */
  originalInvoiceDate?: string;
  receiptMonth?: number;
  /** "T" for a home service, else a mobile line. */
  codService?: string;
  /** With two decimals. */
  taxTotal: string;
  /** "V" when it is overdue. */
  codeStatusDebt?: string;
  /** "ready", or a payment of it is under way. */
  status?: string;
  invoiceNumber: string;
  identifier?: string;
  accountId?: string;
  traceId?: string;
  cityCode?: string;
  /** Of a line that is no longer among the products. */
  orphan?: boolean;
}

/** What a product owes, as the older back offices say it. */
export interface ProductDebts {
  /** "S": nothing. */
  codeStatusDebt?: string;
  /** "1": the bundle has a bill for each service. */
  debtConsolidatorMode?: string;
  invoiceList?: DebtInvoice[];
  /** The same as the back end has sent them, with each null. */
  originalInvoices?: unknown[];
  positiveAmount?: { amount?: number };
  sumTaxTotal?: string;
}

/** One bill of the QOST back office. Days are YYYY-MM-DD. */
export interface ReceiptItem {
  billNo: string;
  /** When it was issued: its month names the bill. */
  billDate?: string;
  dueDate?: string;
  /** Overdue. */
  expiration?: boolean | number;
  /** A text that holds month and day of the overdue date at fixed places. */
  expiredDebt?: string;
  /** "ready", or a payment of it is under way. */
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
