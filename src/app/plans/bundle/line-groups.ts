import { spaceLines } from '../../core/products/product-labels';
import { ContractedProduct } from '../../core/products/product-records';

type Line = Pick<ContractedProduct, 'identifier'>;

/** Lines of a bundle that stay in it or leave it together: the first, and all others. Most bundles have two lines. */
export const orderedTogether = <T extends Line>([first, ...others]: readonly T[]): T[][] =>
  others.length ? [[first], others] : [];

/** "987 654 321, 987 654 322" */
export const lineNames = (lines: readonly Line[]): string =>
  spaceLines(lines.map(({ identifier }) => identifier).join(', '));
