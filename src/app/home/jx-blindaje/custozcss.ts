/** Rules for the inner parts of toolkit elements, by screen, element and part. */
export const Custozcss = {
  full_product: {
    item: {
      // the toolkit's own rules come later and would win
      item_native: '.item-native { padding-inline: 0 !important; }',
      item_inner: '.item-inner { padding-inline: 0 !important; }',
    },
  },
} as const;
