import { ContractedProduct } from '../products/product-records';
import { productFor } from './qpr-change-product.service';

const PREPAID = '/intranet/deeplink/qpr-recarga';
const POSTPAID = '/intranet/deeplink/qpr-cplmovil';
const HOME = '/intranet/gestion-hogar';
const BUNDLE = 'Zelkoran Total';
const FAULT = '/intranet/assistance-traza/assistance-select/autodiagn%C3%B3stico_internet_post';

it.each([
  { target: POSTPAID, selected: 'Postpago', has: ['Postpago'], opens: 'selected' },
  { target: POSTPAID, selected: 'Vazu', has: ['Vazu', 'Postpago'], opens: 'Postpago' },
  { target: POSTPAID, selected: 'Vazu', has: ['Vazu', 'Postpago suspended'], opens: undefined },
  { target: POSTPAID, selected: BUNDLE, has: [BUNDLE], opens: 'selected' },
  { target: POSTPAID, selected: BUNDLE, has: [BUNDLE, 'Postpago'], opens: 'Postpago' },
  { target: POSTPAID, selected: 'Prepago', has: ['Prepago', BUNDLE], opens: BUNDLE },
  { target: HOME, selected: 'Prepago', has: ['Vazu suspended', 'Prepago', 'TV'], opens: 'TV' },
  { target: HOME, selected: BUNDLE, has: ['Vazu'], opens: 'selected' },
  { target: PREPAID, selected: 'Vazu', has: ['Rodived', 'Prepago'], opens: 'Prepago' },
  { target: PREPAID, selected: 'Rodived', has: ['Rodived', 'Prepago'], opens: 'Prepago' },
  {
    target: PREPAID,
    selected: 'Rodived',
    has: ['Rodived', 'Prepago suspended'],
    opens: 'selected',
  },
  { target: PREPAID, selected: 'Rodived', has: ['Rodived suspended'], opens: 'selected' },
  { target: FAULT, selected: 'Vazu', has: ['Postpago'], opens: 'Postpago' },
  { target: '/intranet/store', selected: 'Vazu', has: ['Postpago'], opens: 'selected' },
])(
  'with $selected selected, of $has, the link $target is about: $opens',
  ({ target, selected, has, opens }) => {
    const products = has.map((text) => {
      const productName = text.replace(' suspended', '');
      const status = text === productName ? 'active' : 'suspended';
      return { productName, status } as ContractedProduct;
    });
    const found = productFor(target, selected, products);
    expect(typeof found === 'object' ? found.productName : found).toBe(opens);
  },
);
