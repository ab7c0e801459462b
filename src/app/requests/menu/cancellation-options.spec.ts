import { ProductTypes as P } from '../../core/products/product-types';
import { cancellationOptions } from './cancellation-options';

const part = (productID: number) => ({
  productID,
  productName: '',
  identifier: '987654321',
  status: 'active',
});
const bundle = (originSystem: string, home: number) => ({
  productID: 1,
  originSystem,
  productInfo: [part(home)],
  phonesList: [part(P.POSTPAGO_JX)],
});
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
    bundle('QOST', P.TRIO_JX),
    [INTERNET, 'Todo mi servicio Zelkoran Total (internet, tv, voz y móvil)'],
  ],
  [
    'a bundle of an older back office',
    bundle('KETU', P.TRIO_JX),
    [INTERNET, 'Todo mi servicio Hogar (internet, tv, voz)'],
  ],
  [
    'a bundle without mobile lines',
    { ...bundle('QOST', P.DUO_INTERNET_FIJO_JX), phonesList: [] },
    [INTERNET, 'Todo mi servicio Zelkoran Total (internet, voz)'],
  ],
  [
    'a bundle whose home has only internet',
    bundle('QOST', P.INTERNET_JX),
    ['Todo mi servicio Zelkoran Total (internet y móvil)'],
  ],
  [
    'a bundle without internet',
    bundle('KETU', P.DUO_TV_FIJO_JX),
    ['Todo mi servicio Hogar (tv, voz)'],
  ],
])('offers what can be cancelled of %s', (_, product, offered) => {
  expect(cancellationOptions(product).map(({ title, detail }) => `${title} ${detail}`)).toEqual(
    offered,
  );
});
