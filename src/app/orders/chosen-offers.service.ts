import { inject, Injectable } from '@angular/core';
import { anotherPicked } from '../core/last-pick';
import { ProductService } from '../core/products/product.service';
import { OrderDebtValidation } from '../core/restrictions/restrictions';
import { SessionEvents } from '../core/session/session-events';
import { StorageService } from '../core/storage/storage.service';
import { StoredValue } from '../core/storage/stored-value';
import { CatalogueOffer } from './catalogue/catalogue-offer';
import { SelectedOffer } from './catalogue/selected-offer';

/** An offer, a plan or a package. Its fields depend on the flow that sells it. */
export type OfferRecord = Readonly<Record<string, unknown>>;

/** A home plan to compare with the current one, and whether the customer can buy it. */
export interface ComparedPlan {
  plan: CatalogueOffer;
  validationOrdenDeuda: OrderDebtValidation;
  canBuy: boolean;
}

/** Offers that the customer looks at or has picked, in the store and the plan changes. */
@Injectable({ providedIn: 'root' })
export class ChosenOffersService {
  private readonly storage = inject(StorageService);
  private readonly storedValues: { reset(): void; remove(): void }[] = [];

  readonly currentOffer = this.stored<OfferRecord>('currentOffer');
  readonly selectedOfferSva = this.stored<SelectedOffer>('selectedOfferSva');
  readonly selectedOfferDevice = this.stored<SelectedOffer>('selectedOfferDevice');
  readonly selectedOfferUpselling = this.stored<SelectedOffer>('selectedOfferUpselling');
  readonly selectedPlanDetailStore = this.stored<ComparedPlan>('selectedPlanDetailStore');

  constructor() {
    // the next customer must not see these offers
    inject(SessionEvents).ended$.subscribe(() => {
      for (const value of this.storedValues) value.reset();
    });
    // an offer that was chosen for one product does not fit another
    anotherPicked(inject(ProductService).picked$).subscribe(() => this.clear());
  }

  /** Forgets all choices. Call it after the order, or when the customer gives up. */
  clear(): void {
    for (const value of this.storedValues) value.remove();
  }

  setCurrentOffer(offer: OfferRecord): void {
    this.currentOffer.store(offer);
  }

  setSelectedOfferSva(offer: SelectedOffer): void {
    this.selectedOfferSva.store(offer);
  }

  setSelectedOfferDevice(offer: SelectedOffer): void {
    this.selectedOfferDevice.store(offer);
  }

  setSelectedOfferUpselling(offer: SelectedOffer): void {
    this.selectedOfferUpselling.store(offer);
  }

  setSelectedPlanDetailStore(plan: ComparedPlan): void {
    this.selectedPlanDetailStore.store(plan);
  }

  private stored<T>(key: string): StoredValue<T> {
    const value = new StoredValue<T>(this.storage, key);
    this.storedValues.push(value);
    return value;
  }
}
