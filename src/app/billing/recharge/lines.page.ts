import { Component, inject } from '@angular/core';
import { QprChangeProductService } from '../../core/companion/qpr-change-product.service';
import { ContractedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { hasLine } from '../../core/products/purchase-line';
import { SelectedProductSubTitlePipe } from '../../shared/pipes/selected-product-sub-title.pipe';
import { SelectedProductTitlePipe } from '../../shared/pipes/selected-product-title.pipe';
import { productIcon } from '../../shared/select/product-icon';
import { RechargeComponent } from './recharge.component';

/** Asks which line to top up, when the selected product has no mobile line: a home, for example. */
@Component({
  selector: 'app-recharge-lines',
  imports: [RechargeComponent, SelectedProductSubTitlePipe, SelectedProductTitlePipe],
  template: `
    <app-recharge>
      @if (lines.length) {
        <div class="mz-section"><h2>¿Qué línea quieres recargar?</h2></div>
        <div class="mz-card mz-list">
          @for (line of lines; track line.identifier) {
            <button class="mz-row" (click)="topUp(line)">
              <img [src]="icon(line.productID)" width="32" height="32" alt="" />
              <span>
                <b>{{ line | selectedProductTitle }}</b>
                <small>{{ line | selectedProductSubTitle }}</small>
              </span>
              <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
            </button>
          }
        </div>
      } @else {
        <section class="mz-empty">
          <img src="assets/img/empty_sad_phone.svg" alt="" />
          <h2 class="mz-display">Aún no tienes líneas móviles</h2>
          <p class="mz-lead">Cuando tengas una, podrás recargarla aquí.</p>
        </section>
      }
    </app-recharge>
  `,
  host: { class: 'ion-page' },
})
export class RechargeLinesPage {
  private readonly links = inject(QprChangeProductService);
  protected readonly icon = productIcon;
  protected readonly lines = (inject(ProductService).contractedProducts.current ?? []).filter(
    hasLine,
  );

  protected topUp(line: ContractedProduct): void {
    void this.links.analyzeChange('/intranet/deeplink/recarga', line);
  }
}
