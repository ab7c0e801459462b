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

/** Page on which the plan of a home or of a bundle changes. */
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
  /** Route parameter: where the customer came from. The query's `filter` is what the home should get. */
  readonly access = input('tienda');
  readonly filter = input<string>();
  /** True on the bundle's own route: bundles come here from the home too, and go back to the store. */
  readonly isOfBundle = input(false);
  protected readonly isOfStore = computed(() => this.isOfBundle() && this.access() !== 'home');

  private readonly nav = inject(NavController);
  private readonly stopperService = inject(StopperService);
  private readonly productService = inject(ProductService);
  /** Way back of whoever has seen the one plan for homes whose pre-sale fails, and wants the others. */
  private readonly state = inject(Router).currentNavigation()?.extras.state as
    StoreErrorState | undefined;
  protected readonly backRoute = computed(() =>
    this.access() === 'home' ? `/${MainRoutes.home}` : `/${MainRoutes.store}`,
  );

  /** True unless the operator has closed the change of a home's plan. */
  protected readonly isOpen = signal(false);

  constructor() {
    const maintenance = inject(MaintenanceCheckService);
    whileInView(() => {
      const product = this.productService.selectedProduct.current;
      if (this.isOpen() || !product || isBundleProduct(product)) return void this.isOpen.set(true);
      return maintenance
        .isClosed(product.productID, 13, 'Cambiar mi plan')
        .subscribe((isClosed) => this.isOpen.set(!isClosed));
    });
  }

  /** Opens the way on in place of this page: back would load and fail again. */
  protected leave(failed: 'preSale' | 'offers'): void {
    if (isBundleProduct(this.productService.selectedProduct.current))
      return void this.stopperService.openHomeStopper(
        'error',
        'upselling',
        this.productService.selectedProduct.current,
      );
    const { state } = this;
    const page =
      failed === 'preSale' && !state?.back ? ['oferta-contingente'] : ['store-error', 'upselling'];
    void this.nav.navigateForward([`/${MainRoutes.store}`, ...page], { replaceUrl: true, state });
  }
}
