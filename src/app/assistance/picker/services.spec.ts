import { servicesOf } from './services';

const part = (productID: number, identifier: string) => ({
  productID,
  identifier,
  productName: '',
  status: 'active',
});
const phonesList = [part(12, '911111111'), part(12, '922222222')];

it.each([
  ['a home with television', { productID: 3 }, ['TV', 'Fija']],
  ['a line of a bundle, after a sign-in with its number', { productID: 12 }, ['Red Móvil']],
  [
    'a bundle without television',
    { productID: 1, productInfo: [part(17, '14000001')], phonesList },
    ['Internet', 'Fija', '911111111', '922222222'],
  ],
  ['a bundle without lines', { productID: 1, productInfo: [part(21, '14000001')] }, ['TV']],
  [
    'a bundle whose home is not known',
    { productID: 1, phonesList },
    ['Internet', 'TV', 'Fija', '911111111', '922222222'],
  ],
])('offers a diagnosis only for the services and lines of %s', (_, product, offered) => {
  expect(servicesOf(product).map((one) => one.line?.identifier ?? one.label)).toEqual(offered);
});
