import { SelectedProduct } from '../../core/products/product-records';
import { campaignLine, isEligible } from './amazon-campaign';

const bundle = (...lines: (string | number)[]) => ({
  productID: 1,
  phonesList: lines.map((identifier) => ({ identifier })),
});

it.each([
  [{ productID: 9, identifier: 987654321 }, '987654321', 'DNI', false, true],
  [bundle('944333444', 944111222), '944111222', 'CEX', false, true],
  [bundle(), '9999999999', 'DNI', false, true],
  [bundle(), '9999999999', 'RUC', false, false],
  [bundle(), '9999999999', 'DNI', true, false],
  [{ productID: 11, identifier: '912345678' }, '', 'DNI', false, false],
  [{ productID: 12, identifier: '912345678' }, '', 'DNI', false, false],
])(
  '%j has the campaign line "%s"; with %s, signed in by code: %s, it takes part: %s',
  (product, line, documentType, isByCode, takes) => {
    const selected = product as unknown as SelectedProduct;
    expect(campaignLine(selected)).toBe(line);
    expect(isEligible(selected, { documentType }, isByCode)).toBe(takes);
  },
);
