import { writeFileSync } from 'node:fs';
import type { Product } from '../../backend/customer.ts';
import type { Walk } from './walk.ts';

// What the app offers to each kind of product, and to which ends it has led, over all walks.

/** Number of taps on each offer, by the kind of the product. New walks take up what was tapped least. */
export const taps = new Map<string, number>();

interface Offer {
  /** Kinds of products that have seen it. */
  seen: Set<string>;
  /** Kinds of products that it has led to an end, by the heading there. */
  ends: Map<string, Set<string>>;
}
const offers = new Map<string, Offer>();

function offerNamed(name: string): Offer {
  const offer = offers.get(name) ?? { seen: new Set(), ends: new Map() };
  offers.set(name, offer);
  return offer;
}

/** Name of an offer, without the customer's own numbers. */
export const nameOf = (path: string, words: string) => `${path}: ${words}`.replace(/\d+/g, '#');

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

/** Notes what the page offers, or the end to which the customer's last choice has led. */
export function noteOffers({ offer, kind, now }: Walk): void {
  if (now.isEnd && offer) {
    const { ends } = offerNamed(offer);
    const end = [...new Set(now.headings)].join(' / ') || nameOf(now.path, 'web page');
    ends.set(end, (ends.get(end) ?? new Set()).add(kind));
  } else for (const { words } of now.targets) offerNamed(nameOf(now.path, words)).seen.add(kind);
}

/**
 * Lists the offers that have led somebody to an end, with the kinds of products that have reached it, and with those
 * that have only seen the offer.
 */
export function listEnds(file: string): void {
  const text = [...offers]
    .filter(([, { ends }]) => ends.size)
    .sort()
    .flatMap(([name, { seen, ends }]) => {
      const kinds = [...ends.values()].flatMap((all) => [...all]);
      const open = [...seen].filter((kind) => !kinds.includes(kind));
      return [
        name,
        ...[...ends].map(([end, all]) => `  "${end}": ${[...all].join('; ')}`),
        ...(open.length ? [`  no end yet: ${open.join('; ')}`] : []),
      ];
    });
  writeFileSync(file, `${text.join('\n')}\n`);
}
