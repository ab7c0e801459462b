import { NgComponentOutlet } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import {
  BehaviorSubject,
  catchError,
  distinctUntilChanged,
  EMPTY,
  filter,
  finalize,
  from,
  map,
  merge,
  Observable,
  of,
  Subject,
  switchMap,
  tap,
  timer,
  Unsubscribable,
} from 'rxjs';
import { environment } from '../../../environments/environment';
import { afterReturn } from '../../core/after-return';
import { isHandled } from '../../core/api/handled-error';
import { ContentService } from '../../core/content.service';
import { CustomerService } from '../../core/customer/customer.service';
import { noteOrphanDebts } from '../../core/debts/orphan-debts';
import { pageLeft, whileInView } from '../../core/in-view';
import { knowsProducts } from '../../core/products/has-product';
import { HeaderScrollService } from '../../core/products/header-scroll.service';
import {
  ContractedProduct,
  ProductWidget,
  SelectedProduct,
} from '../../core/products/product-records';
import { isSuspended } from '../../core/products/product-types';
import { ProductWidgetsService } from '../../core/products/product-widgets.service';
import { isSameProduct, productKey, ProductService } from '../../core/products/product.service';
import { belowHeader } from '../../core/spinner/below-header';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { offerUpdateAgain } from '../../core/start-up/noted-settings';
import { dropMark } from '../../core/start-up/start-marks';
import { StartUpService } from '../../core/start-up/start-up.service';
import { StorageService } from '../../core/storage/storage.service';
import { ModalSuspensionService } from '../../core/suspension/modal-suspension.service';
import { noteWorkingLine } from '../../core/suspension/working-line';
import { getSafeAreaTop } from '../../platform/status-bar';
import { HeaderComponent } from '../../shared/header/header.component';
import { SuspensionLineComponent } from '../../shared/suspension/suspension-line.component';
import { AdvertisingService } from '../advertising/advertising.service';
import { DataAdvertisingService } from '../advertising/data-advertising.service';
import { HunterComponent } from '../advertising/hunter.component';
import { ShellService } from '../shell/shell.service';
import { takeAdvertising } from '../jx-detail/advertise-again';
import { NoCardsComponent } from '../no-cards.component';
import { PushMessagesService } from '../push-messages.service';
import { CompanionIdentityService } from './companion-identity.service';
import { HomeAnalyticsService } from './home-analytics.service';
import { HomeCard, WidgetAssembly } from './widget-assembly';

type Product = ContractedProduct | SelectedProduct;

const HOME_HEADER_HEIGHT = 200;

