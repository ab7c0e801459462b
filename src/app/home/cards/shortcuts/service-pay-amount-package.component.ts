import { Component, inject, input } from '@angular/core';
import { PackageCatalogueService } from '../../../billing/packages/package-catalogue.service';
import { PackageFlowService } from '../../../billing/packages/package-flow.service';
import { DATA_PACKAGES } from '../../../billing/packages/package-type';
import { ProductTypes } from '../../../core/products/product-types';
import { StorageService } from '../../../core/storage/storage.service';
import { RowComponent } from '../../../shared/cards/row.component';
import { TileComponent } from '../../../shared/cards/tile.component';
import { LineServiceCard } from '../line-service-card';

const FOLDER = 'assets/quorvandix/home/pay-amount-package/';
const PAGE = 'intranet/summary/package';
const { POSTPAGO, POSTPAGO_JX, RODIVED } = ProductTypes;
const DETAILS: Readonly<Record<number, string | undefined>> = {
  [POSTPAGO]: 'Datos, roaming...',
  [POSTPAGO_JX]: 'Datos, roaming...',
  [RODIVED]: 'Desde S/1',
};

/** Sells add-on packages. Lines with a bill go directly to the data packages. */
@Component({
  selector: 'app-service-pay-amount-package',
  imports: [RowComponent, TileComponent],
  template: `
    @if (isDeeplink) {
      <!-- the page of a link stays empty -->
    } @else if (showBannerBuyPackage()) {
      <app-row
        [icon]="bannerIcon"
        label="Comprar paquetes"
        [isHalf]="hasPassMePostpaid()"
        (picked)="buy('comprar_paquetes_click')"
      />
    } @else {
      <app-tile
        [icon]="texts.icon"
        [label]="texts.label"
        [detail]="texts.detail"
        (picked)="open()"
      />
    }
  `,
})
export class ServicePayAmountPackageComponent extends LineServiceCard {
  private readonly packageFlow = inject(PackageFlowService);
  private readonly packageCatalogue = inject(PackageCatalogueService);
  /** Shows the tile among the home's offers; `hasPassMePostpaid` when another tile is beside it. */
  readonly showBannerBuyPackage = input(false);
  readonly hasPassMePostpaid = input(false);

  private readonly storage = inject(StorageService);
  protected override readonly loadName = 'Compra de paquetes';
  protected readonly bannerIcon = `${FOLDER}icon-buy-package-banner-prep.svg`;
  protected readonly texts = this.getTextAndIcons();

  override open(): Promise<void> {
    return this.buy('comprar_paquetes_click_AD');
  }

  protected async buy(event: string): Promise<void> {
    this.storage.setNewServiceID();
    void this.report({ firebase: event });
    if (this.refusesNewLine('compra de paquetes')) return;
    if (await this.validateMaintenance({ widget: 4, title: 'Compra de paquetes' })) return;
    if (!this.isDeeplink) {
      await this.report({ gtm: ['Home', 'click', 'Comprar paquetes'] });
      void this.report({ swrve: 'home_ comprar paquetes' });
    }
    // the flow needs the number: on the page of a bundle's line the whole bundle is selected
    this.packageFlow.begin(this.selectedProduct.identifier);
    await this.router.navigateValidatingSuspension(this.catalogue(), 'Comprar paquetes', {
      replaceUrl: this.isDeeplink,
    });
  }

  private catalogue(): string[] {
    const { productID } = this.selectedProduct;
    if (productID !== POSTPAGO && productID !== POSTPAGO_JX) return [PAGE];
    this.packageCatalogue.setPackageActivated(DATA_PACKAGES.porder);
    this.packageCatalogue.setPackageAvailable([DATA_PACKAGES]);
    return productID === POSTPAGO ? [`${PAGE}/detail`] : [`${PAGE}/detail/jx`, 'mobile'];
  }

  private getTextAndIcons() {
    const { productID } = this.selectedProduct;
    const icon = FOLDER + (productID === RODIVED ? 'icon-buy-rodived.svg' : 'icon-buy-post.svg');
    const detail = DETAILS[productID];
    return detail
      ? { icon, label: 'Comprar paquetes', detail }
      : { icon, label: 'Paquetes móviles', detail: 'Precios especiales' };
  }
}
