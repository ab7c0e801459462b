import { Component, ElementRef, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { planSettings } from '../../../../environments/plans';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { Phone } from '../../../platform/phone';
import { SolesPipe } from '../../../shared/pipes/soles.pipe';
import { MobileOffer } from '../mobile-offer';
import { PlanDetailsComponent } from '../parts/plan-details.component';
import { PlanSummaryComponent } from '../parts/plan-summary.component';
import { listEvent, PlanChange, planParameters } from '../plan-change';
import { SmallerPlanService } from './smaller-plan.service';

/** Pixels from the top at which the card of the recommended plan has to end before its reminder shows. */
const PINNED_FROM = 560;
/** Pixels to scroll before the reminder shows on iPhones, or without that card. */
const PINNED_FROM_WITHOUT_CARD = 20;

/** Lists the larger plans that a line can have, or all its plans with the smaller ones first. */
@Component({
  selector: 'app-offer-list',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    PlanDetailsComponent,
    PlanSummaryComponent,
    SolesPipe,
  ],
  templateUrl: './offer-list.component.html',
  styleUrls: ['../../parts/plan-choice.scss', './offer-list.component.scss'],
})
export class OfferListComponent {
  /** True when the customer wants to pay less: then a link to the smaller plans ends the list. */
  readonly isForSmaller = input(false);
  /** Asks for more than the one plan that shows while the catalogue does not answer. */
  readonly moreWanted = output();

  protected readonly change = inject(PlanChange);
  private readonly smallerPlans = inject(SmallerPlanService);
  private readonly analytics = inject(AnalyticsService);
  private readonly phone = inject(Phone);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly isPinned = signal(false);
  /** Recommended plan, one of the larger plans. The list of smaller plans also shows a reminder of it. */
  protected readonly recommended: MobileOffer | undefined;

  constructor() {
    const { change } = this;
    if (change.typeOffer() === 'elegible' && !change.isSmaller())
      this.recommended = change.listed().find(({ isRecommended }) => isRecommended);
    void this.analytics.report({
      adjust: planSettings.mobileEvents.listOpened,
      swrve: 'flujo_capl',
      view: `pantalla capl p1 ${change.typeOffer()}`,
    });
    if (!change.isComparing()) this.tellView();
  }

  protected onSelectOffer(offer: MobileOffer): void {
    const { change } = this;
    change.selected.set(offer);
    if (change.typeOffer() === 'acotada') return;
    this.click(`capl ${offer.moreDetails?.cantidadInternet}GB click`, 'OTHER');
    this.tellClick('Card', '', offer);
  }

  protected seeMore(offer: MobileOffer): void {
    this.change.toggle(offer);
    const caption = this.change.isOpen(offer) ? 'Ver detalles' : 'Ver menos';
    this.tellClick('boton', caption, offer);
    this.click('ver detalles', 'BUTTON');
    this.onSelectOffer(offer);
  }

  protected async navigateToMorePlans(): Promise<void> {
    this.tellClick('link', 'Ver mas planes');
    this.click('capl ver todos los planes ', 'LIST');
    if (this.change.typeOffer() === 'acotada') return this.moreWanted.emit();
    if (!(await this.smallerPlans.confirm(this.change))) return;
    this.change.showList(true);
    this.isPinned.set(false);
    await this.element.querySelector('ion-content')?.scrollToTop();
    this.tellView();
  }

  /** Goes on with a plan; a smaller one is compared with the line's own before it is ordered. */
  protected order(offer: MobileOffer, element: 'boton' | 'card' = 'boton'): void {
    const { change } = this;
    void this.analytics.report({ adjust: planSettings.mobileEvents.planChosen });
    this.tellClick(element, 'Lo quiero', offer);
    change.selected.set(offer);
    if (offer.typePlan !== 'DOWN' || change.typeOffer() === 'acotada')
      return change.order(offer, 'list');
    change.isComparing.set(true);
    this.click(`capl comparar plan ${change.typeOffer()}`, 'BUTTON');
  }

  /** Shows the reminder of the recommended plan once its card has scrolled up. */
  protected onScroll(offset: number): void {
    const card = this.element.querySelector('[data-recommended]');
    this.isPinned.set(
      this.phone.isIos || !card
        ? offset >= PINNED_FROM_WITHOUT_CARD
        : offset > 0 && card.getBoundingClientRect().bottom <= PINNED_FROM,
    );
  }

  private tellView(): void {
    this.change.tell(...listEvent(this.change, 'view', this.restricted()));
  }

  private tellClick(element: string, caption: string, offer?: MobileOffer): void {
    const { change } = this;
    const about = this.restricted() ?? (offer && planParameters(offer));
    const more = { element_type: element, element_cta: caption };
    change.tell(...listEvent(change, 'click', { ...about, ...more }));
  }

  /** Details for the events of the restricted plan; undefined when all plans show. */
  private restricted() {
    const { change } = this;
    return change.typeOffer() === 'acotada'
      ? { ...planParameters(change.listed()[0]), tipo_migracion: 'UP' }
      : undefined;
  }

  private click(name: string, type: 'OTHER' | 'BUTTON' | 'LIST'): void {
    void this.analytics.report({ click: [name, type] });
  }
}
