import { servicesOf } from './services';

const parts = (...types: string[]) => types.map((productType) => ({ productType }));
const line = { productID: 12, productName: 'Postpago', identifier: '987654321', status: 'active' };

it.each([
  ['a duo with television', { productID: 3, subProducts: [] }, ['TV', 'Fija']],
  [
    'a bundle without television',
    { productID: 1, subProducts: parts('landline', 'broadband'), phonesList: [line] },
    ['Internet', 'Fija', 'Red Móvil'],
  ],
  ['a bundle without mobile lines', { productID: 1, subProducts: parts('cableTv') }, ['TV']],
  [
    'a bundle whose home services are not listed',
    { productID: 1, phonesList: [line] },
    ['Internet', 'TV', 'Fija', 'Red Móvil'],
  ],
])('offers a diagnosis only for the services of %s', (_, product, offered) => {
  expect(servicesOf(product).map(({ label }) => label)).toEqual(offered);
});
