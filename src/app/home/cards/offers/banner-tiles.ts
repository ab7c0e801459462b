import { isPrepaidProduct, ProductTypes } from '../../../core/products/product-types';

/** Card that shows as a small tile. Its inputs switch the tile on, and say which tiles are beside it. */
export interface BannerTile {
  widget: string;
  inputs: Readonly<Record<string, boolean | null>>;
}

const { POSTPAGO, POSTPAGO_JX, PREPAGO, RODIVED } = ProductTypes;

/** Tiles below the slides; `isOn` reads the switches that the home has written for this product. */
export function bannerTiles(
  productID: number,
  isOn: (flag: string) => boolean,
  hasFiber: boolean | null,
): BannerTile[] {
  const showBannerMejorarPlan = isOn('showBannerMejorarPlan');
  const tile = (isShown: boolean, widget: string, inputs: BannerTile['inputs']) =>
    isShown ? [{ widget, inputs }] : [];

  if (isPrepaidProduct({ productID })) {
    const showBannerBuyPackage = productID === PREPAGO && isOn('showBannerBuyPackage');
    const showBannerReloadRodived = productID === RODIVED && isOn('showBannerReloadRodived');
    const hasPassMePostpaid = showBannerMejorarPlan;
    return [
      ...tile(hasPassMePostpaid, 'ServiceExchangePlanComponent', {
        showBannerMejorarPlan,
        hasRenewEquipment: showBannerBuyPackage,
        hasFiber: showBannerReloadRodived,
      }),
      ...tile(showBannerBuyPackage, 'PayAmountPackageComponent', {
        showBannerBuyPackage,
        hasPassMePostpaid,
      }),
      ...tile(showBannerReloadRodived, 'PayAmountToUpComponent', {
        showBannerReloadRodived,
        hasPassMePostpaid,
      }),
    ];
  }

  const hasBill = productID === POSTPAGO || productID === POSTPAGO_JX;
  const showBannerRenovarEquipo = hasBill && isOn('showBannerRenovarEquipo');
  return [
    ...tile(hasFiber === true, 'PlanComponent', { showBannerFiber: true }),
    ...tile(showBannerMejorarPlan && !hasFiber, 'ServiceExchangePlanComponent', {
      showBannerMejorarPlan,
      hasRenewEquipment: showBannerRenovarEquipo,
      hasFiber,
    }),
    ...tile(showBannerRenovarEquipo, 'CaeqComponent', {
      showBannerRenovarEquipo,
      hasImprovePlan: showBannerMejorarPlan,
    }),
  ];
}
