import { Component, computed, inject, OnInit, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { isBundleProduct, OriginSystems, ProductTypes } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { Commands, formOf, MENU } from '../addresses';
import { RequestAnalyticsService } from '../request-analytics.service';
import { CancellationChoice, cancellationOptions } from './cancellation-options';

const LABELS = { internet: 'Solo mi servicio internet', hogar: 'Todo mi servicio hogar' };

/** Asks whether to cancel only internet, or the whole service. */
@Component({
  selector: 'app-assistance-request-select-type-cancellation',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <app-header title="Baja de mi servicio" [backTo]="menu" quiet />
    <ion-content>
      <main class="mz-page">
        @if (isBundle()) {
          <div class="mz-section"><h2>Ten en cuenta lo siguiente:</h2></div>
          <ul class="mz-card">
            <li>La baja se realizará a los componentes móvil y hogar de tu Zelkoran Total</li>
            <li>
              Las lineas móviles adicionales con beneficio que hayas otorgado a tus propias lineas o
              las de terceros perderán su descuento Zelkoran Total.
            </li>
            <li>
              Tu próximo recibo incluirá el cobro de los días que mantuviste tu servicio Zelkoran
              Total.
            </li>
          </ul>
        }
        <div class="mz-section"><h2 id="what">¿Qué tipo de baja deseas hacer?</h2></div>
        <div class="mz-card mz-list" role="radiogroup" aria-labelledby="what">
          @for (option of options(); track option.choice) {
            <label class="mz-row">
              <span>
                <b>{{ option.title }}</b>
                @if (option.detail) {
                  <small>{{ option.detail }}</small>
                }
              </span>
              <input
                type="radio"
                class="mz-mark"
                style="flex: none"
                name="cancellation"
                [checked]="option.choice === choice()"
                (change)="choose(option.choice)"
              />
            </label>
          }
        </div>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="!choice()" (click)="goOn()">Continuar</ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    ul {
      display: grid;
      gap: var(--mz-2);
      padding-inline-start: calc(var(--mz-4) + 1em);
      list-style: disc;
    }

    .mz-row > span {
      flex: 1;
    }
  `,
  host: { class: 'ion-page' },
})
export class CancellationTypePage implements OnInit {
  private readonly router = inject(Router);
  private readonly analytics = inject(RequestAnalyticsService);
  private readonly product = toSignal(inject(ProductService).selectedProduct.current$);

  protected readonly menu = MENU;
  protected readonly choice = signal<CancellationChoice | null>(null);
  protected readonly isBundle = computed(() => isBundleProduct(this.product()));
  private readonly isWholeBundle = computed(
    () => this.isBundle() && this.product()?.originSystem === OriginSystems.QOST,
  );
  protected readonly options = computed(() => {
    const product = this.product();
    return product ? cancellationOptions(product) : [];
  });

  ngOnInit(): void {
    this.analytics.pushWithOrigin('pageview', 'view', 'Baja - Paso 1');
    this.analytics.log('view_paso1_bajas');
  }

  protected choose(choice: CancellationChoice): void {
    this.choice.set(choice);
    const dimension11 = LABELS[choice];
    this.analytics.pushWithOrigin('Baja', 'click', dimension11, { dimension11 });
    this.analytics.log(
      choice === 'hogar' ? 'bajas_click_servicio_total' : 'bajas_click_solo_internet',
    );
  }

  protected goOn(): void {
    const choice = this.choice()!;
    this.analytics.log('bajas_click_continuar_p1', {
      tipo_baja: choice === 'hogar' ? 'todo mi servicio' : 'solo internet',
    });
    this.analytics.pushWithOrigin('Baja', 'click', 'Paso 1 -Continuar', {
      dimension11: LABELS[choice],
    });
    // a trio's next page leads back to the menu, not here
    const replaceUrl = this.product()?.productID === ProductTypes.TRIO && choice === 'internet';
    void this.router.navigate([...this.target(choice)], { replaceUrl });
  }

  /** Next page: the plan that remains, if there is one, otherwise the form. */
  private target(choice: CancellationChoice): Commands {
    if (choice === 'internet')
      return ['/extranet/assistance-request-detail-plan-hogar-change', 'partial'];
    const hasLines = this.isBundle() && !!this.product()?.phonesList?.length;
    return hasLines && !this.isWholeBundle()
      ? ['/extranet/assistance-request-detail-plan-mobile-change', 'all']
      : formOf('cancellation', 'all');
  }
}
