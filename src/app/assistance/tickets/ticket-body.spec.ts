import { SelectedProduct } from '../../core/products/product-records';
import { getParseBodyCreate, getParseBodyCreateAveria } from './ticket-body';

const customer = { documentType: 'DNI', documentNumber: '46000001' };
const home = (more: object = {}) =>
  ({
    productID: 2,
    identifier: '12345678',
    originSystem: 'KETU',
    internetTechnology: 'HFC',
    subProducts: [
      { productType: 'broadband', publicId: 'B-1' },
      { productType: 'cableTv', publicId: 'T-1' },
    ],
    ...more,
  }) as SelectedProduct;
const qost = home({ originSystem: 'QOST' });

const values = (ticket: ReturnType<typeof getParseBodyCreate>) =>
  ticket?.additionalData.map(({ key, value }) => `${key} ${String(value)}`).slice(2);

it.each<[string, Parameters<typeof getParseBodyCreate>, object, string[]]>([
  [
    'reads the networks',
    [customer, home(), 'CREDENTIAL'],
    {
      subOperation: '20',
      description: 'WIFI',
      relatedObject: { involvement: 'broadband', reference: '12345678' },
    },
    ['productIdentifier phone', 'technology HFC', 'useCase CREDENTIAL', 'action REQUEST'],
  ],
  [
    'reads which networks are visible',
    [customer, home({ productID: 7 }), 'BAND_STATUS'],
    { subOperation: '22' },
    ['productIdentifier serviceCode', 'technology HFC', 'useCase BAND_STATUS'],
  ],
  [
    'hides a network',
    [customer, home(), 'TOGGLE_BAND', 'HIDDEN', '2.4 GHz'],
    { subOperation: '21', bandFrequency: '2.4' },
    ['productIdentifier phone', 'technology HFC', 'useCase TOGGLE_BAND', 'action HIDDEN'],
  ],
  [
    'adds a port rule',
    [customer, qost, 'NAT', 'ADD'],
    {
      subOperation: '26',
      description: 'averia',
      relatedObject: { involvement: 'broadband', reference: 'B-1' },
    },
    ['productIdentifier phone', 'technology HFC', 'useCase NAT', 'accion-wifi ADD'],
  ],
  [
    'restarts decoders',
    [customer, qost, 'REFRESH', 'REFRESH'],
    { subOperation: '55', relatedObject: { involvement: 'cableTv', reference: 'T-1' } },
    ['productIdentifier phone', 'technology HFC', 'useCase REFRESH', 'action REFRESH'],
  ],
])('a ticket that %s', (_, about, fields, entries) => {
  const ticket = getParseBodyCreate(...about);
  expect(ticket).toMatchObject({ priority: 3, severity: 'minor', ...fields });
  expect(values(ticket)).toEqual(entries);
});

it('a television fault names its use case only over IP', () => {
  const { relatedObject, severity } = getParseBodyCreateAveria(customer, qost, 'cableTv')!;
  expect([severity, relatedObject.reference]).toEqual(['catastrophic', 'T-1']);
  expect(values(getParseBodyCreateAveria(customer, home(), 'cableTv'))).toEqual([
    'productIdentifier phone',
  ]);
  expect(values(getParseBodyCreateAveria(customer, home(), 'IPTV'))).toEqual([
    'productIdentifier phone',
    'useCase IPTV',
    'technology HFC',
  ]);
});

it('there is nothing to send for a service that the product lacks', () => {
  const phone = home({ originSystem: 'QOST', subProducts: [{ productType: 'landline' }] });
  expect(getParseBodyCreate(customer, phone, 'REBOOT')).toBeNull();
  expect(getParseBodyCreateAveria(customer, phone, 'cableTv')).toBeNull();
});
