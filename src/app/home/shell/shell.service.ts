import { computed, inject, Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ObservabilityAttributeKeys as Keys } from '../../core/analytics/observability-attributes';
import { CustomerService } from '../../core/customer/customer.service';
import { DebtPaymentService } from '../../core/debts/debt-payment.service';
import { NewDischargeService } from '../../core/modal/new-discharge.service';
import { PagesOfProduct } from '../../core/navigation/pages-of-product.service';
import { PageStateService } from '../../core/page-state.service';
import { isPrepaidProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { ModalSuspensionService } from '../../core/suspension/modal-suspension.service';
import { arrivalAt } from './arrivals';
import { FooterTab, footerTabs, MenuTabs } from './footer-tabs';

const { MENU_TAB_SUMMARY, MENU_TAB_UP_TO_DATE, MENU_TAB_ZELKORAN_CLUB } = MenuTabs;

const HOME = '/intranet/summary';

/**
 * What the signed-in area does whatever page shows. The footer is made after its first navigation has
 * ended, so the one who sees every navigation is a service.
 */
@Injectable({ providedIn: 'root' })
export class ShellService {
  private readonly router = inject(Router);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly debtPayment = inject(DebtPaymentService);
  private readonly pageStateSvc = inject(PageStateService);
  private readonly newDischargeService = inject(NewDischargeService);
  private readonly modalSuspensionService = inject(ModalSuspensionService);
  private readonly analytics = inject(AnalyticsService);

  private readonly selectedProduct = toSignal(this.productService.selectedProduct.current$);
  readonly tabs = computed(() => footerTabs(this.selectedProduct()));
  readonly activeTab = signal<number | null>(MENU_TAB_SUMMARY);
  readonly showFooter = signal(true);
  private readonly start = performance.now();

  constructor() {
    inject(PagesOfProduct);
    this.router.events
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(({ url }) => this.arrive(url));
  }

  private arrive(url: string): void {
    const { tab, hasFooter, event, selects, flow } = arrivalAt(url);
    this.activeTab.set(tab);
    this.showFooter.set(hasFooter);
    // for one page only: a card that is told again would start its flow again
    this.pageStateSvc.setIsDeeplinkState(flow === 'plan');
    this.pageStateSvc.setIsDeeplinkRecharge(flow === 'topUp');
    if (event) void this.analytics.report({ firebase: event });
    if (selects !== undefined) this.onSelectedTab(selects);
  }

  /**
   * A tap. The bills and benefits of a suspended line are closed; the tab of the area that shows leads to
   * the area's first page.
   */
  tap(code: number): void {
    const closed = { [MENU_TAB_UP_TO_DATE]: 'Descubre', [MENU_TAB_ZELKORAN_CLUB]: 'Juega' }[code];
    if (closed && this.selectedProduct()?.isSuspend) this.openModalSuspendion(closed);
    else if (code === this.activeTab() && code !== MENU_TAB_UP_TO_DATE)
      this.open(`/${this.tabs()[code].target}`);
    else this.onSelectedTab(code);
  }

  private openModalSuspendion(origin: string): void {
    const product = this.selectedProduct() ?? null;
    void this.modalSuspensionService.openModaleSuspension(product, origin);
  }

  private onSelectedTab(code: number): void {
    // a top-up opens no page of its own: its tab is marked, and can be tapped again
    const isTopUp = code === MENU_TAB_UP_TO_DATE && isPrepaidProduct(this.selectedProduct());
    // a bill is loaded first, and the customer stays when it cannot be
    const isBill = code === MENU_TAB_UP_TO_DATE && !isTopUp;
    if (code === this.activeTab() && !isTopUp) return;
    const tab = this.tabs()[code];
    const isNewLine = !!this.selectedProduct()?.isNewDischarge;
    this.onClickTagsFooter(tab);
    if (!isBill && (!isNewLine || (!isTopUp && code !== MENU_TAB_ZELKORAN_CLUB)))
      this.activeTab.set(code);
    const attributes = {
      [Keys.componentName]: tab.name,
      [Keys.componentType]: 'TABS',
      [Keys.componentSubType]: 'ENTRYPONT',
      [Keys.actionType]: 'NAVIGATE',
      [Keys.actionTarget]: tab.target,
      [Keys.actionExternal]: false,
    };
    void this.analytics.report({ action: ['click', attributes] });
    if (code === MENU_TAB_ZELKORAN_CLUB) this.reportClub();
    if (code !== MENU_TAB_UP_TO_DATE) this.open(`/${tab.target}`);
    else if (isNewLine) void this.newDischargeService.showModal();
    else if (isTopUp) this.topUp();
    else {
      void this.debtPayment.showBill();
      void this.analytics.report({ load: ['Detalle de recibos', performance.now() - this.start] });
    }
  }

  /** The home stays alive below; of other pages only the last one counts. */
  private open(url: string): void {
    void this.router.navigateByUrl(url, { replaceUrl: this.router.url !== HOME });
  }

  /** The top-up card of the home starts it; without that card, or on the way to another page, its link does. */
  private topUp(): void {
    const isHome = this.router.url === HOME && !this.router.currentNavigation();
    if (isHome && this.pageStateSvc.isDeeplinkRecharge$.observed)
      this.pageStateSvc.setIsDeeplinkRecharge(true);
    else this.open('/intranet/deeplink/recarga');
  }

  private onClickTagsFooter({ name, event, engagement }: FooterTab): void {
    const customer = this.customerService.selectedCustomer.current;
    if (customer?.documentNumber && this.selectedProduct()?.identifier)
      void this.analytics.report({ firebase: event, gtm: ['footer', 'click', name] });
    if (engagement) void this.analytics.report({ swrve: engagement });
  }

  private reportClub(): void {
    const dimension5 = this.selectedProduct()?.productName;
    void this.analytics.report({
      gtm: ['pageview', 'view', 'home zelkoran beneficios', { dimension5 }],
      firebaseBasic: 'view_home_zelkoran_beneficios',
    });
  }
}
