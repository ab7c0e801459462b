const ICONS: Readonly<Record<number, string>> = {
  1: 'jx',
  2: 'trio',
  3: 'duo-tv-fijo',
  4: 'duo-internet-fijo',
  5: 'duo-tv-internet',
  6: 'fijo',
  7: 'internet',
  8: 'tv',
  9: 'mobile',
  10: 'pre',
  11: 'pre',
  12: 'mobile',
  13: 'trio',
  14: 'internet',
  15: 'mobile',
  16: 'jx',
  17: 'jx',
  18: 'jx',
  19: 'jx',
  20: 'jx',
  21: 'jx',
};

/** The picture of a product's kind, if it has one. */
export function productIcon(productID: number | undefined): string | null {
  const icon = ICONS[productID ?? 0];
  return icon ? `assets/quorvandix/home/app-select-home/selected/icon-selected-${icon}.svg` : null;
}

const PARTS: Readonly<Record<number, string>> = {
  9: 'prepago-postpago',
  10: 'rodived',
  11: 'prepago-postpago',
  12: 'prepago-postpago',
  15: 'prepago-postpago',
};

/** Icon for a part of a bundle: one for each kind of mobile line, and the home's for anything else. */
export const partIcon = (productID: number) =>
  `assets/quorvandix/home/app-select/icon-select-${PARTS[productID] ?? 'hogar'}.svg`;
