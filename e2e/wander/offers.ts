import { mkdirSync, writeFileSync } from 'node:fs';
import type { Product } from '../../backend/customer.ts';
import type { Walk } from './walk.ts';

// What is offered to each kind of product, and to which ends it has led, over all walks.

/** Number of taps on each offer, by the kind of the product. New walks take up what was tapped least. */
export const taps = new Map<string, number>();

/** Ends that were reached, by offer, with the kinds of products that have reached them. */
const ends = new Map<string, Map<string, Set<string>>>();

/** Kind of a product, as far as its offers depend on it: "Vazu, suspended", "Zelkoran Total, 2 lines". */
export function kindOf(product?: Product): string {
  const lines = product?.['phonesList'] as unknown[] | undefined;
  return [
    product?.productName ?? 'no product',
    lines && `${lines.length} lines`,
    product?.status === 'suspended' && 'suspended',
  ]
    .filter(Boolean)
    .join(', ');
}

/** Notes what the present offer has led to. */
export function noteEnd({ offer, kind, now: { isEnd, headings } }: Walk): void {
  if (!offer) return;
  const known = ends.get(offer) ?? new Map<string, Set<string>>();
  const end = isEnd ? headings.join(' / ') : '';
  ends.set(offer, known.set(end, (known.get(end) ?? new Set()).add(kind)));
}

/** Writes the list of all offers and ends. Returns the number of offers that have led some kind to no end. */
export function listEnds(file: string): number {
  let open = 0;
  const lines = [...ends].sort().map(([offer, found]) => {
    const { '': seen, ...reached } = Object.fromEntries(found);
    const ended = Object.values(reached).flatMap((kinds) => [...kinds]);
    const without = [...(seen ?? [])].filter((kind) => !ended.includes(kind));
    if (without.length) open++;
    return [
      offer,
      ...Object.entries(reached).map(([end, kinds]) => `  ${end}: ${[...kinds].join('; ')}`),
      ...(without.length ? [`  no end: ${without.join('; ')}`] : []),
    ].join('\n');
  });
  mkdirSync('look', { recursive: true });
  writeFileSync(file, `${lines.join('\n')}\n`);
  return open;
}
