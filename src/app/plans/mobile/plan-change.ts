import { computed, inject, Injectable, signal } from '@angular/core';
import { eventContext } from '../../core/analytics/event-context';
import {
  EventParameters,
  MobilePlanEventsService,
  setNamePlanNuevo,
} from '../parts/mobile-plan-events.service';
import { ChosenMobileOffer, MobileOffer } from './mobile-offer';
import { FoundPlans, TypeOffer } from './offers/mobile-plans.service';
import { getOfferByDownsell, getOfferByUpsell, getOfferUpSellMoment1 } from './offers/pick-offers';
import { PlanChangeSettingsService } from './offers/plan-change-settings.service';

export type PlanChangeStep = 'recommended' | 'list' | 'order' | 'max';

/** State of one plan change, from the recommended plans to the order. Its page and all steps share it. */
@Injectable()
export class PlanChange {
  private readonly settings = inject(PlanChangeSettingsService);
  private readonly events = inject(MobilePlanEventsService);
  private readonly context = eventContext();

  readonly line = this.context.selectedProduct;
  readonly customer = this.context.selectedCustomer;
  /** Gigabytes of the line's plan; 0 when unknown or unlimited. */
  readonly gigabytes = signal(0);

  /** Plans to choose from; null until they have come. */
  readonly offers = signal<readonly MobileOffer[] | null>(null);
  readonly typeOffer = signal<TypeOffer>('elegible');
  readonly step = signal<PlanChangeStep>('recommended');
  /** True when the list shows the smaller plans. */
  readonly isSmaller = signal(false);
  readonly isComparing = signal(false);
  /** Plan that is outlined in the list. */
  readonly selected = signal<MobileOffer | null>(null);
  /** Plan that is being ordered. */
  readonly chosen = signal<ChosenMobileOffer | null>(null);
  /** Plans whose details the customer has opened or closed; at first only the top one is open. */
  private readonly opened = signal<ReadonlyMap<unknown, boolean>>(new Map());

  readonly recommended = computed(() =>
    getOfferUpSellMoment1(this.offers() ?? [], this.settings.upsell),
  );
  readonly listed = computed(() => {
    const offers = this.offers() ?? [];
    if (this.typeOffer() === 'acotada') return offers;
    return this.isSmaller()
      ? getOfferByDownsell(offers, this.settings.downsell)
      : getOfferByUpsell(offers, this.settings.upsell);
  });

  show({ offers, typeOffer, gigabytes = 0 }: FoundPlans, isAgain = false): void {
    this.offers.set(offers);
    this.gigabytes.set(gigabytes);
    this.typeOffer.set(typeOffer);
    this.selected.set(null);
    this.opened.set(new Map());
    if (typeOffer === 'acotada' || (isAgain && this.listed().length)) this.step.set('list');
    else this.showFirst();
  }

  /** Shows the recommended plans, or says that the line has the best plan already. */
  showFirst(): void {
    this.switchList(false);
    this.step.set(this.recommended().length ? 'recommended' : 'max');
  }

  showList(isSmaller: boolean): void {
    this.switchList(isSmaller);
    this.step.set('list');
  }

  isSelected(offer: MobileOffer): boolean {
    return !!this.selected() && keyOf(this.selected()!) === keyOf(offer);
  }

  isOpen(offer: MobileOffer): boolean {
    const [first] = this.listed();
    const isTop = keyOf(first) === keyOf(offer);
    const opensItself = isTop && offer.typePlan === (this.isSmaller() ? 'DOWN' : 'UP');
    return this.opened().get(keyOf(offer)) ?? opensItself;
  }

  toggle(offer: MobileOffer): void {
    const isOpen = this.isOpen(offer);
    this.opened.update((opened) => new Map(opened).set(keyOf(offer), !isOpen));
  }

  order(offer: MobileOffer, from: 'recommended' | 'list'): void {
    this.chosen.set({
      ...offer,
      fromStep: from === 'list' ? 1 : 0,
      ...(from === 'list' && { moment: this.isSmaller() ? 3 : 2 }),
    });
    this.step.set('order');
  }

  /** Goes back from the order to the step where the plan was chosen. The details of a larger plan are open there. */
  backToChoice(): void {
    const offer = this.chosen();
    if (offer?.typePlan === 'UP') this.opened.update((all) => new Map(all).set(keyOf(offer), true));
    this.step.set(offer?.fromStep === 1 ? 'list' : 'recommended');
  }

  tell(event: string, parameters: EventParameters): void {
    this.events.setFirebaseDimensions(this.customer, this.line, event, parameters);
  }

  /** Changes the list, and removes the outline, because the new list may not have the outlined plan. */
  private switchList(isSmaller: boolean): void {
    if (this.isSmaller() !== isSmaller) this.selected.set(null);
    this.isSmaller.set(isSmaller);
  }
}

const keyOf = ({ offeringId, id }: MobileOffer) => offeringId ?? id;

/** Details of a plan for events. */
export const planParameters = (offer: MobileOffer | null): EventParameters => ({
  beneficio: offer?.bono ? 'si' : 'no',
  plan_nuevo: offer ? setNamePlanNuevo(offer) : '',
  tipo_migracion: offer?.typePlan,
});

/** Event about the list that shows, with its name. */
export function listEvent(
  change: PlanChange,
  kind: 'view' | 'click',
  more: EventParameters = {},
): [name: string, parameters: EventParameters] {
  const [list, step] =
    change.typeOffer() === 'acotada'
      ? ['acotada-m1', '1']
      : change.isSmaller()
        ? ['elegible-m3', '1.2']
        : ['elegible-m2', '1.1'];
  return [
    `capl_lista_${list.replace('-', '_')}_${kind}`,
    { flow: `capl movil | ${list}`, step, ...more },
  ];
}
