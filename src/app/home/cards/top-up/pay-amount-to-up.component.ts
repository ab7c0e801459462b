import { Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { skip } from 'rxjs';
import { customerType } from '../../../core/analytics/customer-type';
import { startHour } from '../../../core/analytics/start-hour';
import { MainRoutes } from '../../../core/constants/main-routes';
import { formatDate } from '../../../core/date-formats';
import { parseLocal } from '../../../core/dates';
import { PageStateService } from '../../../core/page-state.service';
import { BalancesReply, BalancesService } from '../../../core/products/balances.service';
import { PrepaidBalance } from '../../../core/products/product-records';
import { ProductTypes } from '../../../core/products/product-types';
import { StorageService } from '../../../core/storage/storage.service';
import { BannerTileComponent } from '../../../shared/cards/banner-tile.component';
import { SolesPipe } from '../../../shared/pipes/soles.pipe';
import { LineServiceCard } from '../line-service-card';
import { topUpSwitches } from './top-up-switches';

/** Number of this widget, also in the maintenance file. */
const WIDGET = 8;
const BALANCE = 'infoServiceBalanceToUp';

/**
 * Shows the balance of a line without bills, and leads to the top-up: by its button, by the footer and by
 * links. Among the home's offers it is a tile.
 */
@Component({
  selector: 'app-pay-amount-to-up',
  imports: [BannerTileComponent, IonButton, IonSkeletonText, SolesPipe],
  templateUrl: './pay-amount-to-up.component.html',
  styleUrl: './pay-amount-to-up.component.scss',
})
export class PayAmountToUpComponent extends LineServiceCard {
  /** Shows only the tile among the home's offers. */
  readonly showBannerReloadRodived = input(false);
  /** True when another tile is beside this one. */
  readonly hasPassMePostpaid = input(false);

  private readonly url = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly pageStateSvc = inject(PageStateService);
  private readonly balancesService = inject(BalancesService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly made = performance.now();

  private readonly isBundleLine = this.type === 'mobile';
  /** Product for which the card was made. */
  private readonly product = this.selectedProduct;
  protected readonly isRodived = this.product.productID === ProductTypes.RODIVED;
  protected readonly widget = this.product.widgets?.find(({ widgetID }) => widgetID === WIDGET);
  protected readonly switches = topUpSwitches(this.widget?.elements);
  /** True when a balance will come: only the balances card asks for it. */
  protected readonly expectsBalance = !!(
    this.type ? this.customerService.jxComponentsCreated : this.customerService.componentsCreated
  ).current?.includes('app-balances');

  /** True after the first failure, which Firebase counts only once. */
  private hasFailed = false;
  protected readonly loading = signal(true);
  protected readonly balance = signal<PrepaidBalance | null>(null);
  protected readonly expiry = computed(() => {
    const date = parseLocal(this.balance()?.expirationDays ?? '');
    return date.getTime() > Date.now()
      ? `${formatDate(date, 'DD')} de ${formatDate(date, 'MMMM')}`
      : 'Expirado';
  });

  protected override initDefaultValues(): void {
    if (!this.isDeeplink && !this.showBannerReloadRodived()) {
      this.getAmountToUp();
      this.followFooter();
    }
    void this.report({ gtm: ['Banner', 'view', 'Saldo de recarga'] });
    super.initDefaultValues();
  }

  override open(): Promise<void> {
    return this.topUp();
  }

  /**
   * Opens the top-up. `origin` is "BN" for the tile, "AD" for the balance; without it a link or the footer has
   * asked.
   */
  protected async topUp(
    origin?: 'BN' | 'AD',
    until$ = this.left,
    replaceUrl = this.isDeeplink,
  ): Promise<void> {
    void this.report({ firebase: origin === 'BN' ? 'recargar_rodived_click' : 'recargar_click' });
    const isClosed = await this.validateMaintenance({ widget: WIDGET, title: 'Recargas' }, until$);
    if (isClosed) return;
    if (origin) this.reportButton();

    const open = (page: string) =>
      this.router.navigateValidatingSuspension([page], 'Recargar', { replaceUrl });
    if (this.switches.broken) return open(this.switches.broken);
    if (!this.selectedProduct.identifier)
      return this.openErrorModal({ dimension4: 'Recargas - Home' });
    void this.report({ gtm: startHour('Recargas') });
    return open(`/${MainRoutes.recharge}`);
  }

  private reportButton(): void {
    const dimension4 = customerType(this.selectedProduct, true);
    void this.report({
      gtm: ['banner', 'click', 'recargar', { dimension4 }],
      swrve: 'home_recargar',
    });
  }

  /**
   * Opens the top-up when the footer's tab asks for it, on any page above the home. Links have their own page
   * for it.
   */
  private followFooter(): void {
    const asked$ = this.pageStateSvc.isDeeplinkRecharge$;
    asked$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((isAsked) => {
      const { url } = this.url;
      if (isAsked && !url.includes('/deeplink/'))
        void this.topUp(undefined, asked$.pipe(skip(1)), url !== `/${MainRoutes.home}`);
    });
  }

  private getAmountToUp(): void {
    const known = this.isBundleLine
      ? null
      : this.storage.getJsonData<PrepaidBalance>(BALANCE, 'record');
    this.productService.isPendingServicesDebt.next(!known && this.expectsBalance);
    // subscribed first, because the balances card publishes its reply only once
    this.productService
      .getSaldos$()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((reply) => this.take(reply as BalancesReply<unknown>));
    if (known) return this.show(known);
    const reply = this.balancesService.known(this.product);
    if (reply) this.take(reply);
  }

  private take({ prepaidBalance: balance = null }: BalancesReply<unknown>): void {
    if (balance) {
      if (!this.isBundleLine) this.storage.setJsonData(BALANCE, balance);
      const load = ['Recharge', performance.now() - this.made] as const;
      void this.report({ firebase: 'view_saldo_recarga', load });
    } else {
      void this.report({
        firebase: this.hasFailed ? undefined : 'error_view_saldo_recarga',
        gtm: ['error', 'view', 'Saldo de recarga'],
      });
      this.hasFailed = true;
    }
    this.show(balance);
    this.productService.isPendingServicesDebt.next(false);
  }

  private show(balance: PrepaidBalance | null): void {
    this.balance.set(balance);
    this.loading.set(false);
    if (this.isBundleLine) return; // the selected product is the bundle, not this line
    this.productService.updateSelectedProduct(this.product, { balanceToUp: balance });
  }
}
