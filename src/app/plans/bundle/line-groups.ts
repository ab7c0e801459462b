import { spaceLines } from '../../core/products/product-labels';
import { ContractedProduct } from '../../core/products/product-records';

type Line = Pick<ContractedProduct, 'identifier'>;

/**
 * Two groups of a bundle's lines: the first line, and all others. A plan change keeps one group in the bundle, and takes
 * the other out of it. Most bundles have two lines.
 */
export const lineGroups = <T extends Line>([first, ...others]: readonly T[]): T[][] =>
  others.length ? [[first], others] : [];

/** "987 654 321, 987 654 322" */
export const lineNames = (lines: readonly Line[]): string =>
  spaceLines(lines.map(({ identifier }) => identifier).join(', '));
