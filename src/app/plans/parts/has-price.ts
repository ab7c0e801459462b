import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';

/** A plan without a price can be neither shown nor ordered. */
export const hasPrice = ({ productPriceWithTax }: Pick<CatalogueOffer, 'productPriceWithTax'>) =>
  Number(productPriceWithTax) > 0;
