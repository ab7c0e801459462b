import { isAmount } from '../../shared/pipes/soles.pipe';
import { CatalogueOffer } from './catalogue-offer';

/** False when the price is not known: then the offer cannot be ordered. Zero is a price. */
export const hasPrice = ({ productPriceWithTax }: Partial<CatalogueOffer>) =>
  isAmount(productPriceWithTax);

/** The same for a plan, which is never free, unlike an add-on. */
export const hasPlanPrice = ({ productPriceWithTax }: Partial<CatalogueOffer>) =>
  Number(productPriceWithTax) > 0;
