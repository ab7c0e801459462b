import { Type } from '@angular/core';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';
import { isStreamingOffered } from '../../core/products/widget-cards';

export interface WidgetCard {
  /** By which cards and other flows know that the home has this one. */
  selector: string;
  /** Shows in the grid of shortcuts, not on the page itself. */
  isShortcut?: true;
  /** The widget's element that switches something on, and the flag of "configComponent" that says so. */
  flag?: { element: string; name: string };
  /** The elements of the widget are links that the card chooses from. */
  hasLinks?: true;
  /** Says no where the back end names the widget for a product that does not get the card. */
  suits?: (product: SelectedProduct, isStreamingSold: boolean) => boolean;
  /** The component, loaded when a home needs it first. A row without one creates no card. */
  load?: () => Promise<Type<unknown>>;
}

const { JX, POSTPAGO, POSTPAGO_JX, INTERNET_JX, DUO_INTERNET_FIJO_JX } = ProductTypes;
const WITH_BILL: readonly number[] = [POSTPAGO, POSTPAGO_JX];
const BUNDLED_INTERNET: readonly number[] = [INTERNET_JX, DUO_INTERNET_FIJO_JX];

/** The widgets that a home can have. The back end says which of them a product has, and their order. */
export const WIDGET_CARDS: Readonly<Record<string, WidgetCard>> = {
  BalanceComponent: {
    selector: 'app-balances',
    load: () => import('../balances/balances.component').then((m) => m.BalancesComponent),
  },
  PayAmountComponent: { selector: 'app-shortcut-debs' },
  ServiceEquipmentComponent: {
    selector: 'app-service-equipment',
    isShortcut: true,
    flag: { element: 'DERIVAR_CHATBOT', name: 'chatbotEquipment' },
  },
  ServiceChannelBlockComponent: {
    selector: 'app-service-channel-block',
    isShortcut: true,
    flag: { element: 'DERIVAR_CHATBOT', name: 'chatbotChannelBlock' },
  },
  ServiceExchangePlanComponent: {
    selector: 'app-service-change-plan',
    isShortcut: true,
    flag: { element: 'BANNER-HOME-MP', name: 'showBannerMejorarPlan' },
  },
  ServiceLmaComponent: {
    selector: 'app-service-lma',
    load: () => import('../tiles/service-lma.component').then((m) => m.ServiceLmaComponent),
  },
  ServicePassGigabytesComponent: { selector: 'app-service-pass-gigabytes', isShortcut: true },
  ServiceBenefitsPlanBlindajeComponent: {
    selector: 'app-service-benefits-plan-blindaje',
    isShortcut: true,
  },
  ServiceQuibComponent: { selector: 'app-service-quib' },
  ServiceBenefitsPrepagoComponent: { selector: 'app-service-benefits-prepago' },
  ServiceAnotherMobileComponent: { selector: 'app-service-another-mobile' },
  ServiceRodivedComponent: { selector: 'app-service-rodived', isShortcut: true },
  PayAmountJoinComponent: {
    selector: 'app-pay-amount-join',
    load: () => import('../tiles/pay-amount-join.component').then((m) => m.PayAmountJoinComponent),
  },
  CaeqComponent: {
    selector: 'app-service-caeq',
    isShortcut: true,
    flag: { element: 'BANNER-HOME', name: 'showBannerRenovarEquipo' },
  },
  PayAmountPackageComponent: {
    selector: 'app-service-pay-amount-package',
    isShortcut: true,
    flag: { element: 'BANNER-HOME-COP', name: 'showBannerBuyPackage' },
  },
  PayAmountReceiptComponent: { selector: 'app-pay-amount-receipt' },
  PayAmountToUpComponent: {
    selector: 'app-pay-amount-to-up',
    flag: { element: 'BANNER-HOME-RP', name: 'showBannerReloadRodived' },
    suits: ({ productID }) => !WITH_BILL.includes(productID),
  },
  PlanComponent: { selector: 'app-plan' },
  AffiliateComponent: { selector: 'app-service-join-rodived' },
  BannerComponent: {
    selector: 'app-banner',
    load: () => import('../banner/banner.component').then((m) => m.BannerComponent),
  },
  ServiceComponent: { selector: 'app-service', isShortcut: true },
  ServiceAmazonComponent: { selector: 'app-service-amazon' },
  ServiceAutogestionAveriasComponent: {
    selector: 'app-service-autogestion-averias',
    isShortcut: true,
  },
  HunterHomeComponent: { selector: 'app-hunter-home' },
  DisneyPlusComponent: { selector: 'app-disney-banner', suits: ({ hasBO }) => hasBO },
  ServiceStreamingComponent: {
    selector: 'app-service-streaming',
    isShortcut: true,
    suits: (product, isStreamingSold) =>
      isStreamingOffered(product, isStreamingSold) &&
      (product.productID !== JX ||
        BUNDLED_INTERNET.includes(product.productInfo?.[0]?.productID ?? 0)),
  },
  GestionHogarComponent: {
    selector: 'app-gestion-hogar',
    flag: { element: 'BANNER-HOME-GH', name: 'showBannerNewGestionHogar' },
  },
  AccesosDirectosComponent: { selector: 'app-accesos-directos' },
  RedirectOsiptelComponent: {
    selector: 'app-redirect-osiptel',
    flag: { element: 'SHOW-NEW-REDIRECT', name: 'showBannerOsiptel' },
    load: () =>
      import('../tiles/redirect-osiptel.component').then((m) => m.RedirectOsiptelComponent),
  },
  ServiceAcquireDuoHomeComponent: {
    selector: 'app-service-acquire-duo-home',
    isShortcut: true,
    hasLinks: true,
  },
  ServiceAcquireInternetComponent: {
    selector: 'app-service-acquire-internet',
    isShortcut: true,
    hasLinks: true,
  },
  ConsumptionMobileLinesJxComponent: {
    selector: 'app-consumption-mobile-lines-jx',
    load: () =>
      import('../balances/consumption-mobile-lines-jx.component').then(
        (m) => m.ConsumptionMobileLinesJxComponent,
      ),
  },
};
