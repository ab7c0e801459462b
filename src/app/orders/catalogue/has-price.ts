import { isAmount } from '../../shared/pipes/soles.pipe';
import { CatalogueOffer } from './catalogue-offer';

/** Nobody orders for a price that is not known. Zero is one. */
export const hasPrice = ({ productPriceWithTax }: Partial<CatalogueOffer>) =>
  isAmount(productPriceWithTax);

/** A plan, unlike an add-on, is never given away. */
export const hasPlanPrice = ({ productPriceWithTax }: Partial<CatalogueOffer>) =>
  Number(productPriceWithTax) > 0;
