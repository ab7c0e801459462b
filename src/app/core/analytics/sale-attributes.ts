/** What monitoring keeps of a sale; apart from the other names, for the start needs none of these. */
export const SaleAttributeKeys = {
  saleProductName: 'sale.product.name',
  saleProductType: 'sale.product.type',
  saleProductPrice: 'sale.product.price',
  saleType: 'sale.type',
} as const;
