import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, distinctUntilChanged, EMPTY, Observable, switchMap, tap } from 'rxjs';
import { SwrveService } from '../../core/analytics/swrve.service';
import { isHandled } from '../../core/api/handled-error';
import { whileInView } from '../../core/in-view';
import { isBundleProduct, ProductTypes } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { toTitleCase } from '../../core/texts';
import { toggledIn } from '../../core/toggled-in';
import { HeaderComponent } from '../../shared/header/header.component';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { filterByType, ShownPackage } from './catalogue-filter';
import { PackageAnalytics } from './package-analytics.service';
import { PackageCatalogueService } from './package-catalogue.service';
import { CATEGORIES } from './package-categories';
import { PackageFlowService } from './package-flow.service';
import { beforeCatalogue, PackageCatalogItem, seesOneCategory } from './package-records';
import { DATA_PACKAGES } from './package-type';

/** Icon for data packages that are paid on a bill, and for a category that the app does not know. */
const PARCEL = 'assets/icon/svg/package/planes_package.svg';

/** Shows the packages that the line may buy, one category at a time. */
@Component({
  selector: 'app-package-detail',
  imports: [HeaderComponent, IonButton, IonContent, SolesPipe],
  templateUrl: './catalogue.page.html',
  styleUrl: './catalogue.page.scss',
  host: { class: 'ion-page' },
})
export class PackageCatalogueComponent {
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly productService = inject(ProductService);
  private readonly packageCatalogue = inject(PackageCatalogueService);
  private readonly flow = inject(PackageFlowService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly cover = coverBelowHeader({ hasFooter: true });
  private readonly analytics = inject(PackageAnalytics);
  private readonly swrveService = inject(SwrveService);
  private isCounted = false;

  private readonly product = toSignal(this.productService.selectedProduct.current$, {
    requireSync: true,
  });
  protected readonly back = computed(() => beforeCatalogue(this.product()));
  private readonly types = toSignal(this.packageCatalogue.packageAvailable.current$);
  protected readonly tabs = computed(() =>
    seesOneCategory(this.product())
      ? []
      : (this.types() ?? []).map(({ ptype, porder }) => ({
          order: String(porder),
          label: ptype === 'Llamadas y SMS' ? 'Llamadas SMS' : ptype,
        })),
  );

  /** The packages, and the line for which they are bought. */
  private readonly catalogue = signal<{ line: string; items: PackageCatalogItem[] } | null>(null);
  private readonly activated = toSignal(this.packageCatalogue.packageActivated.current$);
  /** Category whose packages show: data for postpaid lines, and for anybody else the one that was chosen. */
  protected readonly order = computed(() => {
    const product = this.product();
    if (product?.productID === ProductTypes.POSTPAGO) return DATA_PACKAGES.porder;
    return String(this.activated() ?? (isBundleProduct(product) ? DATA_PACKAGES.porder : '1'));
  });
  protected readonly packages = computed(() => {
    const catalogue = this.catalogue();
    return catalogue && filterByType(catalogue.items, this.order());
  });
  protected readonly icon = computed(() =>
    this.order() === '2' && seesOneCategory(this.product())
      ? PARCEL
      : (CATEGORIES[this.order()]?.icon ?? PARCEL),
  );
  /** Roaming packages whose countries show. */
  protected readonly expanded = signal<readonly string[]>([]);

  constructor() {
    whileInView(() => this.countPurchase());
    whileInView(() =>
      this.productService.picked$
        .pipe(
          distinctUntilChanged(),
          switchMap(() => this.getPackageDetail()),
        )
        .subscribe(),
    );
  }

  /** Reports that a purchase begins: on the first visit, and when the customer comes back to buy another package. */
  private countPurchase(): void {
    if (this.isCounted && !this.flow.bought) return;
    this.isCounted = true;
    this.flow.bought = null;
    void this.analytics.tell(['pageview', 'view', 'Paquetes paso 2']);
    this.analytics.log('view_paso2_paquetes');
    this.swrveService.event('flujo_paquetes');
  }

  protected readonly inCapitals = toTitleCase;

  protected tabIcon(order: string): string {
    const [chosen, other] = CATEGORIES[order]?.tabIcons ?? [PARCEL, PARCEL];
    return order === this.order() ? chosen : other;
  }

  protected segmentChanged(order: string): void {
    void this.analytics.tell(['Compra de paquetes', 'click', CATEGORIES[order]?.tab ?? 'Tab SMS']);
    this.expanded.set([]);
    this.packageCatalogue.setPackageActivated(order);
  }

  protected showZones({ paqueteId }: ShownPackage): void {
    this.expanded.update((expanded) => toggledIn(expanded, paqueteId));
  }

  protected async onRedirectTo(item: ShownPackage): Promise<void> {
    const product = this.product();
    if (!product) return;
    this.flow.picked = { ...item, product, line: this.catalogue()!.line };
    this.spinner.showWithAutoHide$(1000, { headerTitle: 'Paquetes' });
    await this.analytics.tell(['Compra de paquetes', 'click', 'Lo quiero'], item);
    this.analytics.log('paquetes_p2_click_lo_quiero', item);
    const payment = ['/intranet/summary/package/payment'];
    if (isBundleProduct(this.product())) payment.push('jx', 'mobile');
    await this.router.navigate(payment);
  }

  private getPackageDetail(): Observable<unknown> {
    const { line } = this.flow;
    if (this.catalogue()?.line === line) return EMPTY;
    this.catalogue.set(null);
    return this.cover(this.packageCatalogue.getPackageDetail({ phone: line })).pipe(
      tap((items) => {
        this.catalogue.set({ line, items });
        if (!this.packages()?.length)
          this.analytics.log('view_stopper_paquetes_paquetes_no_disponible');
      }),
      catchError((error: unknown) => {
        if (!isHandled(error)) this.showError();
        return EMPTY;
      }),
    );
  }

  /** Opens the error in place of this page, which would ask again on the way back. */
  private showError(): void {
    const kind = seesOneCategory(this.product()) ? 0 : 1;
    void this.nav.navigateForward(`/intranet/summary/package/error/${kind}`, { replaceUrl: true });
  }
}
