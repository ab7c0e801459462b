/** Names of the kinds of products in the reports: on the home, and elsewhere. */
const CUSTOMER_TYPE_LABELS: Readonly<Record<number, readonly [home: string, plain: string]>> = {
  1: ['home jx', 'zelkoran total'],
  2: ['home trio hogar', 'trio hogar'],
  3: ['home duo hogar', 'duo hogar'],
  4: ['home duo hogar', 'duo hogar'],
  5: ['home duo hogar', 'duo hogar'],
  6: ['home mono hogar', 'mono hogar'],
  7: ['home mono hogar', 'mono hogar'],
  8: ['home mono hogar', 'mono hogar'],
  9: ['home movil postpago', 'postpago'],
  10: ['home movil prepago', 'prepago'],
  11: ['home movil prepago', 'prepago'],
  12: ['home movil postpago jx', 'postpago jx'],
  13: ['home trio zelkoran total', 'trio zelkoran total'],
  14: ['home mono hogar', 'mono hogar'],
};

export function customerTypeLabel(productID: number | undefined, home = false): string {
  return CUSTOMER_TYPE_LABELS[productID ?? 0]?.[home ? 0 : 1] ?? '';
}

/** The same as a dimension of the tag manager: null without a product, empty for an unknown kind. */
export function customerType(
  product: { productID: number } | null | undefined,
  home = false,
): string | null {
  return product ? customerTypeLabel(product.productID, home) : null;
}