/** The home: shows the selected product as a column of cards that the back end chooses. */
@Component({
  selector: 'app-summary',
  imports: [
    HeaderComponent,
    HunterComponent,
    IonContent,
    NgComponentOutlet,
    NoCardsComponent,
    SuspensionLineComponent,
  ],
  templateUrl: './summary.page.html',
  styleUrl: './summary.page.scss',
  providers: [WidgetAssembly],
  host: { class: 'ion-page' },
})
export class SummaryPage {
  private readonly page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly startUp = inject(StartUpService);
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly productWidgets = inject(ProductWidgetsService);
  private readonly contentService = inject(ContentService);
  private readonly headerScrollService = inject(HeaderScrollService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly modalSuspensionService = inject(ModalSuspensionService);
  private readonly assembly = inject(WidgetAssembly);
  private readonly analytics = inject(HomeAnalyticsService);
  private readonly pushMessages = inject(PushMessagesService);
  private readonly advertising = inject(AdvertisingService);

  private readonly left = pageLeft();
  private readonly belowHeader = belowHeader();
  private readonly content = viewChild.required(IonContent);
  private readonly customer = toSignal(inject(CustomerService).selectedCustomer.current$);
  protected readonly title = computed(() => `¡Hola, ${givenName(this.customer()?.firstName)}!`);
  /** Widgets whose cards show; null until the first list has come. */
  private widgets: ProductWidget[] | null = null;
  protected readonly cards = signal<HomeCard[]>([]);
  /** Key of the product whose cards show. */
  private shownFor: string | null = null;
  /** True when there are no cards to show, because the list could not be loaded. */
  protected readonly hasFailed = signal(false);
  protected readonly retry = new Subject<void>();
  private readonly selected = toSignal(this.productService.selectedProduct.current$);
  protected readonly isSuspended = computed(() => !!this.selected()?.isSuspend);
  private readonly advertised = toSignal(inject(DataAdvertisingService).dataHunter.current$);
  /** Small offer at the lower edge, until the customer closes it. */
  protected readonly dataHunter = linkedSignal(() => this.advertised());
  /** Product whose advertising is still to come. It waits here when a flow opens meanwhile. */
  private readonly notAdvertised = new BehaviorSubject<Product | null>(null);
  protected readonly legalLine = environment.legalLine;

  constructor() {
    offerUpdateAgain(this.storage);
    this.storage.setNewServiceID();
    this.analytics.opened();
    dropMark(this.storage, 'firstTime');
    takeAdvertising(this.storage);
    this.headerScrollService.setScrollToTop(false); // the former home may have scrolled
    inject(CompanionIdentityService).tell();

    whileInView(() => this.analytics.followProduct());
    // the phone registers for push messages once the home has settled
    whileInView(() => timer(8000).subscribe(() => this.pushMessages.registerFCM()));
    whileInView(() => this.getHunter());
    whileInView(() => {
      this.productService.verifyProductDefault(false); // a flow may have selected another line
      this.productService.forgetUncertain();
      const product = this.productService.selectedProduct.current;
      if (!product || !knowsProducts(this.storage)) this.startUp.open();
      return merge(
        of(product).pipe(
          filter((selected) => this.isStale(selected)),
          tap(() => this.analytics.pageView()),
        ),
        this.headerScrollService
          .getCurrentProduct()
          .pipe(filter(() => this.headerScrollService.isChangeProduct)),
        this.retry.pipe(map(() => this.productService.selectedProduct.current)),
      )
        .pipe(
          filter((picked) => picked !== null),
          // only the last pick counts
          switchMap((picked) => this.onChangeProduct(picked)),
          finalize(() => {
            // clears the pick, so that coming back does not load it again
            this.headerScrollService.setCurrentProduct(null, false);
            this.productService.isPendingServicesDebt.next(false);
          }),
        )
        .subscribe();
    });
    afterReturn(
      () => this.modalSuspensionService.review(),
      this.productService.picked$.pipe(distinctUntilChanged()),
    );
    const shell = inject(ShellService);
    let isNew = true;
    whileInView(() => {
      const comesFromTab = shell.takeTabVisit() && !isNew;
      isNew = false;
      return comesFromTab ? this.countReturn() : undefined;
    });
  }

  /** Reports another opening of the home, when the customer comes back from another tab of the footer. */
  private countReturn(): Unsubscribable | undefined {
    const start = performance.now();
    this.analytics.opened();
    if (!this.widgets) return undefined; // the cards load again, which has its own reports
    this.analytics.pageView();
    this.analytics.userUpdate();
    // the home is drawn when the second frame begins
    const drawn = new Promise((end) => requestAnimationFrame(() => requestAnimationFrame(end)));
    return from(drawn).subscribe(() => {
      this.analytics.setAnalyticsChargeTime(start);
      this.analytics.widgetsKnown(start);
    });
  }

  protected onScroll(offset: number): void {
    this.headerScrollService.setScrollToTop(offset);
    if (offset === 0) this.headerScrollService.setScrollToTop(false);
  }

  /**
   * True when the cards have to be loaded: flows that change a product drop its cached answers, or its widgets.
   */
  private isStale(selected: SelectedProduct | null): boolean {
    const { widgets } = this;
    const isLost = !!widgets?.length && !selected?.widgets;
    return !widgets || isLost || !selected || !this.productWidgets.kept(selected);
  }

  /** Loads the widget list of a product and rebuilds the page for it. */
  private onChangeProduct(product: Product): Observable<unknown> {
    const start = performance.now();
    if (!isSameProduct(product, this.productService.selectedProduct.current)) {
      this.analytics.pageView();
      this.productService.clearInfoServices();
      // selected at once: a tap that follows is about this product, even before its cards have come
      this.productService.setDataSelectedProduct(product);
      this.productService.isPendingServicesDebt.next(false); // the old cards wait no longer
    }
    this.dropFormerCards(productKey(product));
    this.widgets = null; // if the cards do not come now, they are loaded at the next return
    this.hasFailed.set(false);
    void this.content().scrollToTop();
    // the loader of the sign-in may still show
    if (!this.spinner.isSpinnerShowing())
      this.spinner.showAboveFooter$({
        // the loader leaves the header free, where another product can be picked
        top: Math.max(HOME_HEADER_HEIGHT + getSafeAreaTop(), this.belowHeader().top),
        flowName: 'Summary spinner',
      });
    const isKept = !!this.productWidgets.kept(product);
    const page = this.widgetsOf(product).pipe(
      switchMap((list) => this.rebuild(product, list)),
      catchError((error: unknown) => {
        this.analytics.recordError(error);
        this.productWidgets.forget();
        // the cards that stay are made anew: after a payment they would show the old balance
        if (!isHandled(error)) this.replaceCards(this.cards().map((card) => ({ ...card })));
        return EMPTY; // the next pick or return asks again, and so does "Reintentar"
      }),
      tap({
        complete: () => {
          const tellTime = () => {
            this.analytics.setAnalyticsChargeTime(start);
            if (isKept) this.analytics.widgetsKnown(start);
          };
          afterNextRender(tellTime, { injector: this.injector }); // the time ends when the cards show
          this.pushMessages.subscribeToPushNotifications(); // a tap on a push message may have started the app
          this.hasFailed.set(!this.cards().length);
          this.notAdvertised.next(this.productService.selectedProduct.current);
        },
      }),
      finalize(() => this.spinner.hideExternalSpinner$()),
    );
    this.analytics.userUpdate();
    return merge(page, this.getOphanDebt());
  }

  /** Clears the cards and offers of the former product, even when the new one was picked on the page of the bills. */
  private dropFormerCards(key: string): void {
    const isAnother = this.shownFor !== null && this.shownFor !== key;
    this.shownFor = key;
    if (!isAnother) return;
    this.cards.set([]);
    this.notAdvertised.next(null);
    this.advertising.prepareDataAdvertising([]);
  }

  /** Widget list of a product; from the cache as long as that is kept. */
  private widgetsOf(product: Product): Observable<ProductWidget[]> {
    const cached = this.productWidgets.kept(product);
    if (cached) return of(cached);
    const start = performance.now();
    return this.productWidgets.getInfoProductWidget(product).pipe(
      tap({
        next: (list) => {
          this.productWidgets.keep(product, list);
          this.analytics.widgetsAsked(start);
          if (!list.length) this.analytics.recordError('Widgets null');
        },
        error: (error: unknown) => this.analytics.widgetsAsked(start, error),
      }),
    );
  }

  private rebuild(product: Product, list: ProductWidget[]): Observable<unknown> {
    const selected = this.productWidgets.setCards(product, list);
    const widgets = selected.widgets ?? [];
    if (selected.status === 'active') noteWorkingLine(this.storage, selected);
    return this.assembly.initDynamicComponent(widgets, selected).pipe(
      tap((cards) => {
        this.widgets = widgets;
        this.replaceCards(cards);
        void this.modalSuspensionService.offerOnce(selected, this.left);
      }),
    );
  }

  /** Replaces the cards. When the focus was in one of them, it moves to the greeting. */
  private replaceCards(cards: HomeCard[]): void {
    const isAtCard = () => !!this.page.querySelector('main')?.contains(document.activeElement);
    const wasAtCard = isAtCard();
    this.cards.set(cards);
    if (!wasAtCard) return;
    const greet = () => {
      const greeting = this.page.querySelector('h1');
      if (!greeting || isAtCard()) return;
      greeting.tabIndex = -1;
      greeting.focus({ preventScroll: true });
    };
    afterNextRender(greet, { injector: this.injector });
  }

  /** Loads the advertising after the cards, so that the pop-up opens above a finished home. */
  private getHunter() {
    return from(Promise.resolve()) // waits a moment, until the bundle's detail page has written its note
      .pipe(
        tap(() => this.verifyJxDetail()),
        switchMap(() => this.notAdvertised),
        switchMap((product) =>
          product && !isSuspended(product)
            ? this.advertising
                .refresh(product)
                .pipe(tap({ complete: () => this.notAdvertised.next(null) }))
            : EMPTY,
        ),
      )
      .subscribe();
  }

  /** Shows the advertising again when the customer comes back from a part of the bundle. */
  private verifyJxDetail(): void {
    if (takeAdvertising(this.storage))
      this.notAdvertised.next(this.productService.selectedProduct.current);
  }

  /**
   * Loads the switch that says whether the bill flows also ask for the debts of lines outside the inventory.
   */
  private getOphanDebt(): Observable<unknown> {
    return this.contentService
      .getStorage<{ ORPHAN_DEBTS?: number } | null>(0, 'ONPHAN_DEBT_INDEX')
      .pipe(
        catchError(() => of({ ORPHAN_DEBTS: 0 })),
        filter((content) => content?.ORPHAN_DEBTS !== undefined),
        tap((content) => noteOrphanDebts(this.storage, content?.ORPHAN_DEBTS)),
      );
  }
}

/** First name for the greeting: only its first letter is a capital. */
function givenName(name?: string | null): string {
  return name ? name[0].toUpperCase() + name.slice(1).toLowerCase() : 'Zelkoran';
}
