import { inject, Injectable, Injector } from '@angular/core';

/** Opens bills and their payment from areas that may not import `billing/`. */
@Injectable({ providedIn: 'root' })
export class DebtPaymentService {
  private readonly injector = inject(Injector);

  /** Opens the payment of what the selected product owes. */
  async payDebts(): Promise<void> {
    await (await this.debtsService()).getDebts();
  }

  /** Opens a top-up for a prepaid line that was picked on a page of bills. */
  async topUp(): Promise<void> {
    await (await this.debtsService()).topUp();
  }

  /** Opens the payment from a page that says that something is owed. For a line that is too new, a notice opens. */
  async payOverdue(): Promise<void> {
    const { BillsEntryService } = await import('../../billing/entry/bills-entry.service');
    await this.injector.get(BillsEntryService).pay();
  }

  /** Opens the selected product's bill in detail. */
  async showBill(): Promise<void> {
    await (await this.debtsService()).openBill();
  }

  /** Leads back to the bills, and asks for them again only after a payment. */
  async backToDebts(): Promise<void> {
    (await this.debtsService()).getDebtsLink();
  }

  private async debtsService() {
    const { DebtsService } = await import('../../billing/entry/debts.service');
    return this.injector.get(DebtsService);
  }
}
