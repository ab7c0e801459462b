import { splitAreaCode } from './fixed-line';
import { spaceLines } from './product-labels';

/** The number as the customer reads it: "(1) 4567890", "987 654 321". A bundle shows the number of its home service. */
export const numberOf = (product: Parameters<typeof splitAreaCode>[0], gap = ' ') =>
  spaceLines([splitAreaCode(product, false), splitAreaCode(product)].filter(Boolean).join(gap));
