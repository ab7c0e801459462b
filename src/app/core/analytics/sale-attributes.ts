/** Attributes of a sale in monitoring. They have a file of their own, because the start does not need them. */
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
