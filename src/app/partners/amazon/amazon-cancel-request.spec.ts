import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { buildAmazonCancelRequest } from './amazon-cancel-request';

const customer = { documentType: 'DNI', documentNumber: '11111111' };
const subscribed = {
  values: { publicId: '987654321', name: 'Prime', promoId: 0 },
} as unknown as ContractedProduct;
const values = { productType: 'mobile', indicatorJX: 'Y', cycleBilling: 14 };
const product = (more: object) => more as unknown as SelectedProduct;

it.each([
  [
    product({ productID: 1, phonesList: [{ identifier: 987654321, values }] }),
    { reasonDetail: 'Reason Generic', indicatorJX: 'Y', cycle: 14 },
  ],
  [
    product({ productID: 9, values: { productType: 'mobile' } }),
    { reasonDetail: 'Razon Generica', indicatorJX: null, cycle: null },
  ],
])('%#: the request names the line that has the video', (selected, expected) => {
  const request = buildAmazonCancelRequest(selected, customer, subscribed);
  expect(request).toMatchObject({ ...customer, ...expected, mobileNumber: '987654321' });
  expect(request?.['componentOTT']).toMatchObject({ name: 'Prime', promoId: null, alias: null });
});

it('there is no request without a subscription, or when its line is not in the bundle', () => {
  const other = product({ productID: 1, phonesList: [{ identifier: '1', values }] });
  expect(buildAmazonCancelRequest(other, customer, subscribed)).toBeNull();
  expect(buildAmazonCancelRequest(product({ productID: 9 }), customer, null)).toBeNull();
});
