import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { spaceLines } from '../../core/products/product-labels';
import { isBundleProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { planDetail } from './plan-detail';
import { getProductTypeLabels } from './product-type-labels';

/** Shows the name, the price and the contents of the selected plan. */
@Component({
  selector: 'app-held-plan',
  imports: [HeaderComponent, IonContent, SolesPipe],
  template: `
    <app-header title="Detalle de tu plan" [backTo]="home" />
    <ion-content>
      @if (product && detail; as detail) {
        <main class="mz-page" tabindex="0">
          <section class="mz-card">
            @if (labels?.title) {
              <h1 class="mz-display" [innerHTML]="labels.title"></h1>
            }
            <p>{{ labels?.desc }}: {{ number }}</p>
            @if (product.totalPriceWithTax) {
              <p>
                <span class="mz-amount" data-size="large">
                  {{ product.totalPriceWithTax | soles }}
                </span>
                /mes
              </p>
            }
          </section>
          @for (list of [detail.home, ...detail.lines]; track $index) {
            @if (list.length) {
              @if (!$first && isBundle) {
                <h2>Postpago</h2>
              }
              <ul class="mz-card mz-list">
                @for (row of list; track row.title) {
                  <li class="mz-row">
                    <img class="mz-icon" [src]="row.icon" alt="" />
                    <span>
                      <b>{{ row.title }}</b>
                      <small [innerHTML]="row.subTitle"></small>
                    </span>
                    @if (row.more) {
                      <img class="more" [src]="row.more" alt="" />
                    }
                    @if (row.isFibre) {
                      <span class="mz-badge">Fibra Óptica</span>
                    }
                  </li>
                }
              </ul>
            }
          }
        </main>
      }
    </ion-content>
  `,
  styles: `
    section {
      display: grid;
      gap: var(--mz-2);
    }

    h2 {
      margin-top: var(--mz-4);
      font: var(--mz-title);
    }

    .more {
      height: 24px;
    }

    small:empty {
      display: none;
    }
  `,
  host: { class: 'ion-page' },
})
export class HeldPlanPage {
  protected readonly product = inject(ProductService).selectedProduct.current;
  protected readonly number = spaceLines(this.product?.identifier ?? '');
  protected readonly detail = this.product && planDetail(this.product);
  protected readonly isBundle = isBundleProduct(this.product);
  /** Labels of the plan; those of a bundle depend on its home services. */
  protected readonly labels = getProductTypeLabels(
    (this.isBundle && this.product?.productInfo?.[0]?.productID) || (this.product?.productID ?? 0),
  );
  protected readonly home = `/${MainRoutes.home}`;

  constructor() {
    const leave = goHome();
    whileInView(() => {
      if (!this.product) void leave();
    });
    void inject(AnalyticsService).report({ firebaseBasic: 'view_detalle_mi_plan' });
  }
}
