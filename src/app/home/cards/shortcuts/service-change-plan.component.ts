import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { environment } from '../../../../environments/environment';
import {
  getOriginSystem,
  isMobileProduct,
  isPrepaidProduct,
  ProductTypes,
} from '../../../core/products/product-types';
import { StorageService } from '../../../core/storage/storage.service';
import { notePlanEntry } from '../../../plans/parts/plan-entry';
import { BannerTileComponent } from '../../../shared/cards/banner-tile.component';
import { TileComponent } from '../../../shared/cards/tile.component';
import { HomeServiceCard } from '../home-service-card';

const FOLDER = 'assets/quorvandix/home/change-plan/';
const DESTINY = 'Cambiar mi plan';
const { DUO_TV_FIJO, FIJO, JX, TV } = ProductTypes;
/** Kinds of product without internet, which cannot move to fibre. */
const WITHOUT_INTERNET: readonly number[] = [DUO_TV_FIJO, FIJO, TV];

/** Leads to a better plan, and prepaid lines to a monthly one. */
@Component({
  selector: 'app-service-change-plan',
  imports: [BannerTileComponent, TileComponent],
  template: `
    @if (isDeeplink) {
      <!-- the page of a link stays empty -->
    } @else if (showBannerMejorarPlan()) {
      <app-banner-tile
        [icon]="bannerIcon"
        [label]="bannerLabel"
        [isHalf]="!!hasRenewEquipment() || !!hasFiber()"
        (picked)="change('BN')"
      />
    } @else {
      <app-tile [icon]="icon" [label]="label" detail="Precios especiales" (picked)="change('AD')" />
    }
  `,
})
export class ServiceChangePlanComponent extends HomeServiceCard {
  /** Shows the tile among the home's offers; the other inputs say which tiles are beside it. */
  readonly showBannerMejorarPlan = input(false);
  readonly hasRenewEquipment = input<boolean | null>(false);
  readonly hasFiber = input<boolean | null>(false);

  private readonly address = inject(Router);
  private readonly storage = inject(StorageService);
  protected override readonly loadName = DESTINY;

  private readonly isPrepaid = isPrepaidProduct(this.selectedProduct);
  protected readonly label = this.isPrepaid ? 'Pasarme a postpago' : 'Mejorar mi plan';
  protected readonly bannerLabel = isMobileProduct(this.selectedProduct)
    ? this.label
    : `${this.label} hogar`;
  protected readonly icon = FOLDER + this.pictures()[0];
  protected readonly bannerIcon = FOLDER + this.pictures()[1];

  override open(): Promise<void> {
    return this.change('AD');
  }

  /** Opens the plan change. `source` is "BN" for the tile among the offers, "AD" for the shortcut. */
  protected async change(source: 'BN' | 'AD'): Promise<void> {
    if (this.refusesNewLine('cambiar_plan')) return;
    const name = this.isPrepaid ? 'pasarme_postpago_click' : 'mejorar_plan_click';
    const firebase = source === 'BN' ? name : `${name}_AD`;
    if (!isMobileProduct(this.selectedProduct)) return this.changeHomePlan(firebase);

    this.storage.setNewServiceID();
    const isClosed = await this.validateMaintenance({ widget: 13, title: DESTINY });
    await this.reportTap({ firebase });
    if (isClosed) return;
    await this.notePlanChange();
    await this.changeMobilePlan();
  }

  private async changeHomePlan(firebase: string): Promise<void> {
    await this.reportTap({ firebase });
    await this.notePlanChange();
    void this.report({ click: ['capl click Home', 'BUTTON'] });
    const { productID, internetTechnology } = this.productService.selectedProduct.current!;
    const hasFibre =
      !!internetTechnology?.includes('FTTH') && !WITHOUT_INTERNET.includes(productID);
    const onFibre =
      productID === JX ? 'store-upselling' : 'store-submenu/ServiceMigraPlanComponent';
    await this.openStore(
      hasFibre ? onFibre : 'store-upselling-validate-address',
      'Cambio de plan hogar - home',
    );
  }

  /** Opens a mobile flow. Stores where the customer comes from, for the reports of that flow. */
  private async changeMobilePlan(): Promise<void> {
    const isOneClick = this.isPrepaid && this.isDeeplink;
    if (!this.isPrepaid || !this.selectedProduct.isSuspend)
      notePlanEntry(this.storage, {
        ep_format: isOneClick ? 'deeplink' : 'widget',
        ep_label: this.label,
        ep_section: 'head',
        ep_type: 'genericos',
        ep_screen: 'Home',
      });
    await this.openStore(
      this.isPrepaid ? 'store-plan-recomendado' : 'store-upselling-mobile',
      'Cambio de plan movil',
      isOneClick ? { oneClick: true } : undefined,
    );
  }

  private openStore(
    page: string,
    name: string,
    queryParams?: Record<string, boolean>,
  ): Promise<void> {
    return this.router.navigateValidatingSuspension(
      [`intranet/store/${page}`],
      DESTINY,
      { replaceUrl: this.isDeeplink, queryParams },
      { name, origin: '/intranet/summary', type: 'CARD' },
    );
  }

  private async notePlanChange(): Promise<void> {
    this.pageState.setPreviusPage(this.address.url);
    if (this.isDeeplink) return;
    await this.report({
      adjust: environment.adjustEventTokens['changePlan'],
      swrve: 'Change_plan',
      gtm: ['Home', 'click', DESTINY, { dimension8: getOriginSystem(this.selectedProduct) }],
    });
  }

  /** Icons of the shortcut, and of the tile among the offers. */
  private pictures(): readonly [string, string] {
    if (this.isPrepaid) return ['icon-switch-postpaid.svg', 'icon-change-plan.svg'];
    return isMobileProduct(this.selectedProduct)
      ? ['icon-hogar.svg', 'icon-hogar.svg']
      : ['icon-change-hogar.svg', 'icon-change-hogar.svg'];
  }
}
