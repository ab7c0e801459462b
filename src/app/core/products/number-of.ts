import { splitAreaCode } from './fixed-line';
import { spaceLines } from './product-labels';

/** "(1) 4567890", "987 654 321"; a bundle has the number of its home. */
export const numberOf = (product: Parameters<typeof splitAreaCode>[0], gap = ' ') =>
  spaceLines([splitAreaCode(product, false), splitAreaCode(product)].filter(Boolean).join(gap));
