import { ProductTypes } from '../../core/products/product-types';
import { StorageService } from '../../core/storage/storage.service';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';

// What purchase events say of an offer.

export function bonusText({ bonos }: Pick<CatalogueOffer, 'bonos'>): string {
  const bonus = bonos?.[0];
  return bonus ? `${bonus.bonoDataSpeed} de regalo x ${bonus.bonoDuration} meses` : 'NO';
}

export function discountText({ discounts }: Pick<CatalogueOffer, 'discounts'>): string {
  const discount = discounts?.[0];
  return discount ? `${discount.discountAmountWithTax} x mes` : 'NO';
}

/** Whether the address lies in the zone of the fibre partner; the plan change has found it out. */
export const vreltaFlagText = (storage: StorageService) =>
  storage.getData('isVreltaUP') === 'true' ? 'Si' : 'No';

/** The kind of product that a set of home services makes. */
export function productIdFromComponents(components: readonly string[]): number | undefined {
  const [internet, landline, tv] = ['broadband', 'landline', 'cableTv'].map((kind) =>
    components.includes(kind),
  );
  if (internet && landline) return tv ? ProductTypes.TRIO : ProductTypes.DUO_INTERNET_FIJO;
  if (internet) return tv ? ProductTypes.DUO_TV_INTERNET : ProductTypes.INTERNET_KETU;
  if (tv) return landline ? ProductTypes.DUO_TV_FIJO : ProductTypes.TV;
  return landline ? ProductTypes.FIJO : undefined;
}
