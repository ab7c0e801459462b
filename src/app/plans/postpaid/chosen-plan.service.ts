import { inject, Injectable } from '@angular/core';
import { ProductService } from '../../core/products/product.service';
import { StorageService } from '../../core/storage/storage.service';
import type { DatabasePlan } from './database-plan';
import type { PrepaidPlanCard } from './prepaid-plan';

/** List of plans for a prepaid line: "sugerida" by its score, "acotada" with the few plans that anybody can have. */
export type PrepaidList = 'sugerida' | 'acotada';

const LIST = 'planesCaplCompletos';
/** Key of the line that the list was made for: another line has its own age, orders and score. */
const LINE = 'planesCaplLinea';
/** Key of the plans from the app's own database, for other lines and homes. */
const DATABASE_PLANS = 'morePlansList';
/** Keys of the chosen plan, and of the product that it is for. */
const CHOSEN = 'moreOffer';
const CHOSEN_FOR = 'moreOfferLinea';

/** A postpaid plan for a prepaid line; other lines and homes choose from the app's database. */
export type ChosenPlan = PrepaidPlanCard | DatabasePlan;
export const isDatabasePlan = (plan: ChosenPlan): plan is DatabasePlan => 'icon' in plan;

/** Keeps the list of plans for the catalogue, and the chosen plan for its request. */
@Injectable({ providedIn: 'root' })
export class ChosenPlanService {
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);

  keepList(plans: readonly PrepaidPlanCard[]): void {
    this.storage.setJsonData(LIST, plans);
    this.storage.setData(LINE, this.selected);
  }

  /** Plans of the selected line; null when it has none. */
  get list(): PrepaidPlanCard[] | null {
    return this.isSelected(LINE) ? this.storage.getJsonData<PrepaidPlanCard[]>(LIST, 'list') : null;
  }

  keepDatabasePlans(plans: readonly DatabasePlan[]): void {
    this.storage.setJsonData(DATABASE_PLANS, plans);
  }

  get databasePlans(): DatabasePlan[] {
    return this.storage.getJsonData<DatabasePlan[]>(DATABASE_PLANS, 'list') ?? [];
  }

  keepType(type: PrepaidList): void {
    this.storage.setData('typeOfferPrePost', type);
  }

  get type(): PrepaidList {
    return this.storage.getData('typeOfferPrePost') === 'sugerida' ? 'sugerida' : 'acotada';
  }

  /** Keeps the name of the flow, for the events of the request. */
  keepFlow(text: string): void {
    this.storage.setData('prePostFlowText', text);
  }

  get flow(): string {
    return this.storage.getData('prePostFlowText') ?? '';
  }

  /** Plan that was chosen for the selected product; null when there is none. */
  get plan(): ChosenPlan | null {
    return this.isSelected(CHOSEN_FOR)
      ? this.storage.getJsonData<ChosenPlan>(CHOSEN, 'record')
      : null;
  }

  get databasePlan(): DatabasePlan | null {
    const { plan } = this;
    return plan && isDatabasePlan(plan) ? plan : null;
  }

  /** Keeps the plan that the request is about. */
  choose(plan: ChosenPlan): void {
    this.storage.setJsonData(CHOSEN, plan);
    this.storage.setData(CHOSEN_FOR, this.selected);
  }

  private get selected(): string {
    return this.productService.selectedProduct.current?.identifier ?? '';
  }

  private isSelected(key: string): boolean {
    return !!this.selected && this.storage.getData(key) === this.selected;
  }
}
