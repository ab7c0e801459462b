import { Component } from '@angular/core';
import { environment } from '../../../../environments/environment';
import { wayToBonuses } from '../../../club/way-to-bonuses';
import { isBundleProduct, ProductTypes } from '../../../core/products/product-types';
import { TileComponent } from '../../../shared/cards/tile.component';
import { HomeServiceCard } from '../home-service-card';

const FOLDER = 'assets/quorvandix/home/benefits-plan-blindaje/';
const DESTINY = 'Beneficios Zelkoran';
const { POSTPAGO, POSTPAGO_JX } = ProductTypes;

/** Leads to the bonuses of a line. */
@Component({
  selector: 'app-service-benefits-plan-blindaje',
  imports: [TileComponent],
  template: `
    @if (!isDeeplink) {
      <app-tile [icon]="icon" label="Mis bonos" detail="Por ser Zelkoran" (picked)="open()" />
    }
  `,
})
export class ServiceBenefitsPlanBlindajeComponent extends HomeServiceCard {
  protected override readonly loadName = DESTINY;
  private readonly kind = this.selectedProduct.productID;
  protected readonly icon =
    FOLDER +
    (this.kind === POSTPAGO || this.kind === POSTPAGO_JX ? 'icon-benefit' : 'icon-bonds') +
    '.svg';

  override async open(): Promise<void> {
    await this.reportTap({ firebase: 'mis_bonos_click_AD' });
    if (this.refusesNewLine('beneficios')) return;
    if (await this.validateMaintenance({ widget: 21, title: 'Beneficios zelkoran' })) return;
    const page = wayToBonuses(this.selectedProduct);
    const isBundle = isBundleProduct(this.selectedProduct);
    await this.reportTap({
      swrve: 'Benefits_Zelkoran',
      adjust: environment.adjustEventTokens['benefits'],
      gtm: isBundle ? 'Zelkoran' : page ? DESTINY : undefined,
    });
    if (!page) return this.openErrorModal();
    await this.router.navigateValidatingSuspension([page], DESTINY, {
      replaceUrl: this.isDeeplink,
    });
  }
}
