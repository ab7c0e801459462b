import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { bonusLine, buildBonoAdditionalData, isPrepaidLine } from './bonus-line';

const line = (identifier: unknown, productName: string) =>
  ({ identifier, productName, values: { productType: 'mobile' } }) as ContractedProduct;
const product = (more: object) =>
  ({ productID: 9, identifier: '1', ...more }) as unknown as SelectedProduct;
const bundle = product({
  productID: 1,
  identifier: '7',
  productInfo: [line('7', 'Trio')],
  phonesList: [line('91', 'Postpago'), line(92, 'Prepago')],
});
const withoutInternet = { ...bundle, productInfo: [line('7', 'Duo TV Fijo')] };

it.each([
  [product({ productID: 9 }), undefined, '1 postpaid', false],
  [product({ productID: 2 }), undefined, '1 hogar', false],
  [product({ productID: 14 }), '91', '1 hogar', false],
  [product({ productID: 8 }), undefined, '1 control', false],
  [product({ productID: 12 }), undefined, '1 postpaid', false],
  [product({ productID: 11 }), undefined, '1 Prepago', true],
  [bundle, '91', '91 postpaid', false],
  [bundle, '92', '92 prepaid', true],
  [bundle, 'somebody', '7 hogar', false],
  [bundle, undefined, '7 hogar', false],
  [withoutInternet, undefined, '7 prepaid', false],
])('%#: the bonus is for $2', (selected, mobile, expected, isPrepaid) => {
  const selectedProduct = { ...selected, billingAccountBillingMethod: 'Prepago' };
  const line = bonusLine(selectedProduct, mobile)!;
  expect(`${line.publicId} ${line.billingMethod}`).toBe(expected);
  expect(isPrepaidLine(selectedProduct, line)).toBe(isPrepaid);
});

it('a product without a number has no line for a bonus', () => {
  expect(bonusLine(product({ identifier: '' }), undefined)).toBeNull();
});

it('a redemption names account, customer, and the first service of each kind', () => {
  const subProducts = ['broadband', 'broadband', 'landline'].map((productType, i) => ({
    productType,
    publicId: String(i),
  }));
  const values = { billingAccountId: 'A', relatedPartyId: 'C', productType: 'bundle' };
  expect(buildBonoAdditionalData(product({ subProducts, values }))).toEqual({
    originSystem: '',
    accountId: 'A',
    customerId: 'C',
    isBundle: true,
    broadband: '0',
    landline: '2',
    cableTv: null,
  });
});
