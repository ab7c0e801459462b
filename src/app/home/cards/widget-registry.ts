import { Type } from '@angular/core';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';
import { isStreamingOffered } from '../../core/products/widget-cards';

export interface WidgetCard {
  /** Selector by which cards and other flows know that the home has this card. */
  selector: string;
  /** Puts the card in the grid of shortcuts, not on the page itself. */
  isShortcut?: true;
  /** Switch among the widget's elements, and the flag of "configComponent" that stores it. */
  flag?: { element: string; name: string };
  /** True when the elements of the widget are links that the card chooses from. */
  hasLinks?: true;
  /** False for a product that does not get the card although the back end names its widget. */
  suits?: (product: SelectedProduct, isStreamingSold: boolean) => boolean;
  /** Loads the component. A row without this function creates no card. */
  load?: () => Promise<Type<unknown>>;
}

const { JX, POSTPAGO, POSTPAGO_JX, INTERNET_JX, DUO_INTERNET_FIJO_JX } = ProductTypes;
const WITH_BILL: readonly number[] = [POSTPAGO, POSTPAGO_JX];
const BUNDLED_INTERNET: readonly number[] = [INTERNET_JX, DUO_INTERNET_FIJO_JX];

/**
 * Cards of the widgets that a home can have. The back end says which of them a product has, and their order.
 */
