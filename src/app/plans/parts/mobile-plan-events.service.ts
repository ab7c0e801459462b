import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { customerTypeLabel } from '../../core/analytics/customer-type';
import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { StorageService } from '../../core/storage/storage.service';
import { ChosenMobileOffer, MobileOffer } from '../mobile/mobile-offer';
import { planEntry } from './plan-entry';

/** Details of an event. */
export type EventParameters = Readonly<
  Record<string, string | number | boolean | null | undefined>
>;

const ENTRY = ['ep_format', 'ep_label', 'ep_section', 'ep_type', 'ep_screen'] as const;

/** Reports the plan change of a mobile line. */
@Injectable({ providedIn: 'root' })
export class MobilePlanEventsService {
  private readonly storage = inject(StorageService);
  private readonly analytics = inject(AnalyticsService);

  setFirebaseDimensions(
    customer: CustomerModel | null | undefined,
    line: SelectedProduct | null,
    name: string,
    extras?: EventParameters,
  ): void {
    const entry = planEntry(this.storage);
    this.setFirebaseLog(name, {
      ...Object.fromEntries(ENTRY.map((key) => [key, entry[key]])),
      documento: customer?.documentNumber ?? line?.values?.relatedPartyNationalID,
      numero_cliente: line?.identifier,
      tipo_cliente: customerTypeLabel(line?.productID),
      tipo_producto: this.analytics.productType(line).trim(),
      utc_timestamp: Date.now(),
      ...extras,
    });
  }

  /** Reports every value as text, a missing one as an empty text. */
  setFirebaseLog(name: string, parameters: EventParameters): void {
    const texts: Record<string, string> = {};
    for (const [key, value] of Object.entries(parameters)) texts[key] = String(value ?? '');
    void this.analytics.report({ firebasePlain: [name, texts] });
  }
}

/** Name of the list from which the customer chose a plan: "elegible-m2". */
export function setFlowName({ fromStep, moment, isAcotada }: Partial<ChosenMobileOffer>): string {
  if (fromStep === 0) return 'recomendada-m1';
  if (moment === 3) return 'elegible-m3';
  return isAcotada ? 'acotada-m1' : 'elegible-m2';
}

/** Name of the new plan in analytics. */
export function setNamePlanNuevo(offer: Partial<MobileOffer>): string {
  if (offer.isAcotada) return `+1 | ${offer.name ?? ''}`;
  if (offer.isPrepaid) return `prepago | ${offer.isPrepago ? 'Vuruvi Dedez' : 'Rodived'}`;
  return `${offer.jumpNumber} | ${offer.simpleName} ${offer.productPriceWithTax}`;
}
