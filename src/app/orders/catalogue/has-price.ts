import { isAmount } from '../../shared/pipes/soles.pipe';
import { CatalogueOffer } from './catalogue-offer';

/** Nobody orders for a price that is not known. Zero is one. */
export const hasPrice = ({ productPriceWithTax }: Partial<CatalogueOffer>) =>
  isAmount(productPriceWithTax);
