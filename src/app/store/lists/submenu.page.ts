import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { Unsubscribable } from 'rxjs';
import { PackageTypesComponent } from '../../billing/packages/package-types.component';
import { isHandled } from '../../core/api/handled-error';
import { MainRoutes } from '../../core/constants/main-routes';
import { whileInView } from '../../core/in-view';
import { RouterService } from '../../core/navigation/router.service';
import { isBundleProduct, isMobileProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { StorageService } from '../../core/storage/storage.service';
import { PreSaleRecordService } from '../../orders/pre-sale/pre-sale-record.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { purchaseOf } from '../order/purchase';
import { ChannelOffersComponent } from './channel-offers.component';
import { EquipmentOffersComponent } from './equipment-offers.component';
import { PurchaseOffers, PurchaseOffersService } from './purchase-offers.service';

const TABS = [
  { identifier: 'ServiceMigraPlanComponent', name: 'Cambiar mi plan' },
  { identifier: 'ServiceEquipmentComponent', name: 'Decos y repetidores' },
  { identifier: 'ServiceChannelBlockComponent', name: 'Bloques de canales' },
  { identifier: 'PayAmountPackageComponent', name: 'Paquetes' },
];

const NOTHING: PurchaseOffers = { offers: [], hasOrder: false, verdict: null, results: null };

/** Lists what the store offers for a home, one kind at a time. */
@Component({
  selector: 'app-store-submenu',
  imports: [
    ChannelOffersComponent,
    EquipmentOffersComponent,
    HeaderComponent,
    IonContent,
    PackageTypesComponent,
  ],
  template: `
    <app-header [title]="title()" [below]="routerBack()" />
    @if (tabs().length) {
      <nav class="mz-swipe" aria-label="Categorías">
        @for (tab of tabs(); track tab.identifier) {
          <button
            [attr.aria-current]="tab.identifier === segment()"
            (click)="segmentChanged(tab.identifier)"
          >
            {{ tab.name }}
          </button>
        }
      </nav>
    }
    <ion-content>
      <main class="mz-page">
        @if (segment() === 'PayAmountPackageComponent') {
          <app-package />
        } @else if (loaded(); as loaded) {
          @if (segment() === 'ServiceEquipmentComponent') {
            <app-store-segment-device
              [offerList]="loaded.offers"
              [hasOrder]="loaded.hasOrder"
              [validationOrdenVuelo]="loaded.verdict"
            />
          } @else {
            <app-store-segment-sva
              [offerList]="loaded.offers"
              [hasOrder]="loaded.hasOrder"
              [validationOrdenVuelo]="loaded.verdict"
            />
          }
        }
      </main>
    </ion-content>
  `,
  styles: `
    nav {
      margin: 0;
      padding-block: var(--mz-3) 0;
    }

    nav button {
      min-height: var(--mz-target);
      padding-inline: var(--mz-4);
      border-radius: var(--mz-r-pill);
      background: var(--mz-surface);
      font: var(--mz-strong);
    }

    nav button[aria-current='true'] {
      background: var(--mz-action);
      color: var(--mz-text-on-action);
    }
  `,
  host: { class: 'ion-page' },
})
export class StoreSubmenuPage {
  /** Route parameter: the store's card whose offers show first. */
  readonly identifier = input.required<string>();
  /** Route parameter: "home" shows only this category, and back leads to the home. */
  readonly access = input<string>();

  private readonly nav = inject(NavController);
  private readonly router = inject(RouterService);
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly record = inject(PreSaleRecordService);
  private readonly offers = inject(PurchaseOffersService);
  private readonly cover = coverBelowHeader();

  private readonly picked = signal<string | null>(null);
  protected readonly segment = computed(() => this.picked() ?? this.identifier());
  protected readonly loaded = signal<PurchaseOffers | null>(null);
  private run?: Unsubscribable;

  protected readonly title = computed(() => purchaseOf(this.segment())?.title ?? 'Tienda');
  protected readonly routerBack = computed(() =>
    this.access() ? `/${MainRoutes.home}` : `/${MainRoutes.store}`,
  );
  protected readonly tabs = computed(() => {
    if (this.access()) return [];
    const isBundle = isBundleProduct(this.productService.selectedProduct.current);
    const cards = (this.productService.storeProductCards.current ?? []).map(({ name }) => name);
    return TABS.filter(
      ({ identifier }) => cards.includes(identifier) || (isBundle && !!purchaseOf(identifier)),
    );
  });

  constructor() {
    whileInView(() => {
      if (!this.isCurrent()) this.selectSegment();
      return { unsubscribe: () => this.run?.unsubscribe() };
    });
  }

  protected segmentChanged(identifier: string): void {
    if (identifier === 'ServiceMigraPlanComponent') {
      const page = [MainRoutes.store, 'store-submenu', identifier];
      void this.router.navigate(page, { replaceUrl: true });
      return;
    }
    this.picked.set(identifier);
    this.selectSegment();
  }

  /** Loads the chosen category, and ends the request for the previous one. */
  private selectSegment(): void {
    this.run?.unsubscribe();
    this.loaded.set(null);
    this.storage.setNewServiceID();
    const segment = this.segment();
    const row = purchaseOf(segment);
    const product = this.productService.selectedProduct.current;
    if (segment === 'PayAmountPackageComponent') return; // the packages load by themselves
    if (!row || !product) return void this.leaveTo([`/${MainRoutes.store}`]);
    if (isMobileProduct(product)) return this.loaded.set(NOTHING);
    if (this.storage.getConfigComponentsData(row.chat) === true) {
      const page = [`/${row.chatPage}`];
      const extras = { replaceUrl: true };
      return void this.router.navigateValidatingSuspension(page, row.destiny, extras);
    }
    if (product.parkType === 'CMS') return this.loaded.set(NOTHING); // the app cannot order for these homes
    this.run = this.cover(this.offers.load(row.type, new Date())).subscribe({
      next: (loaded) => this.loaded.set(loaded),
      error: (error: unknown) => {
        if (!isHandled(error)) void this.leaveTo([`/${MainRoutes.store}`, 'store-error', row.type]);
      },
    });
  }

  /** True when the offers can still be ordered: their sale is unused. */
  private isCurrent(): boolean {
    const loaded = this.loaded();
    return !!loaded && (loaded === NOTHING || this.record.isLast(loaded.results));
  }

  private leaveTo(target: string[]): Promise<boolean> {
    return this.nav.navigateForward(target, { replaceUrl: true });
  }
}
