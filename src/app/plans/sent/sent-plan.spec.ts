import { SelectedProduct } from '../../core/products/product-records';
import { SelectedOffer } from '../../orders/catalogue/selected-offer';
import { sentHomePlan } from './sent-plan';

const home = { productID: 2, identifier: '14567890', department: 'LIMA', originSystem: 'QOST' };
const offer = {
  uniqueCode: 'A-1',
  productShortName: 'Vazu 400',
  hasBono: true,
  bonos: [{ bonoDataSpeed: '1000Mbps', bonoDuration: 2 }],
  discounts: [{ discountAmountWithTax: 20 }],
  moreDetails: { needsScheduling: true },
};

it.each<[string, object, object, string, string[]]>([
  [
    'with a visit',
    home,
    offer,
    'visita técnica',
    ['Vazu 400', '(1)4567890', 'S/ 20.00', '1000Mbps x 2 meses', 'A-1'],
  ],
  [
    'without a telephone line, bonus or discount',
    { ...home, productID: 8 },
    { uniqueCode: 'A-1' },
    'dentro de 1 día hábil',
    ['14567890', 'A-1'],
  ],
  ['of the older back office', { ...home, originSystem: 'KETU' }, offer, '01 día hábil', []],
])('confirms a home plan %s', (_, product, sent, text, values) => {
  const { lines, rows, code } = sentHomePlan(sent as SelectedOffer, product as SelectedProduct);
  expect(lines[0]).toContain(text);
  expect(rows.map(([, value]) => value).filter(Boolean)).toEqual(values);
  expect(code).toBe(rows.length ? '' : 'A-1');
});
