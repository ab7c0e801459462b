import { Component, inject } from '@angular/core';
import { MainRoutes } from '../../core/constants/main-routes';
import { isMobileProduct, isPrepaidProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { HomeDatabasePlansComponent } from './home-database-plans.component';
import { LinePlansComponent } from './line-plans.component';
import { PrepaidCatalogueComponent } from './prepaid-catalogue.component';
import { PrepaidEventsService } from './prepaid-events.service';

/** All plans that a product can move to, by its kind. */
@Component({
  selector: 'app-more-plans-page',
  imports: [
    HeaderComponent,
    HomeDatabasePlansComponent,
    LinePlansComponent,
    PrepaidCatalogueComponent,
  ],
  template: `
    <app-header
      [type]="9"
      title="Cambiar mi plan"
      [showBack]="true"
      [showBtn]="true"
      [backButton]="home"
      (click)="isPrepaid && events.tellBack()"
    />
    @if (isPrepaid) {
      <app-prepaid-catalogue />
    } @else if (isMobile) {
      <app-line-plans />
    } @else if (product) {
      <app-home-database-plans />
    }
  `,
  host: { class: 'ion-page' },
})
export class MorePlansPage {
  protected readonly events = inject(PrepaidEventsService);
  protected readonly product = inject(ProductService).selectedProduct.current;
  protected readonly home = MainRoutes.home;
  protected readonly isPrepaid = isPrepaidProduct(this.product);
  protected readonly isMobile = isMobileProduct(this.product);
}
