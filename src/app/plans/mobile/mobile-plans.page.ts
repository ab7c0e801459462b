import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { exhaustMap, merge, Observable, Subject, tap } from 'rxjs';
import { onBackKey } from '../../core/back-key';
import { focusSteps } from '../../core/focus-steps';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { spaceLines } from '../../core/products/product-labels';
import { BundleMemberFlag, ProductTypes } from '../../core/products/product-types';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { monthsBeforeChange } from '../../core/start-up/noted-settings';
import { StorageService } from '../../core/storage/storage.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { setFlowName } from '../parts/mobile-plan-events.service';
import { StopperService } from '../stoppers/stopper.service';
import { ComparisonComponent } from './offers/comparison.component';
import { HighestPlanComponent } from './offers/highest-plan.component';
import { MobilePlans, MobilePlansService } from './offers/mobile-plans.service';
import { OfferListComponent } from './offers/offer-list.component';
import { RecommendedPlansComponent } from './offers/recommended-plans.component';
import { waitingTime } from './offers/start-date';
import { OrderStepComponent } from './order/order-step.component';
import { PenaltyService } from './penalty.service';
import { listEvent, PlanChange } from './plan-change';

const WAITING = {
  hasList: true,
  listTexts: [
    'Estamos procesando la información',
    'Estamos buscando los mejores planes para tí',
    'Estamos casi listos...',
  ],
  flowName: 'Spinner cambio de plan mobile',
};

interface Notice {
  picture: string;
  heading: string;
  text: string;
}

/** Changes the plan of a postpaid line: recommended plans, all plans, the comparison and the order. */
@Component({
  selector: 'app-mobile-plans-page',
  imports: [
    ComparisonComponent,
    HeaderComponent,
    HighestPlanComponent,
    IonButton,
    OfferListComponent,
    OrderStepComponent,
    RecommendedPlansComponent,
    ResultComponent,
  ],
  template: `
    @if (notice(); as notice) {
      <app-result [picture]="notice.picture" [heading]="notice.heading" [lines]="[notice.text]">
        <app-header title="Mejorar mi plan" [backTo]="null" (back)="leave()" />
        <ion-button (click)="leave()">VOLVER A MI LÍNEA</ion-button>
      </app-result>
    } @else {
      <app-header
        [title]="isComparing() ? 'Comparar plan' : 'Mejorar mi plan'"
        [backTo]="null"
        (back)="back()"
      />
      @if (change.offers()) {
        @switch (change.step()) {
          @case ('recommended') {
            <app-recommended-plans />
          }
          @case ('list') {
            <!-- a new set of plans makes a new list, which begins at its top; after a comparison the list is
                 where it was -->
            @for (offers of [change.offers()]; track offers) {
              <app-offer-list
                [hidden]="isComparing()"
                [isForSmaller]="isForSmaller()"
                (moreWanted)="moreWanted.next()"
              />
            }
            @if (isComparing()) {
              <app-comparison />
            }
          }
          @case ('order') {
            <app-order-step />
          }
          @case ('max') {
            <app-highest-plan [isForSmaller]="isForSmaller()" />
          }
        }
      }
    }
  `,
  providers: [PlanChange],
  host: { class: 'ion-page' },
})
export class MobilePlansPage {
  /** Route parameter: "down" when the customer wants to pay less. */
  readonly type = input<string>();

  private readonly plans = inject(MobilePlansService);
  private readonly penalties = inject(PenaltyService);
  private readonly stopperService = inject(StopperService);
  private readonly cover = coverBelowHeader();
  private readonly goHome = goHome();
  /** Emits when the customer wants more than the one plan that shows while the catalogue does not answer. */
  protected readonly moreWanted = new Subject<void>();
  protected readonly change = inject(PlanChange);

  private readonly line = this.change.line;
  private readonly isInBundle = this.line?.indicatorJX === BundleMemberFlag;
  private readonly waiting = waitingTime(
    this.line?.values?.startDate,
    monthsBeforeChange(inject(StorageService)),
  );

  protected readonly isForSmaller = computed(() => this.type() === 'down');
  protected readonly isComparing = computed(
    () => this.change.step() === 'list' && this.change.isComparing(),
  );
  protected readonly notice = computed<Notice | null>(() => {
    if (this.isInBundle)
      return {
        picture: 'assets/icon/ico stopper suspension.svg',
        heading: 'Eres Zelkoran Total',
        text:
          `Tu línea móvil ${spaceLines(this.line?.identifier ?? '')} forma parte de tu Zelkoran Total.<br /><br />` +
          'Si deseas cambiar el plan de tu servicio debes ingresar a la app por la opción “Todos tus productos” con tu DNI.',
      };
    if (this.waiting)
      return {
        picture: 'assets/img/cel_banca.png',
        heading: '¡Muy pronto lo disfrutarás!',
        text: `Dentro de ${this.waiting} podrás ver los nuevos planes que tenemos para ti`,
      };
    return this.change.offers()?.length === 0
      ? {
          picture: 'assets/icon/svg/store/error_change_plan.svg',
          heading: 'Por el momento no tenemos planes para ti',
          text: '',
        }
      : null;
  });

  private readonly shown = computed(() => {
    const { offers, step, isSmaller } = this.change;
    return (
      this.notice()?.heading ?? (offers() ? `${step()} ${this.isComparing()} ${isSmaller()}` : null)
    );
  });

  constructor() {
    onBackKey(() => this.back());
    whileInView(() => {
      if (this.line?.productID !== ProductTypes.POSTPAGO || !this.change.customer) {
        void this.goHome();
        return undefined;
      }
      if (this.isInBundle || this.waiting) return undefined;
      // on the way back from the terms the page is unchanged, and loads only missing answers
      if (!this.change.offers()) return merge(this.load(), this.askPenalty()).subscribe();
      return this.penalties.amount() === null ? this.askPenalty().subscribe() : undefined;
    });
    focusSteps(this.shown);
    whileInView(() => this.moreWanted.pipe(exhaustMap(() => this.load(true))).subscribe());
  }

  protected back(): void {
    const { change } = this;
    const offer = change.chosen();
    if (this.notice() || !change.offers()) return this.leave();
    if (this.isComparing()) return change.isComparing.set(false);
    const click = { element_type: 'backButton', element_cta: '' };
    switch (change.step()) {
      case 'recommended':
        return this.leave();
      case 'order':
        change.tell('capl_resumen_click', {
          ...click,
          step: '2',
          flow: `capl-movil | ${offer ? setFlowName(offer) : ''}`, // analytics expect the hyphen in this event
        });
        return change.backToChoice();
      default:
        change.tell(...listEvent(change, 'click', click));
        if (change.step() === 'max' || change.typeOffer() === 'acotada') this.leave();
        else change.showFirst();
    }
  }

  protected leave(): void {
    void this.goHome();
  }

  private load(isAgain = false): Observable<unknown> {
    const plans$ = this.plans.load(this.line!, this.change.customer!, isAgain);
    return this.cover(plans$, WAITING).pipe(tap((plans) => this.follow(plans, isAgain)));
  }

  private follow(plans: MobilePlans, isAgain: boolean): void {
    if (plans.as === 'offers') this.change.show(plans, isAgain);
    else void this.stopperService.openMobileStopper(plans.reason, plans.info);
  }

  private askPenalty(): Observable<unknown> {
    return this.penalties
      .load(this.line!)
      .pipe(tap((failure) => this.plans.reportFailure(this.change.customer!, this.line!, failure)));
  }
}
