import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { isSignedInByNumber } from '../../core/session/by-number';
import { StorageService } from '../../core/storage/storage.service';

export function buildPaymentRequest<Item>(
  product: Pick<SelectedProduct, 'productID' | 'subscriberCode' | 'accountCode' | 'originSystem'>,
  customer: Pick<
    CustomerModel,
    'documentType' | 'documentNumber' | 'email' | 'firstName' | 'lastName'
  >,
  storage: StorageService,
  paymentItems: readonly Item[],
) {
  const isKnownByName = !isSignedInByNumber(storage);
  return {
    version: '2.0',
    customerId: product.subscriberCode,
    accountId: product.accountCode,
    paramIdComercio: String(product.productID),
    originSystem: product.originSystem,
    tipoDocumento: customer.documentType,
    numeroDcoumento: customer.documentNumber,
    paymentItems,
    ...(isKnownByName && {
      email: customer.email,
      fullName: [customer.firstName, customer.lastName].filter(Boolean).join(' '),
    }),
  };
}

/** Request for the payment page of a product. */
export interface PayChkTokenRequest<Item> {
  payload: ReturnType<typeof buildPaymentRequest<Item>>;
}
