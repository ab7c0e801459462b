import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { isBundleProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { PartialDetailReply } from '../../orders/sale-replies';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { RemainingHome } from './partial-offer';

/** Part of the bundle or the home that stays. */
type RemainingPlanType = 'plan-mobile' | RemainingHome;

const FOLDER = '/assets/img/nuevo-plan/';
/** Plans to show for products whose back office names none. */
export const FIXED_PLANS: Readonly<
  Record<RemainingPlanType, { readonly name: string; readonly picture: string }>
> = {
  'plan-mobile': { name: 'Ilimitado S/69.60', picture: 'plan postpago 69.svg' },
  'plan-hogar': { name: 'Dúo TV + Línea fija', picture: 'plan hogar duo.svg' },
  'plan-hogar-mono': { name: 'TV', picture: 'plan mono tv.svg' },
  'plan-hogar-fijo': { name: 'Línea fija', picture: 'plan mono fijo.svg' },
};

/** Shows the plan that a customer keeps after cancelling a part, or the plan that a mobile line moves to. */
@Component({
  selector: 'app-remaining-plan',
  imports: [SolesPipe],
  template: `
    @if (reply() === undefined) {
      <section class="mz-card mz-row">
        <img class="small" [src]="'/assets/icon/svg/cancelacion/' + fixed().picture" alt="" />
        <h2>{{ fixed().name }}</h2>
      </section>
    } @else if (reply()?.offer; as offer) {
      <section class="mz-card">
        <h2>{{ offer.productName }}</h2>
        @if (hasPrice() && offer.productPriceWithTax) {
          <p class="mz-amount" data-size="large">{{ offer.productPriceWithTax | soles }}</p>
          @if (renewalDay(); as day) {
            <p>
              Tu plan se renueva el <b>{{ day }} de cada mes</b>
            </p>
          }
        }
        @if (type() === 'plan-mobile') {
          @if (offer.moreDetails?.cantidadInternet; as gigabytes) {
            <p>
              <b>{{ gigabytes }}GB</b> Datos
            </p>
          }
          <p>Usa tus datos de alta velocidad para:</p>
          <div class="apps">
            @for (apps of ['usa_datos', 'apps_benefits', 'footer_whatsapp']; track apps) {
              <img [src]="folder + apps + '.svg'" alt="" />
            }
          </div>
        } @else {
          <ul>
            @if (type() !== 'plan-hogar-fijo') {
              <li>
                <img class="mz-icon" src="assets/icon/svg/shop/tv-gray-shop-2.svg" alt="" />TV
              </li>
            }
            @if (type() !== 'plan-hogar-mono') {
              <li>
                <img class="mz-icon" src="assets/icon/svg/shop/phone-gray-shop-2.svg" alt="" />Fijo
              </li>
            }
          </ul>
        }
      </section>
    }
  `,
  styles: `
    .mz-card:not(.mz-row) {
      display: grid;
      gap: var(--mz-2);
    }

    .small {
      width: 72px;
      aspect-ratio: 6 / 5;
    }

    h2 {
      font: var(--mz-title);
    }

    p {
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }

    p b,
    .mz-amount {
      color: var(--mz-text);
    }

    .apps {
      display: flex;
      gap: var(--mz-4);
    }

    .apps img {
      height: 32px;
    }

    ul {
      display: flex;
      gap: var(--mz-5);
    }

    li {
      display: flex;
      align-items: center;
      gap: var(--mz-2);
      font: var(--mz-strong);
    }
  `,
})
export class RemainingPlanComponent {
  readonly type = input.required<RemainingPlanType>();
  /** Answer of the catalogue; null while it loads. Left out when the back office names no plan. */
  readonly reply = input<PartialDetailReply | null>();

  private readonly product = toSignal(inject(ProductService).selectedProduct.current$);

  protected readonly folder = FOLDER;
  protected readonly fixed = computed(() => FIXED_PLANS[this.type()]);
  /** False for a home that keeps television alone: its card has no price. */
  protected readonly hasPrice = computed(
    () => this.type() !== 'plan-hogar-mono' || isBundleProduct(this.product()),
  );
  protected readonly renewalDay = computed(() => this.product()?.values?.cycleBilling);
}
