import { Component, computed, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { OriginSystems } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { offeringsOf } from '../../orders/catalogue/offering';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { PartialDetailReply } from '../../orders/sale-replies';
import { HeaderComponent } from '../../shared/header/header.component';
import { campaignFilter } from '../home/campaigns';
import { RemainingPlanComponent } from '../parts/remaining-plan.component';
import { RemainingPlanService } from '../parts/remaining-plan.service';
import { BundleEvents } from './bundle-events.service';
import { lineGroups, lineNames } from './line-groups';

/** Shows the plan that a mobile line gets when it leaves the bundle. Without this plan nothing can be ordered. */
@Component({
  selector: 'app-leaving-line-page',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter, RemainingPlanComponent],
  template: `
    <app-header title="Cambiar mi plan" [below]="chooser" reported />
    <ion-content>
      <main class="mz-page" tabindex="0">
        <h2 class="mz-display">Tus líneas móviles</h2>
        <p class="mz-lead">
          {{
            lines().length > 1
              ? 'Estas líneas móviles pasarán al plan:'
              : 'Tu segunda línea móvil pasará al plan:'
          }}
        </p>
        <p class="mz-card mz-row">
          <img class="mz-icon" data-size="tile" src="assets/icon/svg/ico cel 100.svg" alt="" />
          <b>{{ lineNames(lines()) }}</b>
        </p>
        <app-remaining-plan type="plan-mobile" [reply]="plan()" />
        <p class="mz-notice" data-tone="soon">
          <img class="mz-icon" src="assets/icon/alert_icon.svg" alt="" />
          <span>
            @if (lines().length > 1) {
              Estas líneas se convertirán en postpagos independientes y tendrán sus propios recibos
            } @else {
              <!-- in QOST the customer has chosen the line that leaves, elsewhere the line that stays -->
              {{ isQost ? 'La línea elegida' : 'Esta línea' }} se convertirá en un postpago
              independiente y tendrá su propio plan y recibo
            }
          </span>
        </p>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="!plan()" (click)="navigateTo()">Continuar</ion-button>
      </div>
    </ion-footer>
  `,
  host: { class: 'ion-page' },
})
export class LeavingLinePage {
  /** Route parameter: number of the line, only to show it. The order reads the chosen offer. */
  readonly phoneNumber = input('');
  /** Query parameter: the campaign that the plan belongs to. */
  readonly filter = input<string>();

  private readonly router = inject(Router);
  private readonly remainingPlan = inject(RemainingPlanService);
  private readonly events = inject(BundleEvents);
  private readonly goHome = goHome();
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly offer = this.chosenOffers.selectedOfferUpselling.current;

  protected readonly chooser = `${MainRoutes.store}/store-upselling-line-chooser-jx`;
  private readonly product = inject(ProductService).selectedProduct.current;
  protected readonly isQost = this.product?.originSystem === OriginSystems.QOST;
  /** Lines that leave: the one in the address, and those that leave with it. */
  protected readonly lines = computed(() => {
    const named = { identifier: this.phoneNumber() };
    const groups = lineGroups(this.product?.phonesList ?? []);
    return groups.find(([line]) => line.identifier === named.identifier) ?? [named];
  });
  protected readonly lineNames = lineNames;
  protected readonly plan = signal<PartialDetailReply | null>(null);

  constructor() {
    if (this.offer?.mantenerElMovil) this.events.view('Paso 2.2-Migra JX Detalle Plan');
    whileInView(() => {
      if (!this.offer?.mantenerElMovil) {
        void this.goHome(); // no line was chosen: the page was opened by its address
        return undefined;
      }
      return this.plan() ? undefined : this.load();
    });
  }

  protected async navigateTo(): Promise<void> {
    const [leavingOffering] = offeringsOf(this.plan());
    this.chosenOffers.setSelectedOfferUpselling({ ...this.offer!, leavingOffering });
    await this.events.click('Paso 2.2-Continuar');
    await this.router.navigate([
      MainRoutes.store,
      'store-hogar',
      'resume',
      campaignFilter(this.filter()),
    ]);
  }

  private load() {
    return this.remainingPlan
      .load(
        'mobile',
        ['/intranet/store/store-error/upselling'],
        this.isQost ? 'bundleLine' : 'held',
      )
      .subscribe((plan) => this.plan.set(plan));
  }
}
