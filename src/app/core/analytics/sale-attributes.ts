/** What monitoring keeps of a sale; apart from the other names, for the start needs none of these. */
export const saleAttributes = (sold: {
  name?: string;
  type?: string;
  price?: unknown;
  sale?: string;
}) => ({
  'sale.product.name': sold.name,
  'sale.product.type': sold.type,
  'sale.product.price': sold.price,
  ...(sold.sale !== undefined && { 'sale.type': sold.sale }),
});
