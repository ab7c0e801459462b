import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { CatalogueOffer } from '../../../orders/catalogue/catalogue-offer';
import { SolesPipe } from '../../../shared/pipes/soles.pipe';
import { PlanDictionary } from '../../parts/plan-dictionary';
import { giftOf, inMbps, planPrice } from '../offer-texts';
import { PlanFeatureComponent } from './plan-feature.component';

const SHOP = 'assets/icon/svg/shop/';

/** Card of a home plan with its price and contents. A tap on the card chooses the plan. */
@Component({
  selector: 'app-home-plan-card',
  imports: [NgTemplateOutlet, PlanFeatureComponent, SolesPipe],
  template: `
    @let plan = offer();
    @let entry = name();
    <ng-template #face>
      @if (gift(); as gift) {
        <span class="mz-badge" data-tone="gift">
          ¡{{ gift.amount }} de regalo x {{ gift.time }}!
        </span>
      }
      <span class="head">
        @if (entry) {
          <img
            class="mz-icon"
            data-size="tile"
            [src]="isOwn() ? entry.icon : entry.iconGrey"
            alt=""
          />
        }
        <b>{{ (isChoice() && entry?.name) || plan.productName }}</b>
        @if (isChoice()) {
          <i class="mz-mark"></i>
        }
      </span>
      @if (price().discount) {
        <span class="mz-badge">Dcto. {{ price().discount | soles }}</span>
      }
      @if (price().regular) {
        <span>
          @if (price().discount && !isBundle()) {
            Solo paga:
          }
          <span class="mz-amount" data-size="large">{{ price().now | soles }}</span>
          {{ price().time || 'al mes' }}
          @if (price().discount) {
            <small>
              Precio regular: <s>{{ price().regular | soles }}</s>
            </small>
          }
        </span>
      }
      @if (plan.offerMoreDetail?.internetTechnology === 'FTTH') {
        <span class="fibre">
          <img
            class="mz-icon"
            [src]="shop + (isOwn() ? 'fibra-blue-shop.svg' : 'fibra-gray-shop.svg')"
            alt=""
          />
          Fibra Óptica
        </span>
      }
    </ng-template>
    @if (isChoice()) {
      <button
        class="choice"
        [attr.aria-pressed]="isChosen()"
        [attr.aria-label]="(entry ? entry.name + ', ' : '') + plan.productName"
        (click)="chosen.emit()"
      >
        <ng-container [ngTemplateOutlet]="face" />
      </button>
    } @else {
      <div class="choice"><ng-container [ngTemplateOutlet]="face" /></div>
    }
    @if (isOpen()) {
      <div class="features">
        @for (feature of features(); track feature.title) {
          <app-plan-feature
            [title]="feature.title"
            [iconSrc]="shop + feature.icon"
            [values]="feature.values"
            [origin]="plan.origin"
          />
          @if (feature.title === 'Internet' && slower()) {
            <p class="slower">
              <img class="mz-icon" src="assets/icon/svg/red_arrow.svg" alt="" />
              {{ slower() }} Mbps menos de tu plan
            </p>
          }
        }
      </div>
    }
    @if (isChosen() && plan.moreDetails?.needsScheduling && isOwn()) {
      <p class="mz-notice">
        <img class="mz-icon" [src]="shop + 'offer-need-installation.svg'" alt="" />
        Un técnico te estará visitando en un máximo de 5 días hábiles.
      </p>
    }
    @if (!isOwn()) {
      <p class="mz-notice" data-tone="soon">
        <img class="mz-icon" [src]="shop + 'offer-need-installation.svg'" alt="" />
        No aplicas para cambiarte a este plan, por favor selecciona otro.
      </p>
    }
    <div class="foot">
      @if (canCompare()) {
        <button class="mz-link" (click)="compared.emit()">Comparar con mi plan</button>
      }
      <button class="mz-link" [attr.aria-expanded]="isOpen()" (click)="toggle()">
        {{ isOpen() ? 'Ver menos' : 'Ver detalles' }}
      </button>
    </div>
  `,
  styleUrls: ['./plan-lines.scss', './plan-card.component.scss'],
  host: { class: 'mz-card', role: 'article', '[class.chosen]': 'isChosen()' },
})
export class HomePlanCardComponent {
  readonly offer = input.required<CatalogueOffer>();
  /** False on a later page, where the card only shows the chosen plan: folded, and under the plan's own name. */
  readonly isChoice = input(true);
  readonly isChosen = input(false);
  readonly isBundle = input(false);
  /** Mbps that the customer would lose. */
  readonly slower = input(0);
  readonly canCompare = input(true);
  readonly chosen = output();
  readonly compared = output();
  /** Emits true when the details open, and false when they close. */
  readonly toggled = output<boolean>();

  protected readonly shop = SHOP;
  protected readonly isOpen = linkedSignal(() => this.isChoice());
  /** False for an offer of the app's database that shows only for information. */
  protected readonly isOwn = computed(() => this.offer().origin !== 'db');
  /** Name and pictures; undefined when no kind of plan has this set of services. */
  protected readonly name = computed(() => PlanDictionary[this.offer().keyOfferMap ?? '']);
  protected readonly gift = computed(() => giftOf(this.offer()));
  protected readonly price = computed(() => planPrice(this.offer()));

  protected readonly features = computed(() => {
    const { components, offerMoreDetail: details = {} } = this.offer();
    const { offerFixedInternet, internetDownloadSpeed: down, internetUploadSpeed: up } = details;
    const decoders = Number(details.decoEquipmentQuantity?.[0]?.value);
    const row = (isShown: unknown, title: string, icon: string, ...values: string[]) =>
      isShown ? [{ title, icon, values }] : [];
    return [
      ...row(
        components.includes('broadband'),
        'Internet',
        'internet-blue-shop.svg',
        ...[offerFixedInternet, down, up].map(inMbps),
      ),
      ...row(details.offerMobileData, 'Móvil', 'cel-blue-shop.svg', 'GB Ilimitados'),
      ...row(
        details.offerCableChannels,
        'TV',
        'tv-blue-shop.svg',
        ...(details.offerCableChannels ?? '').split('+'),
      ),
      ...row(details.offerFixedLine, 'Línea Fija', 'phone-blue-shop.svg', 'Llamadas Ilimitadas'),
      ...row(decoders, 'Decos HD', 'feature-decohd.svg', `${decoders} Decos HD`),
    ];
  });

  protected toggle(): void {
    this.isOpen.update((isOpen) => !isOpen);
    this.toggled.emit(this.isOpen());
  }
}
