import { WIDGET_CARDS, WidgetCard } from '../cards/widget-registry';

const {
  BalanceComponent,
  ServiceEquipmentComponent,
  ServiceChannelBlockComponent,
  ServiceLmaComponent,
  ServicePassGigabytesComponent,
  ServiceBenefitsPlanBlindajeComponent,
  ServiceQuibComponent,
  ServiceBenefitsPrepagoComponent,
  ServiceAnotherMobileComponent,
  ServiceRodivedComponent,
  PayAmountJoinComponent,
  PayAmountPackageComponent,
  CaeqComponent,
  PayAmountReceiptComponent,
  PayAmountToUpComponent,
  PlanComponent,
  BannerComponent,
  HunterHomeComponent,
  AccesosDirectosComponent,
} = WIDGET_CARDS;

/** The widgets that the page of a bundle's part can have. Shortcuts are only listed there. */
export const DETAIL_CARDS: Readonly<Record<string, WidgetCard | undefined>> = {
  BalanceComponent,
  PayAmountComponent: {
    selector: 'app-pay-amount',
    load: () =>
      import('../cards/bill-payment-amount/bill-payment-amount.component').then(
        (m) => m.BillPaymentAmountComponent,
      ),
  },
  ServiceEquipmentComponent,
  ServiceChannelBlockComponent,
  ServiceMigraPlanComponent: WIDGET_CARDS['ServiceExchangePlanComponent'],
  ServiceLmaComponent,
  ServicePassGigabytesComponent,
  ServiceBenefitsPlanBlindajeComponent,
  ServiceQuibComponent,
  ServiceBenefitsPrepagoComponent,
  ServiceAnotherMobileComponent,
  ServiceRodivedComponent,
  PayAmountJoinComponent,
  PayAmountPackageComponent,
  CaeqComponent,
  PayAmountReceiptComponent,
  PayAmountToUpComponent,
  PlanComponent,
  BannerComponent,
  HunterHomeComponent,
  PromotionalFeaturesComponent: {
    selector: 'app-promotional-features',
    load: () =>
      import('../cards/promotional-features.component').then((m) => m.PromotionalFeaturesComponent),
  },
  AccesosDirectosComponent,
};
