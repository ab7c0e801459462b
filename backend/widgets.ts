/*
 * Builds the ordered widget lists of the home for each product number, and picks from them what
 * suits a customer. The lists are made once, when the module loads: `inOrder` turns names into
 * full widgets, and `home` varies one list by the services of a house. `widgetsOf` then looks up
 * the list of a kind and drops widgets whose service the customer's plan lacks. It returns the
 * shared widget objects themselves, so a caller that changes one changes it for every later
 * request.
 */
import type { Customer, Widget } from './customer.ts';

/**
 * Numbers of the widgets. The app looks some of its cards up by them, and asks for maintenance files with them.
 */
const ids = {
  BalanceComponent: 1,
  PlanComponent: 2,
  ServiceAnotherMobileComponent: 3,
  PayAmountPackageComponent: 4,
  PayAmountReceiptComponent: 5,
  PayAmountComponent: 6,
  AccesosDirectosComponent: 7,
  PayAmountToUpComponent: 8,
  HunterHomeComponent: 9,
  BannerComponent: 10,
  GestionHogarComponent: 11,
  ConsumptionMobileLinesJxComponent: 12,
  ServiceExchangePlanComponent: 13,
  ServiceEquipmentComponent: 14,
  ServiceChannelBlockComponent: 15,
  ServicePassGigabytesComponent: 16,
  ServiceStreamingComponent: 17,
  ServiceComponent: 18,
  ServiceRodivedComponent: 19,
  ServiceAutogestionAveriasComponent: 20,
  ServiceBenefitsPlanBlindajeComponent: 21,
  ServiceLmaComponent: 22,
  ServiceQuibComponent: 23,
  AffiliateComponent: 24,
  PayAmountJoinComponent: 25,
  RedirectOsiptelComponent: 26,
  PromotionalFeaturesComponent: 27,
  ServiceMigraPlanComponent: 28,
  CaeqComponent: 29,
  // campaigns and entries of the club: they switch something on, but have no card on the home
  MigraFibraCampaign: 40,
  SpeedInternetCampaign: 41,
  CompletaTVCampaign: 42,
  CompletaBAFCampaign: 43,
  ZelkoranClubPromotion: 50,
  ZelkoranClubGift: 51,
  ZelkoranClubDescubre: 52,
  ZelkoranClubRuleta: 53,
  BiometriaService: 60,
};

/**
 * A plain name stands for a widget without elements; the object form adds one code or several.
 * Names are limited to the keys of `ids`, so each widget has a number.
 */
type Entry = keyof typeof ids | { name: keyof typeof ids; on: string | string[] };

/** Widgets from top to bottom; `on` holds the codes of elements that are switched on. */
function inOrder(...entries: Entry[]): Widget[] {
  // The position in the arguments is the order, so a name inserted in the middle moves all later
  // widgets down by one. Campaigns without a card take up a number too.
  return entries.map((entry, i) => {
    const { name, on } = typeof entry === 'string' ? { name: entry, on: [] } : entry;
    // Wrapping and flattening `on` treats a single code and a list alike: `'DISNEY'` gives one
    // element, the three codes of `faceScan` give three, and an empty list gives none.
    return {
      name,
      widgetID: ids[name],
      order: i + 1,
      status: true,
      elements: [on].flat().map((code) => ({
        elementCode: code,
        elementState: true,
        elementName: code,
      })),
    };
  });
}

/** Plan change, with its tile among the offers: the shortcut is hidden behind "Ver más". */
const betterPlan: Entry = { name: 'ServiceExchangePlanComponent', on: 'BANNER-HOME-MP' };
/**
 * These are entries, not finished widgets, so several lists can spread them and each gives them
 * its own order: in list 12 they follow three others and become 4, 5 and 6.
 */
const club: Entry[] = ['ZelkoranClubPromotion', 'ZelkoranClubGift', 'ZelkoranClubDescubre'];

/** Offers that ask for a face scan; "contingent" means that the shops help customers who fail. */
const faceScan: Entry = { name: 'BiometriaService', on: ['disney', 'zunfo', 'contingent'] };

/**
 * The two flags add the cards for services that the house has, and the campaigns for those it
 * lacks. With both false, as for kind 6, the list holds `CompletaBAFCampaign` as well as
 * `CompletaTVCampaign`, but no card for equipment or channels.
 */
function home({ internet, tv }: { internet: boolean; tv: boolean }): Widget[] {
  // An empty spread leaves no gap, because numbering happens afterwards in `inOrder`:
  // `AccesosDirectosComponent` is 5 with internet and 4 without.
  return inOrder(
    'PlanComponent',
    'PayAmountComponent',
    'PayAmountReceiptComponent',
    ...(internet ? [{ name: 'GestionHogarComponent', on: 'BANNER-HOME-GH' } as const] : []),
    'AccesosDirectosComponent',
    ...(internet || tv ? (['ServiceEquipmentComponent'] as const) : []),
    ...(tv ? (['ServiceChannelBlockComponent'] as const) : []),
    'ServiceBenefitsPlanBlindajeComponent',
    'ServiceAutogestionAveriasComponent',
    'ServiceExchangePlanComponent',
    'PayAmountJoinComponent',
    'HunterHomeComponent',
    'ServiceMigraPlanComponent',
    ...(internet
      ? (['MigraFibraCampaign', 'SpeedInternetCampaign'] as const)
      : (['CompletaBAFCampaign'] as const)),
    ...(tv ? [] : [{ name: 'CompletaTVCampaign', on: 'DISNEY' } as const]),
    ...club,
    faceScan,
  );
}

