import { SelectedProduct } from '../../core/products/product-records';
import { formattedDataProductInventory, InventoryEntry } from './contract-data';
import { ContractSummary, monitoredType, shownTitle, typeLabel } from './contract-summary';

const price = (name: string, amount: number, taxIncluded = true) => [
  { name, taxIncluded, price: { amount }, taxRate: 3.6 },
];
const listed = (publicId: string) => [{ values: { publicId } }];
const phonesList = [{ values: { name: 'Total 40 GB', productPrice: 39.9 } }];
const entry: InventoryEntry = {
  publicId: '7',
  name: 'Vazu',
  relatedParty: [{ name: 'Ana Soto', nationalIdType: 'DNI', nationalId: '1' }],
  productPrice: price('Vazu', 20, false),
  productRelationship: [
    { product: { productType: 'broadband', productPrice: price('Internet', 50) } },
    { product: { productType: 'device', productPrice: price('Módem', 0) } },
  ],
};
const data = (
  products: object,
  more: Partial<InventoryEntry> = {},
  product: object = { subProducts: [{ productType: 'broadband' }, { productType: 'other' }] },
) =>
  formattedDataProductInventory(
    { publicId: '7', phonesList, ...product } as unknown as SelectedProduct,
    '',
    products,
    [{ publicId: '6' }, { ...entry, ...more }],
  );

it('the contract of a home names its own services, and no lines of a bundle', () => {
  expect(data({ hogar: listed('7'), jx: listed('8') })).toMatchObject({
    isHogar: true,
    isJx: false,
    fullName: 'Ana Soto',
    country: 'Peru',
    price: '23.60',
    productsIncludes: ['Internet fijo'],
    services: [{ name: 'Internet', price: 50 }],
  });
});

it('the contract of a bundle has its lines at the end', () => {
  expect(data({ jx: listed('7') })).toMatchObject({
    productsIncludes: ['Internet fijo', 'Telefonia Móvil'],
    services: [
      { name: 'Internet', price: 50 },
      { name: 'Total 40 GB', price: 39.9 },
    ],
  });
});

it.each([
  ['a mobile line', { mobile: listed('7') }],
  ['a line of a bundle', { jx: [{ phonesList: listed('7') }] }],
])('the contract of %s says what its plan allows', (_, products) => {
  const plan = {
    relatedParty: [{ nationalIdType: 'CE' }],
    characteristic: [{}, { value: { dataQuota: [{ dataAllowance: 30 }] } }],
    productRelationship: [
      { product: { name: 'Plan', characteristic: [{ name: 'VoiceCreditLimit', value: 1 }] } },
    ],
  };
  expect(data(products, plan)).toMatchObject({
    country: 'Extranjera',
    voiceCreditLimit: '1',
    sMSCreditLimit: undefined,
    numberGb: 30,
    services: [],
  });
});

it('the contract fails when a reply lacks its product', () => {
  expect(() => data({ mobile: listed('8') })).toThrow();
  expect(() => data({ mobile: listed('7') }, { publicId: '9' })).toThrow();
});

it.each([
  ['0130 Contrato de servicio - 7 móvil', 'Contrato de servicio', 'servicio', 'móvil'],
  ['Contrato Postpago', 'Contrato Postpago', 'postpago', 'Postpago'],
  [' Cartilla - 7 ', 'Cartilla - 7', '7', '7'],
])('the title "%s" is shown as "%s"', (title, shown, label, monitored) => {
  const contract: ContractSummary = { number: '1', title };
  expect([shownTitle(contract), typeLabel(contract), monitoredType(contract)]).toEqual([
    shown,
    label,
    monitored,
  ]);
});
