import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { catchError, merge, Observable, of, race, switchMap, takeUntil, tap, timer } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { loadTime } from '../../core/analytics/load-time';
import { pageLeft, whileInView } from '../../core/in-view';
import { MaintenanceCheckService } from '../../core/maintenance-check.service';
import { RouterService } from '../../core/navigation/router.service';
import { getOriginSystem, ProductTypes } from '../../core/products/product-types';
import { ProductWidgetsService } from '../../core/products/product-widgets.service';
import { ProductService } from '../../core/products/product.service';
import { StorageService } from '../../core/storage/storage.service';
import { isCampaignEligible } from '../../plans/home/campaigns';
import { MigrateFiberService } from '../../plans/home/migrate-fiber.service';
import { RowComponent } from '../../shared/cards/row.component';
import { HeaderComponent } from '../../shared/header/header.component';
import { StoreCard, storeCardsOf } from './store-cards';
import { StoreEntryService } from './store-entry.service';

/** Kinds of line without a list of requests: none of their orders takes long. */
const WITHOUT_REQUESTS: readonly number[] = [ProductTypes.POSTPAGO, ProductTypes.PREPAGO];
/** Milliseconds to wait until it is known whether the home can move to fibre. */
const LONGEST_WAIT = 2000;
const REQUESTS = 'Mis solicitudes de tienda';

/** Shows a card for each thing that the selected product may buy. */
@Component({
  selector: 'app-store',
  imports: [HeaderComponent, IonContent, RowComponent],
  template: `
    <app-header title="Tienda" backTo="/intranet/summary" image="assets/icon/tienda_icon_2.svg" />
    <ion-content>
      <main class="mz-page">
        <div class="mz-section"><h2>Selecciona una categoría</h2></div>
        @if (hasFailed()) {
          <div class="mz-notice" data-tone="late" role="alert">
            <span>
              <b>¡Oh no, algo sucedió!</b><br />
              <button class="mz-link" (click)="retry()">Inténtalo nuevamente</button>
            </span>
          </div>
        }
        <div class="mz-tiles" [attr.aria-busy]="!cards()">
          @for (card of cards(); track card.identifier) {
            <button
              class="mz-card mz-tile"
              [class.streaming]="card.identifier === 'ServiceStreamingComponent'"
              (click)="open(card)"
            >
              <img [src]="card.icon" width="44" height="44" alt="" />
              <span>
                @if (card.identifier === 'MigraFibra') {
                  <span class="mz-badge" data-tone="gift">Nuevo</span>
                }
                <b>{{ card.name }}</b>
                @if (card.identifier === 'MigraFibra') {
                  <small>A costo S/0</small>
                }
              </span>
            </button>
          } @empty {
            @if (!cards()) {
              @for (place of [1, 2, 3, 4]; track place) {
                <div class="mz-card waiting"></div>
              }
            }
          }
        </div>
        @if (hasRequests()) {
          <app-row
            icon="assets/icon/svg/shop/icon_cart.svg"
            label="Mis solicitudes de tienda"
            (picked)="openRequests()"
          />
        }
      </main>
    </ion-content>
  `,
  styles: `
    .mz-badge {
      margin-bottom: var(--mz-1);
    }

    .streaming {
      background: var(--mz-action);
      color: var(--mz-text-on-action);
    }

    .streaming::after {
      filter: brightness(0) invert(1);
    }

    .streaming:active {
      background: var(--mz-action-pressed);
    }

    .waiting {
      height: 82px;
    }
  `,
  host: { class: 'ion-page' },
})
export class StorePage {
  private readonly router = inject(RouterService);
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly productWidgets = inject(ProductWidgetsService);
  private readonly maintenance = inject(MaintenanceCheckService);
  private readonly fibre = inject(MigrateFiberService);
  private readonly canMigrate = toSignal(this.fibre.getCanMigrate());
  private readonly analytics = inject(AnalyticsService);
  private readonly entry = inject(StoreEntryService);
  private readonly left = pageLeft();

  private readonly isKnown = signal(false);
  /** Cards of the store; null until it is known what the product may buy. */
  protected readonly cards = computed(() => (this.isKnown() ? this.cardsNow() : null));
  /** True when the cards could not be loaded, and none are stored from an earlier visit. */
  protected readonly hasFailed = signal(false);
  protected readonly hasRequests = signal(false);
  private readonly origin = {
    dimension8: getOriginSystem(this.productService.selectedProduct.current),
  };
  /** Reports only once how long the store took to show, not again when the customer comes back to it. */
  private tellLoadTime? = loadTime(this.origin);

  constructor() {
    void this.analytics.report({ gtm: ['pageview', 'view', 'Tienda', this.origin] });
    whileInView(() => {
      const product = this.productService.selectedProduct.current;
      this.hasRequests.set(!!product && !WITHOUT_REQUESTS.includes(product.productID));
      return merge(
        this.maintenance.section('ASSISTENCE_STORE_URL', 'Tienda', 'tienda'),
        this.load(),
      ).subscribe();
    });
  }

  protected retry(): void {
    this.load().pipe(takeUntil(this.left)).subscribe();
  }

  protected open(card: StoreCard): void {
    void this.entry.open(card);
  }

  protected async openRequests(): Promise<void> {
    const commands = ['/extranet/store-requests-history/regulatorio'];
    const context = { name: REQUESTS, type: 'CARD', origin: '/intranet/store' } as const;
    await this.router.navigateValidatingSuspension(commands, REQUESTS, undefined, context);
    await this.analytics.report({ gtm: ['Tienda', 'click', REQUESTS, this.origin] });
  }

  private load(): Observable<unknown> {
    this.isKnown.set(false);
    this.hasFailed.set(false);
    return this.productWidgets.ofSelected().pipe(
      catchError(() => {
        // without an answer the store shows the cards of the last visit
        this.hasFailed.set(!this.productService.storeProductCards.current?.length);
        return of(null);
      }),
      // the home usually has asked whether fibre is possible, unless the customer left it early.
      // After a late answer the card still appears
      switchMap(() => race(this.fibre.settled(), timer(LONGEST_WAIT))),
      tap(() => {
        this.isKnown.set(true);
        void this.tellLoadTime?.('Tienda');
        this.tellLoadTime = undefined;
      }),
    );
  }

  private cardsNow(): StoreCard[] {
    const product = this.productService.selectedProduct.current;
    return product
      ? storeCardsOf(
          product,
          this.productService.storeProductCards.current ?? [],
          (campaign) =>
            (campaign !== 'fibra' || !!this.canMigrate()) &&
            isCampaignEligible(this.storage, product, campaign),
        )
      : [];
  }
}
