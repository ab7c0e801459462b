import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { takeUntil } from 'rxjs';
import { pageLeft } from '../../core/in-view';
import { InfoComponent } from '../../shared/notices/info.component';
import { NumberWithOutRoundPipe } from '../../shared/pipes/number-with-out-round.pipe';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { BillsPaymentService } from '../pay-bills/bills-payment.service';
import { ReceiptMobileShellComponent } from '../receipt-mobile-shell.component';
import { UnreadableBillComponent } from '../unreadable-bill.component';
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
    UnreadableBillComponent,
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

  private readonly payment = inject(BillsPaymentService);
  private readonly left = pageLeft();
  protected readonly list = inject(BillList);
  protected readonly debitNotice = computed(() => {
    const state = this.list.automaticDebit();
    return state?.availableToSchedulePayment ? null : state;
  });
  protected readonly hasUnreadable = computed(
    () => !!this.list.receipt()?.some(({ isPayable }) => !isPayable),
  );
  /** True when what is owed has to be paid elsewhere: a notice says where. */
  protected readonly isPaidElsewhere = computed(
    () => !this.canPay() || (!!this.list.receipt()?.length && !this.list.canChoose()),
  );

  protected getWebView(): void {
    this.payment.open(this.list, this.paymentTitle()).pipe(takeUntil(this.left)).subscribe();
  }
}
