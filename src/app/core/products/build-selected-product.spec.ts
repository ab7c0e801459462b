import { buildSelectedProduct } from './build-selected-product';
import { ContractedProduct } from './product-records';

const base = { status: 'active', productName: '', identifier: '1' };
const video = {
  frameworkAgreementId: 'partner',
  offeringId: 'offer',
  products: [
    {
      id: '7',
      name: 'Combo+',
      productCharacteristics: [
        { characteristic: 'plataforma', value: 'VORNE' },
        { characteristic: 'serviceId', value: 's1' },
      ],
    },
  ],
};

it('takes the values of a bundle from its home service, also when it is selected again', () => {
  const home = { ...base, productID: 13, values: { originSystem: 'KETU' } };
  const bundle: ContractedProduct = {
    ...base,
    productID: 1,
    values: { originSystem: 'QOST', ubigeo: '1501' },
    productInfo: [home],
  };
  const selected = buildSelectedProduct(bundle, { widgets: [], balances: [] });
  expect(selected).toMatchObject({
    originSystem: 'KETU',
    ubigeo: '1501',
    widgets: null,
    balances: [],
  });
  expect(buildSelectedProduct(selected, {}).originSystem).toBe('KETU');
});

it('finds partner subscriptions in the first service that can have them', () => {
  const product: ContractedProduct = {
    ...base,
    productID: 4,
    subProducts: [{ productType: 'broadband', subscriptionList: [video] }],
  };
  expect(buildSelectedProduct(product, {})).toMatchObject({
    hasBO: true,
    hasZunfo: false,
    ott: [{ ottId: '7', ottName: 'Combo+', productId: 'offer', serviceId: 's1' }],
  });
  const withTv = { ...product, subProducts: [{ productType: 'cableTv' }, ...product.subProducts!] };
  expect(buildSelectedProduct(withTv, {}).hasBO).toBe(false); // TV decides, even without a subscription
});
