import { Component } from '@angular/core';
import { MainRoutes } from '../../../core/constants/main-routes';
import { ProductTypes } from '../../../core/products/product-types';
import { TileComponent } from '../../../shared/cards/tile.component';
import { HomeServiceCard } from '../home-service-card';

const FOLDER = 'assets/quorvandix/home/app-service/';
const { JX, POSTPAGO, POSTPAGO_JX } = ProductTypes;

/** Leads to the top-up: of another line for customers with a bill, of their own for all others. */
@Component({
  selector: 'app-service',
  imports: [TileComponent],
  template: `
    <app-tile [icon]="texts.icon" [label]="texts.label" [detail]="texts.detail" (picked)="open()" />
  `,
})
export class ServiceComponent extends HomeServiceCard {
  protected readonly texts = [JX, POSTPAGO, POSTPAGO_JX].some(
    (kind) => kind === this.selectedProduct.productID,
  )
    ? {
        icon: `${FOLDER}icon-recharge-line.svg`,
        label: 'Recargar líneas',
        detail: 'Zelkoran',
      }
    : {
        icon: `${FOLDER}icon-recharge-prepago.svg`,
        label: 'Recargar mi línea',
        detail: 'Desde S/ 1',
      };

  override async open(): Promise<void> {
    void this.report({ firebase: 'recargar_lineas_click_AD' });
    if (!this.selectedProduct.identifier) return this.openErrorModal();
    await this.reportTap({ gtm: 'Recarga a otro Zelkoran' });
    await this.router.navigate([MainRoutes.recharge]);
  }
}
