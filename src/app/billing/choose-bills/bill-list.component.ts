import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { filter, takeUntil } from 'rxjs';
import { pageLeft } from '../../core/in-view';
import { ModalService, ModalType } from '../../core/modal/modal.service';
import { InfoComponent } from '../../shared/notices/info.component';
import { NumberWithOutRoundPipe } from '../../shared/pipes/number-with-out-round.pipe';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { paymentItems } from '../pay-bills/payment-request';
import { PaymentStartService } from '../pay-bills/payment-start.service';
import { ReceiptMobileShellComponent } from '../receipt-mobile-shell.component';
import { BillList } from './bill-list';
import { InfoMessageComponent } from './info-message.component';

/** Draws the bills of the `BillList` that the page around it provides: what is owed, chosen and paid. */
@Component({
  selector: 'app-bill-list',
  imports: [
    InfoComponent,
    InfoMessageComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonSkeletonText,
    NgTemplateOutlet,
    NumberWithOutRoundPipe,
    ReceiptMobileShellComponent,
    SolesPipe,
  ],
  templateUrl: './bill-list.component.html',
  styleUrl: './bill-list.component.scss',
})
export class BillListComponent {
  /** True when bills are paid here; otherwise a notice says where. */
  readonly canPay = input.required<boolean>();
  readonly tellsProcess = input(false);
  /** Title above the payment page; without it that page shows the product's name itself. */
  readonly paymentTitle = input('');

  private readonly modalService = inject(ModalService);
  private readonly paymentStart = inject(PaymentStartService);
  private readonly left = pageLeft();
  protected readonly list = inject(BillList);
  /** State of the automatic debit that a notice tells of. */
  protected readonly debitNotice = computed(() => {
    const state = this.list.automaticDebit();
    return state?.availableToSchedulePayment ? null : state;
  });
  /** True while an automatic debit pays the bills: any other payment would be the second one. */
  protected readonly isBeingDebited = computed(() => {
    const debit = this.debitNotice();
    return !!debit?.showInProcessMessage && !debit.showNormalMessage;
  });
  /** True when the customer has to pay elsewhere: a notice says where. */
  protected readonly isPaidElsewhere = computed(() => {
    const debit = this.debitNotice();
    // with both flags the customer has to pay all the same
    const paysItself = !!debit && !(debit.showNormalMessage && debit.showInProcessMessage);
    const isPaidHere = this.canPay() && (this.list.canChoose() || !this.list.receipt()?.length);
    return !paysItself && !isPaidHere;
  });

  protected getWebView(): void {
    const { list } = this;
    const { receiptSelected } = list;
    const product = list.product();
    if (!product) return;
    const title = this.paymentTitle();
    list.tagManager('click', 'continuar', {
      dimension10: receiptSelected?.amount,
      dimension14: title && receiptSelected?.orphan ? 'si' : 'no',
    });
    const items = paymentItems(product, list.receipt() ?? [], receiptSelected?.codService);
    list.setFirebaseDimensions('pagos_click_continuar_p1', {
      precio: items.map(({ amount }) => `${amount},`).join(''),
    });
    // a quick tap can come before it is known that a debit is paying
    const ready$ = list.debitKnown$.pipe(filter(() => !this.isBeingDebited()));
    this.paymentStart
      .openForList(product, items, title, ready$, () => void this.tellFailure())
      .pipe(takeUntil(this.left))
      .subscribe();
  }

  /** The bills stay chosen, so that the customer can try again at once. */
  private async tellFailure(): Promise<void> {
    await this.modalService.onOpenModal(ModalType.error);
    this.list.paymentFailed.next();
  }
}
