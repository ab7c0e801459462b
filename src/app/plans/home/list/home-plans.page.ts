import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { MainRoutes } from '../../../core/constants/main-routes';
import { StoreRoutes } from '../../../core/constants/routes';
import { MaintenanceCheckService } from '../../../core/maintenance-check.service';
import { isBundleProduct } from '../../../core/products/product-types';
import { ProductService } from '../../../core/products/product.service';
import { map } from 'rxjs';
import { HeaderComponent } from '../../../shared/header/header.component';
import { StopperService } from '../../stoppers/stopper.service';
import { HomePlansComponent } from './home-plans.component';

const MAINTENANCE_WIDGET = 13;

/** Changes the plan of a home or of a bundle. */
@Component({
  selector: 'app-home-plans-page',
  imports: [HeaderComponent, HomePlansComponent, IonContent],
  template: `
    <app-header [type]="0" title="Cambiar mi plan" [backButton]="backRoute()" />
    <ion-content>
      <main class="mz-page">
        @if (isOpen()) {
          <app-home-plans [access]="access()" [filter]="filter()" (failed)="leave($event)" />
        }
      </main>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class HomePlansPage {
  /** Of the address. */
  readonly access = input('tienda');
  readonly filter = input<string>();

  private readonly nav = inject(NavController);
  private readonly stopperService = inject(StopperService);
  private readonly productService = inject(ProductService);
  /** The operator may have closed it; then its notice takes this page's place. */
  protected readonly isOpen = toSignal(
    inject(MaintenanceCheckService)
      .isClosed(
        this.productService.selectedProduct.current?.productID ?? 0,
        MAINTENANCE_WIDGET,
        'Cambiar mi plan',
      )
      .pipe(map((isClosed) => !isClosed)),
  );
  protected readonly backRoute = computed(() =>
    this.access() === 'home' ? `/${MainRoutes.home}` : `/${MainRoutes.store}`,
  );

  /** In its place: back would load and fail again. */
  protected leave(failed: 'preSale' | 'offers'): void {
    if (isBundleProduct(this.productService.selectedProduct.current))
      return void this.stopperService.openHomeStopper('error', 'upselling');
    const { hogar_contingente, storeError } = StoreRoutes;
    const page = failed === 'preSale' ? [hogar_contingente] : [storeError, 'upselling'];
    void this.nav.navigateForward([`/${MainRoutes.store}`, ...page], { replaceUrl: true });
  }
}
