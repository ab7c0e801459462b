import { cancellationOptions } from './cancellation-options';

const line = { productID: 12, productName: 'Postpago', identifier: '987654321', status: 'active' };
const bundle = (originSystem: string, ...types: string[]) => ({
  productID: 1,
  originSystem,
  subProducts: types.map((productType) => ({ productType })),
  phonesList: [line],
});
const TRIO = ['landline', 'broadband', 'cableTv'];
const INTERNET = 'Solo mi servicio de internet ';

it.each([
  ['a trio', { productID: 2 }, [INTERNET, 'Todo mi servicio Hogar (internet, tv, voz)']],
  [
    'television and internet',
    { productID: 5 },
    [INTERNET, 'Todo mi servicio Hogar (internet, tv)'],
  ],
  [
    'a bundle of the newer back office',
    bundle('QOST', ...TRIO),
    [INTERNET, 'Todo mi servicio Zelkoran Total (internet, tv, voz y móvil)'],
  ],
  [
    'a bundle of an older back office',
    bundle('KETU', ...TRIO),
    [INTERNET, 'Todo mi servicio Hogar (internet, tv, voz)'],
  ],
  [
    'a bundle without mobile lines',
    { ...bundle('QOST', 'broadband', 'landline'), phonesList: [] },
    [INTERNET, 'Todo mi servicio Zelkoran Total (internet, voz)'],
  ],
  [
    'a bundle whose home has only internet',
    bundle('QOST', 'broadband'),
    ['Todo mi servicio Zelkoran Total (internet y móvil)'],
  ],
  [
    'a bundle without internet',
    bundle('KETU', 'landline', 'cableTv'),
    ['Todo mi servicio Hogar (tv, voz)'],
  ],
])('offers what can be cancelled of %s', (_, product, offered) => {
  expect(cancellationOptions(product).map(({ title, detail }) => `${title} ${detail}`)).toEqual(
    offered,
  );
});
