import { Component, inject } from '@angular/core';
import { TagFirebaseAnalyticsService } from '../../../core/analytics/tag-firebase-analytics.service';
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
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  protected override readonly loadName = 'Autogestion averias';

  /** Each part of a bundle can have its fault. */
  protected override get selectedProduct(): SelectedProduct | SelectedJxLine {
    return this.type ? this.productService.selectedJxProduct.current! : super.selectedProduct;
  }

  override ngOnInit(): void {
    super.ngOnInit();
    void this.tell('Solicitudes', 'view');
    this.tagFirebase.setFirebaseAnalytics('home_banner_soluciones_view');
  }

  override async open(): Promise<void> {
    await this.tell('Solucionar ahora', 'click');
    this.tagFirebase.setFirebaseAnalytics('home_banner_soluciones_solucionar_ahora_click');
    await this.router.navigateValidatingSuspension([MainRoutes.assistance], 'Asistencia');
  }

  private tell(action: string, label: string): Promise<void> {
    const dimension4 = this.firebaseAnalytics.getProductType(this.selectedProduct).trim();
    return this.gtmService.pushGTM('banner', action, label, { ...this.dimensions(), dimension4 });
  }
}
