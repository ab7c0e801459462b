import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { bonusLine, buildBonoAdditionalData } from './bonus-line';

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

/** What both pages ask for: that of lines with a bill, and that of prepaid ones. */
it.each([
  [product({ productID: 9 }), undefined, '1 postpaid', '1 prepaid'],
  [product({ productID: 2 }), undefined, '1 hogar', '1 prepaid'],
  [product({ productID: 14 }), '91', '1 hogar', '1 prepaid'],
  [product({ productID: 8 }), undefined, '1 control', '1 prepaid'],
  [bundle, '91', '91 postpaid', '91 postpaid'],
  [bundle, '92', '92 prepaid', '92 prepaid'],
  [bundle, 'somebody', '7 hogar', '7 hogar'],
  [bundle, undefined, '7 hogar', '7 hogar'],
  [product({ identifier: '' }), undefined, '', ''],
])('%#: the bonus is for %3$s', (selected, mobile, withBill, prepaid) => {
  const selectedProduct = { ...selected, billingAccountBillingMethod: 'prepaid' };
  const lines = [false, true].map((isPrepaid) => {
    const found = bonusLine(selectedProduct, mobile, isPrepaid);
    return found ? `${found.publicId} ${found.billingMethod}` : '';
  });
  expect(lines).toEqual([withBill, prepaid]);
});

it('a redemption names the first service of each kind', () => {
  const subProducts = ['broadband', 'broadband', 'landline'].map((productType, i) => ({
    productType,
    publicId: String(i),
  }));
  expect(buildBonoAdditionalData(product({ subProducts, values: {} }))).toMatchObject({
    originSystem: '',
    isBundle: false,
    broadband: '0',
    landline: '2',
    cableTv: null,
  });
});
