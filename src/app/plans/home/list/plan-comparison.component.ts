import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ModalController } from '@ionic/angular/modal-controller';
import { SelectedProduct } from '../../../core/products/product-records';
import { OrderDebtValidation } from '../../../core/restrictions/restrictions';
import { CatalogueOffer } from '../../../orders/catalogue/catalogue-offer';
import { HeaderComponent } from '../../../shared/header/header.component';
import { SolesPipe } from '../../../shared/pipes/soles.pipe';
import { giftOf, inMbps, planPrice } from '../offer-texts';
import { currentPlan, missingSpeed, PlanValues } from './current-plan';
import { PlanFeatureComponent } from './plan-feature.component';
import { PlanOrderNoticeComponent } from './plan-order-notice.component';

const SHOP = 'assets/icon/svg/shop/';
const BUNDLE = 'Zelkoran Total';

/** Shows the customer's plan beside an offer. It closes with true when the customer wants the offer. */
@Component({
  selector: 'app-plan-comparison',
  imports: [
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    PlanFeatureComponent,
    PlanOrderNoticeComponent,
    SolesPipe,
  ],
  templateUrl: './plan-comparison.component.html',
  styleUrls: ['./plan-lines.scss', './plan-comparison.component.scss'],
  host: { class: 'ion-page' },
})
export class PlanComparisonComponent {
  readonly product = input.required<SelectedProduct>();
  readonly offer = input.required<CatalogueOffer>();
  readonly verdict = input.required<OrderDebtValidation>();
  /** True when the offer can be ordered. */
  readonly canOrder = input(false);

  private readonly modals = inject(ModalController);

  protected readonly shop = SHOP;
  protected readonly now = computed(() => currentPlan(this.product()));
  protected readonly next = computed(() => newPlan(this.offer()));
  /** Gift to show. The store's offers, which have an `origin`, show theirs here only when they include television. */
  protected readonly gift = computed(() => {
    const offer = this.offer();
    return this.next().tv || !offer.origin ? giftOf(offer) : null;
  });
  protected readonly price = computed(() => planPrice(this.offer()));
  protected readonly slower = computed(() => {
    const { broadBand, productPrice } = this.next();
    const isCheaper = this.now().productPrice > productPrice;
    return broadBand.include && isCheaper ? missingSpeed(this.now(), broadBand.downLoadSpeed) : 0;
  });

  protected readonly rows = computed(() => {
    const [now, next] = [this.now(), this.next()];
    const speeds = ({ broadBand: { downLoadSpeed, upLoadSpeed } }: PlanValues) =>
      [downLoadSpeed, downLoadSpeed, upLoadSpeed].map(inMbps);
    const icon = (isBlue: boolean, blue: string, grey: string) => SHOP + (isBlue ? blue : grey);
    const row = (
      title: string,
      [blue, grey]: readonly [string, string],
      has: (plan: PlanValues) => boolean,
      values: (plan: PlanValues) => string[] = () => [],
    ) => ({
      title,
      now: { icon: SHOP + grey, include: has(now), values: values(now) },
      next: { icon: icon(has(next), blue, grey), include: has(next), values: values(next) },
    });
    return [
      row(
        'Internet',
        ['internet-blue-shop.svg', 'internet-gray-shop.svg'],
        ({ broadBand }) => broadBand.include,
        speeds,
      ),
      ...(now.mobile || next.mobile
        ? [
            row(
              'Móvil',
              ['cel-blue-shop.svg', 'mobile-gray-shop.svg'],
              ({ mobile }) => mobile,
              () => ['GB Ilimitados'],
            ),
          ]
        : []),
      row('TV', ['tv-blue-shop.svg', 'tv-gray-shop.svg'], ({ tv }) => tv),
      row('Fija', ['phone-blue-shop.svg', 'phone-gray-shop-2.svg'], ({ landLine }) => landLine),
    ];
  });

  protected close(wantsIt = false): void {
    void this.modals.dismiss(wantsIt);
  }
}

function newPlan(offer: CatalogueOffer): PlanValues {
  const { components, offerMoreDetail: details, productName = '' } = offer;
  const has = (kind: string) => components.includes(kind);
  const names: Readonly<Record<number, string>> = { 2: 'Dúo Zelkoran', 3: 'Vazu Zelkoran' };
  const isBundle = productName.includes(BUNDLE);
  return {
    namePlan: isBundle ? BUNDLE : (names[components.length] ?? 'Mono Zelkoran'),
    productPrice: planPrice(offer).regular,
    mobile: isBundle,
    landLine: has('landline'),
    tv: has('cableTv'),
    broadBand: {
      include: has('broadband'),
      isFiber: has('broadband') && details?.internetTechnology === 'FTTH',
      downLoadSpeed: details?.internetDownloadSpeed,
      upLoadSpeed: details?.internetUploadSpeed,
    },
  };
}
