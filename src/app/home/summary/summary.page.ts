import { NgComponentOutlet } from '@angular/common';
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import {
  catchError,
  EMPTY,
  filter,
  finalize,
  map,
  merge,
  Observable,
  of,
  switchMap,
  tap,
} from 'rxjs';
import { environment } from '../../../environments/environment';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { GtmService } from '../../core/analytics/gtm.service';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { CustomerService } from '../../core/customer/customer.service';
import { whileInView } from '../../core/in-view';
import { HeaderScrollService } from '../../core/products/header-scroll.service';
import {
  ContractedProduct,
  ProductWidget,
  SelectedProduct,
} from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { isBundleProduct } from '../../core/products/product-types';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { StartUpService } from '../../core/start-up/start-up.service';
import { StorageService } from '../../core/storage/storage.service';
import { ModalSuspensionService } from '../../core/suspension/modal-suspension.service';
import { Phone } from '../../platform/phone';
import { getSafeAreaTop } from '../../platform/status-bar';
import { HeaderComponent } from '../../shared/header/header.component';
import { assembleCards, HomeCard } from './widget-assembly';

type Product = ContractedProduct | SelectedProduct;

const WIDGETS = 'infoServiceProductWidget';
const HOME_HEADER_HEIGHT = 200;

/** The home: the selected product as a column of cards that the back end chooses. */
@Component({
  selector: 'app-summary',
  imports: [HeaderComponent, IonContent, NgComponentOutlet],
  templateUrl: './summary.page.html',
  styleUrl: './summary.page.scss',
  host: { class: 'ion-page' },
})
export class SummaryPage {
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly headerScrollService = inject(HeaderScrollService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly modalSuspensionService = inject(ModalSuspensionService);
  private readonly phone = inject(Phone);
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly observabilityService = inject(ObservabilityService);

  private readonly content = viewChild.required(IonContent);
  private readonly customer = toSignal(this.customerService.selectedCustomer.current$);
  protected readonly title = computed(() => `¡Hola, ${givenName(this.customer()?.firstName)}!`);
  /** Nothing until the first widget list has come. */
  protected readonly cards = signal<HomeCard[] | null>(null);
  protected readonly legalLine = environment.legalLine;

  constructor() {
    const startUp = inject(StartUpService);
    this.storage.removeData('stepThroughUpdateScreen'); // the next start offers the update again
    this.storage.removeData('firstTime');
    this.storage.setNewServiceID();
    whileInView(() => {
      const product = this.productService.selectedProduct.current;
      if (!product || this.storage.getData('contractedProducts') === null) startUp.open();
      return merge(
        of(product).pipe(filter((selected) => this.isStale(selected))),
        this.headerScrollService
          .getCurrentProduct()
          .pipe(filter(() => this.headerScrollService.isChangeProduct)),
      )
        .pipe(
          filter((picked) => picked !== null),
          // the last pick wins
          switchMap((picked) => this.onChangeProduct(picked)),
          // the pick is used up: coming back must not load it again
          finalize(() => this.headerScrollService.setCurrentProduct(null, false)),
        )
        .subscribe();
    });
  }

  protected onScroll(offset: number): void {
    this.headerScrollService.setScrollToTop(offset);
  }

  /** Flows that change what a product has drop its cached answers, or its widgets. */
  private isStale(selected: SelectedProduct | null): boolean {
    return !this.cards() || !selected?.widgets || this.storage.getData(WIDGETS) === null;
  }

  /** Loads the widget list of a product and rebuilds the page for it. */
  private onChangeProduct(product: Product): Observable<unknown> {
    const start = performance.now();
    if (product.identifier !== this.productService.selectedProduct.current?.identifier)
      this.productService.clearInfoServices();
    void this.content().scrollToTop();
    // after a sign-in its loader is still up
    if (!this.spinner.isSpinnerShowing())
      this.spinner.showExternalSpinner$({
        top: HOME_HEADER_HEIGHT + getSafeAreaTop(), // another product can be picked meanwhile
        bottom: this.phone.isAndroid ? 57 : 87,
        flowName: 'Summary spinner',
      });
    return this.widgetsOf(product).pipe(
      switchMap((widgets) => this.rebuild(product, widgets)),
      tap(() => this.reportLoad(start)),
      catchError((error: unknown) => {
        this.observabilityService.recordError(error);
        this.cards.update((cards) => cards ?? []);
        return EMPTY; // asked for again at the next pick or return
      }),
      finalize(() => this.spinner.hideExternalSpinner$()),
    );
  }

  /** From the cache while the same product stays selected. */
  private widgetsOf({ productID, productPS }: Product): Observable<ProductWidget[]> {
    const cached = this.storage.getJsonData<ProductWidget[]>(WIDGETS);
    if (cached) return of(cached);
    const start = performance.now();
    const report = (error?: unknown) =>
      this.observabilityService.registerPageAction(
        'Consulta servicio de widgets',
        performance.now() - start,
        error,
      );
    return this.productService.getInfoProductWidget({ productID, productPS }).pipe(
      map((reply) => (Array.isArray(reply) ? reply : (reply.widgetList ?? []))),
      tap({
        next: (widgets) => {
          report();
          this.storage.setJsonData(WIDGETS, widgets);
        },
        error: report,
      }),
    );
  }

  private async rebuild(product: Product, list: ProductWidget[]): Promise<void> {
    const widgets = shownWidgets(product, list);
    this.productService.setDataSelectedProduct({ ...product, valorDeuda: false }, widgets);
    const selected = this.productService.selectedProduct.value!;
    if (selected.status === 'active') this.storage.setJsonData('selectedProductActive', selected);
    this.productService.setStoreProduct(selected, widgets);
    this.productService.setZelkoranCludProduct(selected, widgets);

    const cards = await assembleCards(widgets);
    if (selected !== this.productService.selectedProduct.value) return; // another pick has come
    this.customerService.setComponentsCreated(cards.map(({ selector }) => selector));
    this.cards.set(cards);
    void this.modalSuspensionService.offerOnce(selected);
  }

  private reportLoad(start: number): void {
    const product = this.productService.selectedProduct.value;
    const label = this.gtmService.getTypeCustomer(product, true) ?? '';
    const dimensions = this.gtmService.customerDimensions();
    const time = performance.now() - start;
    void this.gtmService.pushGTM('pageview', 'view', label, {
      ...dimensions,
      dimension5: product?.productName,
      dimension8: product?.commercialInternetSpeed,
      dimension12: product?.ott?.[0]?.ottName ?? '',
    });
    void this.gtmService.pushGTM('tiempo de carga', label, String(Math.round(time)), dimensions);
    this.firebaseAnalytics.setFirebaseBasicDimensions(
      'view_loading_circular_home',
      product,
      this.customerService.selectedCustomer.current,
      { tiempo_carga: time, origen: this.storage.getData('appOpening') ? 'login' : 'otro' },
    );
    this.storage.removeData('appOpening');
  }
}

/** Gigabytes are passed on by lines that stand alone, whatever the back end says of the bundle. */
function shownWidgets(product: Product, list: readonly ProductWidget[]): ProductWidget[] {
  const passes = (product.phonesList?.length ?? 0) <= 1;
  return list
    .map((widget) =>
      isBundleProduct(product) && widget.name === 'ServicePassGigabytesComponent'
        ? { ...widget, status: passes }
        : widget,
    )
    .filter(({ status }) => status === true);
}

/** As the greeting writes it: only the first letter is a capital. */
function givenName(name?: string | null): string {
  return name ? name[0].toUpperCase() + name.slice(1).toLowerCase() : 'Zelkoran';
}
