import { Component } from '@angular/core';
import { MainRoutes } from '../../../core/constants/main-routes';
import { SelectedJxLine, SelectedProduct } from '../../../core/products/product-records';
import { TileComponent } from '../../../shared/cards/tile.component';
import { HomeServiceCard } from '../home-service-card';

/** Leads to the assistance, where a fault can be mended without a call. */
@Component({
  selector: 'app-service-autogestion-averias',
  imports: [TileComponent],
  template: `
    <app-tile
      icon="assets/quorvandix/home/support-technical/icon-support-tec.svg"
      label="Solución en línea"
      detail="Ayuda asesor"
      (picked)="open()"
    />
  `,
})
export class ServiceAutogestionAveriasComponent extends HomeServiceCard {
  protected override readonly loadName = 'Autogestion averias';

  /** Selected product, or the part of a bundle on its own page: each part can have its fault. */
  protected override get selectedProduct(): SelectedProduct | SelectedJxLine {
    return this.type ? this.productService.selectedJxProduct.current! : super.selectedProduct;
  }

  override ngOnInit(): void {
    super.ngOnInit();
    void this.banner('Solicitudes', 'view');
    void this.analytics.report({ firebase: 'home_banner_soluciones_view' });
  }

  override async open(): Promise<void> {
    await this.banner('Solucionar ahora', 'click');
    void this.analytics.report({ firebase: 'home_banner_soluciones_solucionar_ahora_click' });
    await this.router.navigateValidatingSuspension([MainRoutes.assistance], 'Asistencia');
  }

  private banner(action: string, label: string): Promise<void> {
    const dimension4 = this.analytics.productType(this.selectedProduct).trim();
    return this.report({ gtm: ['banner', action, label, { dimension4 }] });
  }
}
