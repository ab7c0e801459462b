import { inject, Injectable } from '@angular/core';
import { SelectedProduct } from '../../../core/products/product-records';
import { ProductService } from '../../../core/products/product.service';
import { StorageService } from '../../../core/storage/storage.service';
import { RegulatoryRequest } from '../../../orders/after-sale/regulatory-request';
import { MobileOffer } from '../mobile-offer';

const OFFER = 'infoSelectedOfferCapl';
const REQUEST = 'infoRequest';

/** A plan that the customer has to confirm once more, and the request that orders it. */
export interface AskedPlan {
  line: SelectedProduct;
  offer: MobileOffer & { penalty?: boolean };
  request: RegulatoryRequest;
}

/** Holds a plan change back until the customer has confirmed it once more. */
@Injectable({ providedIn: 'root' })
export class AskedPlanService {
  private readonly storage = inject(StorageService);
  private readonly selectedProduct = inject(ProductService).selectedProduct;

  /** Plan that is held back; null when it is for another line. */
  get asked(): AskedPlan | null {
    const offer = this.storage.getJsonData<MobileOffer>(OFFER, 'record');
    const request = this.storage.getJsonData<RegulatoryRequest>(REQUEST, 'record');
    const line = this.selectedProduct.current;
    return offer && request && line && request.identifierNumber === line.identifier
      ? { line, offer, request }
      : null;
  }

  forget(): void {
    this.storage.removeData(OFFER);
    this.storage.removeData(REQUEST);
  }
}
