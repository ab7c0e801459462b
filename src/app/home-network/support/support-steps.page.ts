import { Component, inject, input, numberAttribute } from '@angular/core';
import { MainRoutes } from '../../core/constants/main-routes';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { HOME_NETWORK } from '../hand-off';
import { scopeOf } from '../service-scope';
import { SpeedTestComponent } from './speed-test.component';
import { TipsMenuComponent } from './tips-menu.component';

const TITLES: Readonly<Record<number, string>> = {
  1: 'Velocidad de Internet',
  2: 'Tips educativos',
};

/** Shows what the support offers for the internet at home, by its number. */
@Component({
  selector: 'app-support-pasos',
  imports: [HeaderComponent, SpeedTestComponent, TipsMenuComponent],
  template: `
    <app-header [title]="titles[id()] ?? 'Cambio clave wifi'" [below]="below" />
    @switch (id()) {
      @case (1) {
        <app-support-test />
      }
      @case (2) {
        <app-support-menu-tips />
      }
    }
  `,
  host: { class: 'ion-page', '[class.mz-plain]': 'id() === 1' },
})
export class SupportStepsPage {
  readonly id = input.required({ transform: numberAttribute });

  protected readonly titles = TITLES;
  private readonly product = inject(ProductService).selectedProduct.current;
  /** Page to which back leads after a link. The link to the tips opens for any product, and a line has no modem. */
  protected readonly below = this.product && scopeOf(this.product) ? HOME_NETWORK : MainRoutes.home;
}
