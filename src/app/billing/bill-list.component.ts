import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { InfoComponent } from '../shared/notices/info.component';
import { NumberWithOutRoundPipe } from '../shared/pipes/number-with-out-round.pipe';
import { SolesPipe } from '../shared/pipes/soles.pipe';
import { BillList } from './bill-list';
import { InfoMessageComponent } from './info-message.component';

/** Draws the bills of the page around it, which provides a `BillList`: what is owed, chosen and paid. */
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
    SolesPipe,
  ],
  templateUrl: './bill-list.component.html',
  styleUrl: './bill-list.component.scss',
})
export class BillListComponent {
  /** Whether bills are paid here; otherwise a notice says where. */
  readonly canPay = input.required<boolean>();
  readonly tellsProcess = input(false);
  readonly pay = output();

  protected readonly list = inject(BillList);
  protected readonly debitNotice = computed(() => {
    const state = this.list.automaticDebit();
    return state?.availableToSchedulePayment ? null : state;
  });
}
