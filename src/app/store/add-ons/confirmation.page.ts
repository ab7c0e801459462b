import { Component, inject, input, OnInit } from '@angular/core';
import { onBackKey } from '../../core/back-key';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { toTitleCase } from '../../core/texts';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { BoughtComponent } from '../order/bought.component';
import { ADD_ONS, addOnKind } from './add-on-kinds';
import { addOnReport } from './add-on-report';

/** An add-on was ordered. */
@Component({
  selector: 'app-confirmation-sva',
  imports: [BoughtComponent],
  template: `
    <app-bought
      label="Plan:"
      [name]="name"
      [price]="offer?.productPriceWithTax"
      [code]="offer?.uniqueCode"
      [notice]="'Tu ' + name + ' se activará en máximo 24&nbsp;horas.'"
      (left)="backToSummary()"
    />
  `,
  host: { class: 'ion-page' },
})
export class AddOnConfirmationPage implements OnInit {
  readonly type = input<string>();

  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly report = addOnReport();
  protected readonly backToSummary = goHome();
  /** As it was when the page opened: leaving it ends the purchase. */
  protected readonly offer = this.chosenOffers.selectedOfferSva.current;
  protected readonly name = toTitleCase(this.offer?.productName ?? '');

  constructor() {
    onBackKey(() => void this.backToSummary());
    whileInView(() => ({ unsubscribe: () => this.chosenOffers.clear() }));
  }

  ngOnInit(): void {
    const code = this.offer?.uniqueCode;
    if (!code)
      void this.backToSummary(); // nothing was bought
    else this.report(ADD_ONS[addOnKind(this.type())].events.bought, this.offer, code);
  }
}
