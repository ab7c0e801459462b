import { computed, inject, Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ObservabilityAttributeKeys as Keys } from '../../core/analytics/observability-attributes';
import { CustomerService } from '../../core/customer/customer.service';
import { DebtPaymentService } from '../../core/debts/debt-payment.service';
import { NewDischargeService } from '../../core/modal/new-discharge.service';
import { FooterTabId } from '../../core/navigation/footer';
import { OPENS_AREA, PagesOfProduct } from '../../core/navigation/pages-of-product.service';
import { PageStateService } from '../../core/page-state.service';
import { isPrepaidProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { ModalSuspensionService } from '../../core/suspension/modal-suspension.service';
import { lastRoute } from '../../platform/has-page';
import { arrivalAt } from './arrivals';
import { FooterTab, footerTabs } from './footer-tabs';

const HOME = '/intranet/summary';
/** Tabs that a suspended line cannot open, with their names in monitoring. */
const CLOSED: Partial<Record<FooterTabId, string>> = { bills: 'Descubre', club: 'Juega' };

/**
 * Keeps the footer's state, and opens its tabs. It is a service because the footer's component comes too late
 * for the first navigation.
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
  readonly activeTab = signal<FooterTabId | null>('home');
  readonly showFooter = signal(true);
  private readonly start = performance.now();
  private isOnTab = false;

  constructor() {
    inject(PagesOfProduct);
    this.router.events
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(({ url }) => this.arrive(url));
  }

  private arrive(url: string): void {
    const { tab, hasFooter, event, selects } = arrivalAt(url, lastRoute(this.router));
    this.activeTab.set(tab);
    this.isOnTab ||= !!tab && tab !== 'home';
    this.showFooter.set(hasFooter);
    // the request to top up ends with the page: otherwise the card would start its flow again
    this.pageStateSvc.setIsDeeplinkRecharge(false);
    if (event) void this.analytics.report({ firebase: event });
    if (selects) this.onSelectedTab(selects);
  }

  /**
   * Follows a tap on a tab. Bills and benefits are closed to suspended lines; a tap on the marked tab leads to
   * the first page of its area.
   */
  tap(tab: FooterTabId): void {
    const closed = CLOSED[tab];
    if (closed && this.selectedProduct()?.isSuspend) this.openModalSuspendion(closed);
    else if (tab === this.activeTab() && tab !== 'bills') this.open(`/${this.tabOf(tab).target}`);
    else this.onSelectedTab(tab);
  }

  /** True when the customer has been on another tab since the last call. */
  takeTabVisit(): boolean {
    const { isOnTab } = this;
    this.isOnTab = false;
    return isOnTab;
  }

  private openModalSuspendion(origin: string): void {
    const product = this.selectedProduct() ?? null;
    void this.modalSuspensionService.openModaleSuspension(product, origin);
  }

  private tabOf(id: FooterTabId): FooterTab {
    return this.tabs().find((tab) => tab.id === id)!;
  }

  private onSelectedTab(id: FooterTabId): void {
    // a top-up does not open the tab's own page: the tab stays marked, and can be tapped again
    const isTopUp = id === 'bills' && isPrepaidProduct(this.selectedProduct());
    // the tab of the bills is marked later: the bill is loaded first, and the customer stays when that fails
    const isBill = id === 'bills' && !isTopUp;
    if (id === this.activeTab() && !isTopUp) return;
    const tab = this.tabOf(id);
    const isNewLine = !!this.selectedProduct()?.isNewDischarge;
    this.onClickTagsFooter(tab);
    if (!isBill && (!isNewLine || id !== 'club')) this.activeTab.set(id);
    const attributes = {
      [Keys.componentName]: tab.name,
      [Keys.componentType]: 'TABS',
      [Keys.componentSubType]: 'ENTRYPONT',
      [Keys.actionType]: 'NAVIGATE',
      [Keys.actionTarget]: tab.target,
      [Keys.actionExternal]: false,
    };
    void this.analytics.report({ action: ['click', attributes] });
    if (id === 'club') this.reportClub();
    if (id !== 'bills') this.open(`/${tab.target}`);
    else if (isTopUp) this.topUp();
    else if (isNewLine) void this.newDischargeService.showModal();
    else {
      void this.debtPayment.showBill();
      void this.analytics.report({ load: ['Detalle de recibos', performance.now() - this.start] });
    }
  }

  /** Opens a page above the home, which stays alive; any other page is replaced. */
  private open(url: string): void {
    void this.router.navigateByUrl(url, {
      ...OPENS_AREA,
      replaceUrl: this.router.url !== HOME,
    });
  }

  /** Starts the top-up by the home's card; without that card, or on the way to another page, by its link. */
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
