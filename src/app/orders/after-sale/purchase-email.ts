import { CustomerModel } from '../../core/customer/customer.service';
import { inLima } from '../../core/dates';
import { SelectedProduct } from '../../core/products/product-records';
import { toTitleCase } from '../../core/texts';
import { nextBillingDate } from './billing-dates';
import { OrderConfirmationEmail } from './email.service';

export interface PurchaseEmail {
  email: string;
  customer: Pick<CustomerModel, 'firstName'>;
  product: Pick<SelectedProduct, 'values'>;
  code: string;
  /** Product, price and period as the customer reads them: "Bloque HD", "S/59.90", "al mes". */
  productName: string | undefined;
  amount: string;
  amountDescription: string;
  template?: string;
}

/** Builds the mail that confirms a purchase, with the price and the day from which it is billed. */
export function purchaseEmail(purchase: PurchaseEmail): OrderConfirmationEmail {
  const { email, customer, product, code, template = '355798' } = purchase;
  const today = inLima();
  const two = (part: number) => String(part).padStart(2, '0');
  return {
    email,
    template,
    characterist: [
      { name: 'user', value: customer.firstName },
      { name: 'productName', value: purchase.productName },
      {
        name: 'orderDate',
        value: `${two(today.getDate())}/${two(today.getMonth() + 1)}/${today.getFullYear()}`,
      },
      { name: 'amount', value: purchase.amount },
      { name: 'amountDescripcion', value: purchase.amountDescription },
      { name: 'activeDate', value: nextBillingDate(product.values?.cycleBilling, today) },
      { name: 'code', value: code },
    ],
  };
}

/** Name and price of an add-on or a plan, for `purchaseEmail`. */
export const mailedOffer = (offer: {
  productName?: string;
  productPriceWithTax?: string | number;
  installmentNumber?: string | number;
}) => ({
  productName: toTitleCase(offer.productName ?? ''),
  amount: `S/${Number(offer.productPriceWithTax).toFixed(2)}`,
  amountDescription: Number(offer.installmentNumber)
    ? `por ${offer.installmentNumber} meses`
    : ' al mes en tu recibo',
});
