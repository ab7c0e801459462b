import { inject, Injectable } from '@angular/core';
import { ProductService } from '../../core/products/product.service';
import { StorageService } from '../../core/storage/storage.service';
import type { CatalogDbPlan, PrepaidPlanCard } from './prepaid-plan';

/** Which list a prepaid line has got: by its score, or the few plans for everybody. */
export type PrepaidList = 'sugerida' | 'acotada';

const LIST = 'planesCaplCompletos';
/** The line that the list was made for: another line has its own age, orders and score. */
const LINE = 'planesCaplLinea';

/** What the lists of postpaid plans hand to the catalogue and to the request. */
@Injectable({ providedIn: 'root' })
export class ChosenPlanService {
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);

  keepList(plans: readonly PrepaidPlanCard[]): void {
    this.storage.setJsonData(LIST, plans);
    this.storage.setData(LINE, this.productService.selectedProduct.current?.identifier ?? '');
  }

  /** Of the selected line; null when it has none. */
  get list(): PrepaidPlanCard[] | null {
    const line = this.productService.selectedProduct.current?.identifier;
    return line && this.storage.getData(LINE) === line
      ? this.storage.getJsonData<PrepaidPlanCard[]>(LIST, 'list')
      : null;
  }

  keepType(type: PrepaidList): void {
    this.storage.setData('typeOfferPrePost', type);
  }

  get type(): PrepaidList {
    return this.storage.getData('typeOfferPrePost') === 'sugerida' ? 'sugerida' : 'acotada';
  }

  /** For the events of the request. */
  keepFlow(text: string): void {
    this.storage.setData('prePostFlowText', text);
  }

  get flow(): string {
    return this.storage.getData('prePostFlowText') ?? '';
  }

  /** What was chosen for the selected line; null when nothing was. */
  get plan(): PrepaidPlanCard | null {
    return this.list && this.storage.getJsonData<PrepaidPlanCard>('moreOffer', 'record');
  }

  /** The plan that the request is about. */
  choose(plan: PrepaidPlanCard | CatalogDbPlan): void {
    this.storage.setJsonData('moreOffer', plan);
  }
}
