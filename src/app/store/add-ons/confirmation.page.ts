import { Component, inject, input, OnInit } from '@angular/core';
import { toTitleCase } from '../../core/texts';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { BoughtComponent } from '../order/bought.component';
import { ADD_ONS, addOnKind } from './add-on-kinds';
import { addOnReport } from './add-on-report';

/** Says that an add-on was ordered. */
@Component({
  selector: 'app-confirmation-sva',
  imports: [BoughtComponent],
  template: `
    <app-bought
      label="Plan:"
      [name]="name"
      [price]="offer?.productPriceWithTax"
      [code]="offer?.uniqueCode"
      [notice]="'Tu ' + name + ' se activará en ' + moment"
      [hasArrow]="true"
    />
  `,
  host: { class: 'ion-page' },
})
export class AddOnConfirmationPage implements OnInit {
  readonly type = input<string>();

  private readonly report = addOnReport();
  /** Offer that was ordered, kept here because leaving the page clears the stored one. */
  protected readonly offer = inject(ChosenOffersService).selectedOfferSva.current;
  protected readonly name = toTitleCase(this.offer?.productName ?? '');
  protected readonly moment = this.offer?.startsLater
    ? 'tu próximo ciclo de facturación.'
    : 'máximo 24\u00a0horas.';

  ngOnInit(): void {
    const code = this.offer?.uniqueCode;
    if (code) this.report(ADD_ONS[addOnKind(this.type())].events.bought, this.offer, code);
  }
}
