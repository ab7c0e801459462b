import { Component, computed, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { MainRoutes } from '../../../core/constants/main-routes';
import { whileInView } from '../../../core/in-view';
import { MaintenanceCheckService } from '../../../core/maintenance-check.service';
import { StoreErrorState } from '../../../core/page-state.service';
import { isBundleProduct } from '../../../core/products/product-types';
import { ProductService } from '../../../core/products/product.service';
import { HeaderComponent } from '../../../shared/header/header.component';
import { StopperService } from '../../stoppers/stopper.service';
import { HomePlansComponent } from './home-plans.component';

/** Lets the customer change the plan of a home or a bundle. */
@Component({
  selector: 'app-home-plans-page',
  imports: [HeaderComponent, HomePlansComponent, IonContent],
  template: `
    <app-header
      [title]="isOfStore() ? 'Tienda' : 'Cambiar mi plan'"
      [image]="isOfStore() ? 'assets/icon/tienda_icon_2.svg' : ''"
      [backTo]="isOfBundle() ? backRoute() : undefined"
      [below]="backRoute()"
    />
    <ion-content>
      <main class="mz-page">
        @if (isOpen()) {
          <app-home-plans [filter]="filter()" (failed)="leave($event)" />
        }
      </main>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class HomePlansPage {
  /** Route parameter: "home" when the customer came from there. `filter` comes from the query. */
  readonly access = input('tienda');
  readonly filter = input<string>();
  /** True on the route for bundles, where back leads to the store or the home. */
  readonly isOfBundle = input(false);
  protected readonly isOfStore = computed(() => this.isOfBundle() && this.access() !== 'home');

  private readonly nav = inject(NavController);
  private readonly stopperService = inject(StopperService);
  private readonly productService = inject(ProductService);
  /** Set when the customer comes from `ContingentPage` to see all plans: an error page leads back there. */
  private readonly state = inject(Router).currentNavigation()?.extras.state as
    StoreErrorState | undefined;
  protected readonly backRoute = computed(() =>
    this.access() === 'home' ? `/${MainRoutes.home}` : `/${MainRoutes.store}`,
  );

  /** True once it is known that the operator has not closed the plan change. */
  protected readonly isOpen = signal(false);

  constructor() {
    const maintenance = inject(MaintenanceCheckService);
    whileInView(() => {
      const product = this.productService.selectedProduct.current;
      if (this.isOpen() || !product || isBundleProduct(product)) return void this.isOpen.set(true);
      return maintenance
        .tellIfClosed(product.productID, 13, 'Cambiar mi plan')
        .subscribe((isClosed) => this.isOpen.set(!isClosed));
    });
  }

  /** Opens the next page in place of this one, which would fail again on the way back. */
  protected leave(failed: 'preSale' | 'offers'): void {
    if (isBundleProduct(this.productService.selectedProduct.current))
      return void this.stopperService.openHomeStopper('error', 'upselling');
    const { state } = this;
    const page =
      failed === 'preSale' && !state?.back ? ['oferta-contingente'] : ['store-error', 'upselling'];
    void this.nav.navigateForward([`/${MainRoutes.store}`, ...page], { replaceUrl: true, state });
  }
}