/**
 * One array serves seven product numbers, 13 and 16 to 21, so a change to it shows under all of
 * them.
 */
const bundledHome = inOrder(
  'PlanComponent',
  'PayAmountReceiptComponent',
  'BannerComponent',
  'PromotionalFeaturesComponent',
);

/** Widgets of the home, by the kind of product. */
export const WIDGETS: Record<number, Widget[]> = {
  1: inOrder(
    'PayAmountComponent',
    'ConsumptionMobileLinesJxComponent',
    'PlanComponent',
    'PayAmountReceiptComponent',
    { name: 'GestionHogarComponent', on: 'BANNER-HOME-GH' },
    'AccesosDirectosComponent',
    'ServiceEquipmentComponent',
    'ServiceChannelBlockComponent',
    'ServiceBenefitsPlanBlindajeComponent',
    'ServicePassGigabytesComponent',
    'ServiceAutogestionAveriasComponent',
    'ServiceExchangePlanComponent',
    'CaeqComponent',
    'ServiceLmaComponent',
    { name: 'ServiceAnotherMobileComponent', on: 'ADD-LINE' },
    'BannerComponent',
    'HunterHomeComponent',
    'ServiceMigraPlanComponent',
    'MigraFibraCampaign',
    'SpeedInternetCampaign',
    ...club,
    faceScan,
  ),
  2: home({ internet: true, tv: true }),
  3: home({ internet: false, tv: true }),
  4: home({ internet: true, tv: false }),
  5: home({ internet: true, tv: true }),
  6: home({ internet: false, tv: false }),
  7: home({ internet: true, tv: false }),
  8: home({ internet: false, tv: true }),
  9: inOrder(
    'PayAmountComponent',
    'BalanceComponent',
    'PayAmountReceiptComponent',
    'AccesosDirectosComponent',
    'PayAmountPackageComponent',
    'ServicePassGigabytesComponent',
    'ServiceBenefitsPlanBlindajeComponent',
    'ServiceAutogestionAveriasComponent',
    'ServiceComponent',
    'ServiceStreamingComponent',
    betterPlan,
    { name: 'CaeqComponent', on: 'BANNER-HOME' },
    'HunterHomeComponent',
    { name: 'RedirectOsiptelComponent', on: 'SHOW-NEW-REDIRECT' },
    'ServiceMigraPlanComponent',
    ...club,
  ),
  10: inOrder(
    'PayAmountToUpComponent',
    'BalanceComponent',
    'AccesosDirectosComponent',
    'ServiceExchangePlanComponent',
    'ServiceRodivedComponent',
    'ServiceAutogestionAveriasComponent',
    'HunterHomeComponent',
    'ServiceMigraPlanComponent',
    ...club,
    'ZelkoranClubRuleta',
  ),
  11: inOrder(
    'PayAmountToUpComponent',
    'BalanceComponent',
    'AccesosDirectosComponent',
    'PayAmountPackageComponent',
    'ServiceExchangePlanComponent',
    'ServiceRodivedComponent',
    'ServiceAutogestionAveriasComponent',
    'AffiliateComponent',
    'ServiceQuibComponent',
    'HunterHomeComponent',
    'ServiceMigraPlanComponent',
    ...club,
    'ZelkoranClubRuleta',
  ),
  12: inOrder(
    'BalanceComponent',
    'PayAmountReceiptComponent',
    'PromotionalFeaturesComponent',
    ...club,
  ),
  13: bundledHome,
  14: home({ internet: true, tv: false }),
  16: bundledHome,
  17: bundledHome,
  18: bundledHome,
  19: bundledHome,
  20: bundledHome,
  21: bundledHome,
};

/** Widgets that are about a service at home. */
const NEEDS: Readonly<Partial<Record<string, readonly string[]>>> = {
  GestionHogarComponent: ['broadband'],
  MigraFibraCampaign: ['broadband'],
  SpeedInternetCampaign: ['broadband'],
  ServiceEquipmentComponent: ['broadband', 'cableTv'],
  ServiceChannelBlockComponent: ['cableTv'],
};

/** Widgets for a kind of product. The plan of a bundle, `productPS`, says which services its home has. */
export function widgetsOf({ products }: Customer, kind: number, productPS: string | null) {
  // `productPS` is a number in the products made by `common` but text in the argument, hence the
  // conversion. Null matches no product, which leaves `services` empty. If several products match,
  // their services are pooled. For a bundle, `subProducts` holds just the home services; its
  // mobile lines are in `phonesList` and play no part here.
  const services = products
    .filter((one) => one.productID === kind && String(one['productPS']) === productPS)
    .flatMap((one) => one['subProducts'] as { productType: string }[])
    .map(({ productType }) => productType);
  // A widget stays if no services were found, if it has no entry in `NEEDS`, or if one needed
  // service is present. A bundle with `landline` and `cableTv` thus loses `GestionHogarComponent`
  // and both broadband campaigns, but keeps `ServiceEquipmentComponent`, for which either service
  // will do. The rest keep their numbers, so `order` then jumps from 4 to 6. A kind without a
  // list, such as 15, gives an empty result.
  return (WIDGETS[kind] ?? []).filter(
    ({ name }) =>
      !services.length || !NEEDS[name] || services.some((one) => NEEDS[name]?.includes(one)),
  );
}
