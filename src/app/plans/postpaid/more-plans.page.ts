import { Component, inject, signal } from '@angular/core';
import { MainRoutes } from '../../core/constants/main-routes';
import { whileInView } from '../../core/in-view';
import { SelectedProduct } from '../../core/products/product-records';
import { isMobileProduct, isPrepaidProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { HomeDatabasePlansComponent } from './home-database-plans.component';
import { LinePlansComponent } from './line-plans.component';
import { PrepaidCatalogueComponent } from './prepaid-catalogue.component';
import { PrepaidEventsService } from './prepaid-events.service';

/** Shows all plans that a product can change to, in the list for its kind of product. */
@Component({
  selector: 'app-more-plans-page',
  imports: [
    HeaderComponent,
    HomeDatabasePlansComponent,
    LinePlansComponent,
    PrepaidCatalogueComponent,
  ],
  template: `
    <app-header title="Cambiar mi plan" [backTo]="home" (click)="tellBack()" />
    @for (product of products(); track product.identifier) {
      @if (isPrepaid(product)) {
        <app-prepaid-catalogue />
      } @else if (isMobile(product)) {
        <app-line-plans />
      } @else {
        <app-home-database-plans />
      }
    }
  `,
  host: { class: 'ion-page' },
})
export class MorePlansPage {
  private readonly events = inject(PrepaidEventsService);
  private readonly productService = inject(ProductService);
  protected readonly home = MainRoutes.home;
  protected readonly isPrepaid = isPrepaidProduct;
  protected readonly isMobile = isMobileProduct;
  /** The selected product, in a list so that each product gets a new component. */
  protected readonly products = signal<readonly SelectedProduct[]>([]);

  constructor() {
    whileInView(() => {
      const product = this.productService.selectedProduct.current;
      this.products.set(product ? [product] : []);
    });
  }

  protected tellBack(): void {
    if (isPrepaidProduct(this.products()[0])) this.events.tellBack();
  }
}