export const WIDGET_CARDS: Readonly<Record<string, WidgetCard>> = {
  BalanceComponent: {
    selector: 'app-balances',
    load: () => import('./balances/balances.component').then((m) => m.BalancesComponent),
  },
  PayAmountComponent: {
    selector: 'app-shortcut-debs',
    load: () => import('./shortcut-debs.component').then((m) => m.ShortcutDebsComponent),
  },
  ServiceEquipmentComponent: {
    selector: 'app-service-equipment',
    isShortcut: true,
    flag: { element: 'DERIVAR_CHATBOT', name: 'chatbotEquipment' },
    load: () =>
      import('./shortcuts/service-equipment.component').then((m) => m.ServiceEquipmentComponent),
  },
  ServiceChannelBlockComponent: {
    selector: 'app-service-channel-block',
    isShortcut: true,
    flag: { element: 'DERIVAR_CHATBOT', name: 'chatbotChannelBlock' },
    load: () =>
      import('./shortcuts/service-channel-block.component').then(
        (m) => m.ServiceChannelBlockComponent,
      ),
  },
  ServiceExchangePlanComponent: {
    selector: 'app-service-change-plan',
    isShortcut: true,
    flag: { element: 'BANNER-HOME-MP', name: 'showBannerMejorarPlan' },
    load: () =>
      import('./shortcuts/service-change-plan.component').then((m) => m.ServiceChangePlanComponent),
  },
  ServiceLmaComponent: {
    selector: 'app-service-lma',
    suits: ({ phonesList }) => !!phonesList?.length,
    load: () => import('./service-lma.component').then((m) => m.ServiceLmaComponent),
  },
  ServicePassGigabytesComponent: {
    selector: 'app-service-pass-gigabytes',
    isShortcut: true,
    load: () =>
      import('./shortcuts/service-pass-gigabytes.component').then(
        (m) => m.ServicePassGigabytesComponent,
      ),
  },
  ServiceBenefitsPlanBlindajeComponent: {
    selector: 'app-service-benefits-plan-blindaje',
    isShortcut: true,
    load: () =>
      import('./shortcuts/service-benefits-plan-blindaje.component').then(
        (m) => m.ServiceBenefitsPlanBlindajeComponent,
      ),
  },
  ServiceQuibComponent: {
    selector: 'app-service-quib',
    load: () => import('./service-quib.component').then((m) => m.ServiceQuibComponent),
  },
  ServiceBenefitsPrepagoComponent: {
    selector: 'app-service-benefits-prepago',
    load: () =>
      import('./service-benefits-prepago.component').then((m) => m.ServiceBenefitsPrepagoComponent),
  },
  ServiceAnotherMobileComponent: {
    selector: 'app-service-another-mobile',
    load: () =>
      import('./service-another-mobile.component').then((m) => m.ServiceAnotherMobileComponent),
  },
  ServiceRodivedComponent: {
    selector: 'app-service-rodived',
    isShortcut: true,
    load: () =>
      import('./shortcuts/service-rodived.component').then((m) => m.ServiceRodivedComponent),
  },
  PayAmountJoinComponent: {
    selector: 'app-pay-amount-join',
    load: () => import('./pay-amount-join.component').then((m) => m.PayAmountJoinComponent),
  },
  CaeqComponent: {
    selector: 'app-service-caeq',
    isShortcut: true,
    flag: { element: 'BANNER-HOME', name: 'showBannerRenovarEquipo' },
    load: () => import('./shortcuts/service-caeq.component').then((m) => m.ServiceCaeqComponent),
  },
  PayAmountPackageComponent: {
    selector: 'app-service-pay-amount-package',
    isShortcut: true,
    flag: { element: 'BANNER-HOME-COP', name: 'showBannerBuyPackage' },
    load: () =>
      import('./shortcuts/service-pay-amount-package.component').then(
        (m) => m.ServicePayAmountPackageComponent,
      ),
  },
  PayAmountReceiptComponent: {
    selector: 'app-pay-amount-receipt',
    load: () => import('./pay-amount-receipt.component').then((m) => m.PayAmountReceiptComponent),
  },
  PayAmountToUpComponent: {
    selector: 'app-pay-amount-to-up',
    flag: { element: 'BANNER-HOME-RP', name: 'showBannerReloadRodived' },
    suits: ({ productID }) => !WITH_BILL.includes(productID),
    load: () => import('./top-up/pay-amount-to-up.component').then((m) => m.PayAmountToUpComponent),
  },
  PlanComponent: {
    selector: 'app-plan',
    load: () => import('./plan/plan.component').then((m) => m.PlanComponent),
  },
  AffiliateComponent: {
    selector: 'app-service-join-rodived',
    load: () =>
      import('./service-join-rodived.component').then((m) => m.ServiceJoinRodivedComponent),
  },
  BannerComponent: {
    selector: 'app-banner',
    load: () => import('./banner/banner.component').then((m) => m.BannerComponent),
  },
  ServiceComponent: {
    selector: 'app-service',
    isShortcut: true,
    load: () => import('./shortcuts/service.component').then((m) => m.ServiceComponent),
  },
  ServiceAmazonComponent: {
    selector: 'app-service-amazon',
    load: () => import('./service-amazon.component').then((m) => m.ServiceAmazonComponent),
  },
  ServiceAutogestionAveriasComponent: {
    selector: 'app-service-autogestion-averias',
    isShortcut: true,
    load: () =>
      import('./shortcuts/service-autogestion-averias.component').then(
        (m) => m.ServiceAutogestionAveriasComponent,
      ),
  },
  HunterHomeComponent: {
    selector: 'app-hunter-home',
    load: () => import('./offers/hunter-home.component').then((m) => m.HunterHomeComponent),
  },
  DisneyPlusComponent: {
    selector: 'app-disney-banner',
    suits: ({ hasBO }) => hasBO,
    load: () => import('./disney-banner.component').then((m) => m.DisneyBannerComponent),
  },
  ServiceStreamingComponent: {
    selector: 'app-service-streaming',
    isShortcut: true,
    suits: (product, isStreamingSold) =>
      isStreamingOffered(product, isStreamingSold) &&
      (product.productID !== JX ||
        BUNDLED_INTERNET.includes(product.productInfo?.[0]?.productID ?? 0)),
    load: () =>
      import('./shortcuts/service-streaming.component').then((m) => m.ServiceStreamingComponent),
  },
  GestionHogarComponent: {
    selector: 'app-gestion-hogar',
    flag: { element: 'BANNER-HOME-GH', name: 'showBannerNewGestionHogar' },
    load: () => import('./gestion-hogar.component').then((m) => m.GestionHogarComponent),
  },
  AccesosDirectosComponent: {
    selector: 'app-accesos-directos',
    load: () => import('./accesos-directos.component').then((m) => m.AccesosDirectosComponent),
  },
  RedirectOsiptelComponent: {
    selector: 'app-redirect-osiptel',
    flag: { element: 'SHOW-NEW-REDIRECT', name: 'showBannerOsiptel' },
    load: () => import('./redirect-osiptel.component').then((m) => m.RedirectOsiptelComponent),
  },
  ServiceAcquireDuoHomeComponent: {
    selector: 'app-service-acquire-duo-home',
    isShortcut: true,
    hasLinks: true,
    load: () =>
      import('./shortcuts/service-acquire-duo-home.component').then(
        (m) => m.ServiceAcquireDuoHomeComponent,
      ),
  },
  ServiceAcquireInternetComponent: {
    selector: 'app-service-acquire-internet',
    isShortcut: true,
    hasLinks: true,
    load: () =>
      import('./shortcuts/service-acquire-internet.component').then(
        (m) => m.ServiceAcquireInternetComponent,
      ),
  },
  ConsumptionMobileLinesJxComponent: {
    selector: 'app-consumption-mobile-lines-jx',
    suits: ({ phonesList }) => !!phonesList?.length,
    load: () =>
      import('./balances/consumption-mobile-lines-jx.component').then(
        (m) => m.ConsumptionMobileLinesJxComponent,
      ),
  },
};
