import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { isHandled } from '../../core/api/handled-error';
import { MainRoutes } from '../../core/constants/main-routes';
import { whileInView } from '../../core/in-view';
import { isMobileProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { toTitleCase } from '../../core/texts';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { SelectedOffer } from '../../orders/catalogue/selected-offer';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { PreSaleRecordService } from '../../orders/pre-sale/pre-sale-record.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { NoOffersComponent } from '../lists/no-offers.component';
import { OrderNoticeComponent } from '../lists/order-notice.component';
import { AddOnCatalogue, AddOnCatalogueService } from './add-on-catalogue.service';
import { ADD_ONS, AddOnKind } from './add-on-kinds';
import { HeldAddOnsService } from './held-add-ons.service';

/**
 * Lists call plans: the customer's own, and those to order. Internet security has only one offer, which opens at once.
 */
@Component({
  selector: 'app-store-sva-hogar',
  imports: [
    HeaderComponent,
    IonButton,
    IonContent,
    NoOffersComponent,
    OrderNoticeComponent,
    SolesPipe,
  ],
  template: `
    <app-header [title]="title()" below="/intranet/store" reported />
    <ion-content>
      <main class="mz-page">
        @if (isForLine) {
          <app-no-offers />
        }
        @if (!isSecurity() && loaded(); as loaded) {
          @if (loaded.hasOrder) {
            <p class="mz-notice" data-tone="soon">
              <img class="mz-icon" src="assets/icon/alert_icon.svg" alt="" />
              <span>
                <b>Tiene una solicitud en proceso.</b>
                Si solicitas uno nuevo se activará en tu próximo ciclo de facturación.
              </span>
            </p>
          }
          @if (loaded.hasDebt) {
            <app-order-notice [isDebt]="true" />
          }
          @for (plan of plans(); track plan.offeringId) {
            <article class="mz-card">
              <img [src]="plan.imageURL" alt="" />
              <h2>{{ inCapitals(plan.productName ?? '') }}</h2>
              <p>
                <span class="mz-amount" data-size="large">{{
                  plan.productPriceWithTax | soles
                }}</span>
                al mes
              </p>
              @if (plan.offeringId !== bought() || loaded.hasDebt) {
                @let word = loaded.hasDebt ? 'Lo quiero' : 'La quiero';
                <ion-button
                  size="small"
                  fill="outline"
                  [disabled]="loaded.hasDebt || loaded.ordered.includes(plan.productName)"
                  [attr.aria-label]="word + ': ' + plan.productName"
                  (click)="openDetail(plan)"
                >
                  {{ word }}
                </ion-button>
              }
              @if (plan.offeringId === bought()) {
                <ion-button size="small" fill="outline" (click)="openDetail(plan)">
                  Ver detalles
                </ion-button>
              }
            </article>
          }
        }
      </main>
    </ion-content>
  `,
  styles: `
    article {
      display: grid;
      grid-template-columns: auto 1fr;
      gap: var(--mz-1) var(--mz-4);
      align-items: center;
    }

    article > img {
      grid-row: span 2;
      width: 72px;
      height: 72px;
    }

    h2 {
      align-self: end;
      font: var(--mz-strong);
    }

    article > p {
      align-self: start;
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }

    .mz-amount {
      color: var(--mz-text);
    }

    ion-button {
      grid-column: 1 / -1;
      margin-top: var(--mz-3);
    }

    .mz-notice b {
      display: block;
    }
  `,
  host: { class: 'ion-page' },
})
export class AddOnOffersPage implements OnInit {
  /** Route parameter: "sva-" and the kind. */
  readonly type = input<string>();

  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly catalogue = inject(AddOnCatalogueService);
  private readonly record = inject(PreSaleRecordService);
  private readonly productService = inject(ProductService);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly heldAddOns = inject(HeldAddOnsService);
  private readonly analytics = inject(AnalyticsService);
  private readonly cover = coverBelowHeader();

  private readonly kind = computed(() => this.type()?.replace('sva-', '') ?? '');
  protected readonly title = computed(() => ADD_ONS[this.kind() as AddOnKind]?.title ?? '');
  protected readonly isSecurity = computed(() => this.kind() === 'full-security');
  /** True for a mobile line, which can have none of these add-ons. */
  protected readonly isForLine = isMobileProduct(this.productService.selectedProduct.current);
  protected readonly loaded = signal<AddOnCatalogue | null>(null);
  /** Plans in the order in which they show: the catalogue's last one first. */
  protected readonly plans = computed(() => this.loaded()?.offers.toReversed() ?? []);
  /** Plan that the list marks as the customer's: the first active one, if there are several. */
  protected readonly bought = computed(() =>
    this.heldAddOns.ids.find((id) =>
      this.plans().some(
        ({ offeringId, productName }) =>
          offeringId === id && !this.loaded()?.ordered.includes(productName),
      ),
    ),
  );
  protected readonly inCapitals = toTitleCase;

  constructor() {
    whileInView(() => {
      if (!this.title()) return void this.showError();
      if (this.isForLine) return undefined;
      // keeps the list until its sale is used: a sale serves only one order, for one product
      if (this.record.isLast(this.loaded()?.results)) return undefined;
      this.loaded.set(null);
      return this.load();
    });
  }

  ngOnInit(): void {
    if (!this.isSecurity())
      this.report('view_planes_multidestino_P1', ['pageview', 'view', 'planes multidestino P1']);
  }

  protected openDetail(plan: CatalogueOffer): void {
    this.report(
      'planes_multidestino_lo_quiero_click',
      ['planes multidestino', 'click', 'lo quiero'],
      {
        dimension9: plan.productPriceWithTax,
        dimension10: plan.productName,
      },
    );
    this.chosenOffers.setSelectedOfferSva({ ...plan, startsLater: this.loaded()?.hasOrder });
    void this.router.navigate([MainRoutes.store, 'store-sva-detail', 'multidestino']);
  }

  private load() {
    return this.cover(this.catalogue.load(this.kind() as AddOnKind)).subscribe({
      next: (loaded) => {
        this.loaded.set(loaded);
        if (this.isSecurity())
          return this.openOnly({ ...loaded.offers[0], isUnderWay: loaded.hasOrder });
        if (loaded.hasOrder)
          this.report('view_planes_multidestino_orden_vuelo', [
            'planes multidestino',
            'stopper',
            'orden en vuelo',
          ]);
      },
      error: (error: unknown) => {
        if (!isHandled(error)) this.showError();
      },
    });
  }

  private openOnly(offer: SelectedOffer): void {
    this.chosenOffers.setSelectedOfferSva(offer);
    const page = [`/${MainRoutes.store}`, 'store-sva-detail', 'full-security'];
    void this.nav.navigateForward(page, { replaceUrl: true });
  }

  private showError(): undefined {
    const page = [`/${MainRoutes.store}`, 'store-error', 'sva'];
    void this.nav.navigateForward(page, { replaceUrl: true });
  }

  private report(
    event: string,
    told: readonly [string, string, string],
    more?: Readonly<Record<string, unknown>>,
  ): void {
    const dimension5 = this.productService.selectedProduct.current?.productName;
    void this.analytics.report({ firebaseBasic: event, gtm: [...told, { dimension5, ...more }] });
  }
}
