import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { CustomerModel } from '../../core/customer/customer.service';
import { pageLeft, whileInView } from '../../core/in-view';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { SelectedProduct } from '../../core/products/product-records';
import type { HomeOffer } from '../home/home-offer';
import type { MobileOffer } from '../mobile/mobile-offer';

interface SmallerPlan {
  /** True for the plan of a home, false for that of a mobile line. */
  fromHogar?: boolean;
  selectedProduct?: SelectedProduct | null;
  selectedCustomer?: CustomerModel | null;
  selectedOffer?: MobileOffer | HomeOffer | null;
  typeOffer?: string;
}

/** Offers an adviser when the page around this component first shows. The sheet closes when the page is left. */
export function offerAdviser(plan: () => SmallerPlan | null): void {
  const advisers = inject(AdviserService);
  const left = pageLeft();
  let isNew = true;
  whileInView(() => {
    const smaller = isNew && plan();
    isNew = false; // not again on the way back from the terms
    if (smaller) void advisers.offer(smaller, left);
    return undefined;
  });
}

/** Offers an adviser before the customer takes a smaller plan. */
@Injectable({ providedIn: 'root' })
export class AdviserService {
  private readonly modals = inject(ModalOpenerService);

  /** Shows the offer; true when the customer goes on with the smaller plan. */
  async offer(plan: SmallerPlan, until$?: Observable<unknown>): Promise<boolean> {
    const { AdviserSheetComponent } = await import('./adviser-sheet.component');
    const modal = await this.modals.open(
      'Ofertas especiales para ti',
      AdviserSheetComponent,
      { ...plan },
      { cssClass: 'mz-sheet', until$ },
    );
    return (await modal.onDidDismiss<boolean>()).data === true;
  }
}
