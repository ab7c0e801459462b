import { WIDGET_CARDS, WidgetCard } from '../cards/widget-registry';

const AS_AT_HOME = [
  'BalanceComponent',
  'ServiceEquipmentComponent',
  'ServiceChannelBlockComponent',
  'ServiceLmaComponent',
  'ServicePassGigabytesComponent',
  'ServiceBenefitsPlanBlindajeComponent',
  'ServiceQuibComponent',
  'ServiceBenefitsPrepagoComponent',
  'ServiceAnotherMobileComponent',
  'ServiceRodivedComponent',
  'PayAmountJoinComponent',
  'PayAmountPackageComponent',
  'CaeqComponent',
  'PayAmountReceiptComponent',
  'PayAmountToUpComponent',
  'PlanComponent',
  'BannerComponent',
  'HunterHomeComponent',
  'AccesosDirectosComponent',
];

/**
 * Cards of the widgets that the page of a bundle's part can have. Shortcuts are listed, but not shown there.
 */
export const DETAIL_CARDS: Readonly<Record<string, WidgetCard | undefined>> = {
  ...Object.fromEntries(AS_AT_HOME.map((name) => [name, WIDGET_CARDS[name]])),
  ServiceMigraPlanComponent: WIDGET_CARDS['ServiceExchangePlanComponent'],
  PayAmountComponent: {
    selector: 'app-pay-amount',
    load: () =>
      import('../cards/bill-payment-amount/bill-payment-amount.component').then(
        (m) => m.BillPaymentAmountComponent,
      ),
  },
  PromotionalFeaturesComponent: {
    selector: 'app-promotional-features',
    load: () =>
      import('../cards/promotional-features.component').then((m) => m.PromotionalFeaturesComponent),
  },
};
