import { environment } from '../../../../environments/environment';
import { SelectedProduct } from '../../../core/products/product-records';
import { CatalogueOffer } from '../../../orders/catalogue/catalogue-offer';
import { hasPlanPrice } from '../../../orders/catalogue/has-price';
import { RestrictedOffers } from '../../../orders/sale-replies';
import { giftOf } from '../../home/offer-texts';
import { MobileOffer } from '../mobile-offer';
import { getSimpleName, validateMiZelkoranWord } from './plan-name';

const { production, contentUrl, developmentContentUrl } = environment;
const CONTENT = production ? `${contentUrl}/prod/` : `${developmentContentUrl}/cert/`;
const GROUPS = `${production ? `${contentUrl}/prod` : `${developmentContentUrl}/dev`}/appqv/capl/mobile/groups/`;

/** Facts of the line's own plan, with which others are compared. */
export interface CurrentPlan {
  /** Price in soles a month, with one decimal. */
  price: number;
  /** Data of the plan; 0 when unknown: then no difference shows. */
  gigabytes: number;
}

export const priceOf = ({ totalPriceWithTax }: Pick<SelectedProduct, 'totalPriceWithTax'>) =>
  Math.round((Number(totalPriceWithTax) || 0) * 10) / 10;

/** Number after "GRUPO"; 0 when there is none. */
export const groupNumber = (group: unknown) =>
  typeof group === 'string' ? Number(/GRUPO\s*(\d+)/i.exec(group)?.[1] ?? 0) : 0;

/** Picture of the apps in a group; in grey for the plan that the line has. */
export const groupPicture = (group: number, isGrey = false) =>
  `${GROUPS}g${group}${isGrey ? 'BN' : ''}.jpg`;

/** Adds "SMS" to the count, where the catalogue gives the number alone. */
const smsText = (count: string | undefined) =>
  Number.isNaN(Number(count || NaN)) ? count : `${count} SMS`;

const isSame = (one: unknown, other: unknown) => String(one) === String(other);

const isPrepaidOffer = ({ additionalData }: CatalogueOffer) =>
  !!additionalData?.some(
    ({ key, value }) => key === 'Product' && value.toUpperCase() === 'PREPAID',
  );

/** Compares each plan of the catalogue with the line's own. */
export function shapeOffers(
  catalogue: readonly CatalogueOffer[],
  current: CurrentPlan,
): MobileOffer[] {
  // only prepaid plans are free: any other without a price is not sold
  const offers = catalogue.filter((offer) => isPrepaidOffer(offer) || hasPlanPrice(offer));
  const jumps = jumpNumbers(offers);
  return offers.map((offer) => {
    const { offeringId, gradeType = '', productName = '', moreDetails = {} } = offer;
    const price = Number(offer.productPriceWithTax) || 0;
    const gigabytes = Number(moreDetails.cantidadInternet) || 0;
    const gain = current.gigabytes && gigabytes ? round(gigabytes - current.gigabytes) : 0;
    const isAutomatic = offer.offering?.productOfferingPrice?.[0]?.additionalData?.some(
      ({ key, value }) => key === 'AutomaticFlow' && value === 'Y',
    );
    const isPrepaid = isPrepaidOffer(offer);
    const isNamed = (name: string, id: string) =>
      isPrepaid && (productName.toUpperCase().includes(name) || isSame(offeringId, id));
    const isUp = gradeType === 'UP';
    const isDown = gradeType === 'DOWN';
    const simpleName = getSimpleName(offer.planName);
    const nroGroup = groupNumber(moreDetails.grupo);
    const discount = isUp ? offer.discounts?.[0] : undefined;
    const isDiscounted = Number(discount?.discountAmountWithTax) > 0;
    return {
      ...offer,
      ...mobileGift(isUp ? offer.bonos : []),
      productPriceWithTax: price,
      typePlan: gradeType,
      simpleName,
      showName: validateMiZelkoranWord(simpleName),
      smsDescripcion: smsText(moreDetails.planSms),
      datosIlimitados: Number(offer.flagIlimitado) > 0,
      difMegas: price < current.price ? Math.max(-gain, 0) : 0,
      difPositiveMegas: price < current.price ? 0 : Math.max(gain, 0),
      difSoles: isDown ? round(current.price - price) : 0,
      difAmount: isUp ? round(price - current.price) : 0,
      dscto: isDiscounted,
      ...(isDiscounted && {
        priceDscto: round(price - Number(discount?.discountAmountWithTax)),
        dsctoDescription: discount?.discountName,
      }),
      isPrepaid,
      isPrepago: isNamed('PREPAGO', '124854'),
      isRodived: isNamed('RODIVED', '4394703'),
      forRetention: isDown && !isAutomatic,
      isRecommended: false,
      jumpNumber: jumps(offer),
      moreDetails: { ...moreDetails, nroGroup, imgSocialMedia: groupPicture(nroGroup) },
    };
  });
}

/** Shapes the only plan that the line can have while the catalogue does not answer. */
export function shapeRestrictedOffer(
  offer: NonNullable<RestrictedOffers['offers']>[number],
  line: SelectedProduct,
): MobileOffer {
  const price = Number(offer.amount) || 0;
  const now = Number(line.totalPriceWithTax) || 0;
  const simpleName = getSimpleName(offer.name);
  return {
    ...mobileGift(offer.bonos as CatalogueOffer['bonos']),
    id: offer.id,
    name: offer.name,
    type: offer.type,
    amount: offer.amount,
    productType: offer.productType,
    productPriceWithTax: price,
    typePlan: price > now ? 'UP' : price < now ? 'DOWN' : 'REPO',
    gradeType: 'UP', // analytics always report this plan as "UP"
    simpleName,
    showName: [simpleName],
    imageURL: offer.imageURL ? CONTENT + offer.imageURL : undefined,
    difMegas: 0,
    difPositiveMegas: 0,
    difSoles: 0,
    difAmount: 0,
    dscto: false,
    isPrepaid: false,
    isPrepago: false,
    isRodived: false,
    forRetention: false,
    isRecommended: true,
    isAcotada: true,
  };
}

/** Rounds soles and gigabytes to two decimals: 0.1 + 0.2 would make 0.30000000000000004. */
const round = (amount: number) => Math.round(amount * 100) / 100;

function mobileGift(bonos: CatalogueOffer['bonos']) {
  const gift = giftOf({ bonos });
  return {
    bono: !!gift,
    ...(gift && {
      bonoId: bonos?.[0]?.bonoId,
      bonoMovilDescription: bonos?.[0]?.bonoDescription,
      bonoMovilQuantity: gift.amount,
      bonoMovilExpiration: gift.time,
    }),
  };
}

/** Steps from the line's plan to an offer. The cheapest larger plan is "+1", or "0" when no offer costs the same. */
function jumpNumbers(offers: readonly CatalogueOffer[]): (offer: CatalogueOffer) => string {
  const byPrice = [...offers].sort(
    (one, other) => Number(other.productPriceWithTax) - Number(one.productPriceWithTax),
  );
  const count = (grade: string) => offers.filter(({ gradeType }) => gradeType === grade).length;
  const own = count('UP') - (count('REPO') ? 0 : 1);
  return (offer) => {
    const jump = own - byPrice.indexOf(offer);
    return jump > 0 ? `+${jump}` : String(jump);
  };
}
