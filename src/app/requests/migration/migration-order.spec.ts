import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import type { PrepaidPlanCard } from '../../plans/postpaid/prepaid-plan';
import { isMovedByHand, Migration, migrationByHand, migrationEvent } from './migration-order';

const offering = { id: 'O' };
const plan = {
  offering,
  offeringId: '7',
  typeFLow: 'isNoAcotada',
  bonos: [{ bonoId: 'B', bonoDescription: 'Doble' }, { bonoId: 'C' }],
} as PrepaidPlanCard;
const line = { productID: 11, identifier: '9', values: { id: '1' } } as SelectedProduct;
const migration = {
  customer: { documentType: 'DNI' } as CustomerModel,
  line,
  plan,
  reason: { motiveid: '46', motivo: 'Solicitud del cliente' },
  email: 'yo@example.com',
} as Migration;
const record = { salesID: 'S', responsePI: [{ id: '1' }] };

it('a sale names the line, its plan and why', () => {
  const [operation] = migrationEvent(migration, record).commercialOperation;
  expect(operation).toMatchObject({
    name: 'LINEA PREPAGO',
    action: 'MODIFY',
    reason: 'REPLACEOFFER',
  });
  expect(operation.productOfferings).toEqual([offering]);
  const why = operation.additionalData.filter(({ key }) => key.startsWith('reason'));
  expect(why.map(({ value }) => value)).toEqual(['46', 'Solicitud del cliente']);
});

it('the sales back end hears twice whether the network changes', () => {
  const { additionalData } = migrationEvent(migration, record);
  const said = additionalData.filter(({ key }) => key === 'IS_NETWORK_TECHNOLOGY_CHANGED');
  expect(said.map(({ value }) => value)).toEqual([false, false]);
});

it('a plan that the catalogue has not sent is not ordered', () => {
  expect(() =>
    migrationEvent({ ...migration, plan: { ...plan, offering: undefined } }, record),
  ).toThrow();
});

it.each([
  [undefined, 'isNoAcotada', false],
  ['', 'isNoAcotada', true],
  ['P', 'isNoAcotada', false],
  ['P', 'acotada', true],
] as const)('billing place %s, plan %s: by hand %s', (value, typeFLow, isByHand) => {
  const additionalData = value === undefined ? [] : [{ key: 'PlaceBillingId', value }];
  expect(isMovedByHand({ ...line, additionalData }, { ...plan, typeFLow })).toBe(isByHand);
});

it('an adviser writes to the address that was typed, and gets whole bonuses only', () => {
  const { customer, productOffering } = migrationByHand(migration);
  expect(customer.email).toBe('yo@example.com');
  expect(productOffering.bonos).toEqual([{ bonoId: 'B', bonoDescription: 'Doble' }]);
});
