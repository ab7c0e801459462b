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

it('the sale names the line, the new plan and the reason', () => {
  const [operation] = migrationEvent(migration, record).commercialOperation;
  expect(operation).toMatchObject({
    name: 'LINEA PREPAGO',
    action: 'MODIFY',
    reason: 'CAPL',
  });
  expect(operation.productOfferings).toEqual([offering]);
  expect(operation.additionalData).toContainEqual({ key: 'REASONCODE', value: 'CHUCO' });
  const why = operation.additionalData.filter(({ key }) => key.startsWith('reason'));
  expect(why.map(({ value }) => value)).toEqual(['46', 'Solicitud del cliente']);
});

it('the sale says twice whether the network technology changes', () => {
  const { additionalData } = migrationEvent(migration, record);
  const said = additionalData.filter(({ key }) => key === 'IS_NETWORK_TECHNOLOGY_CHANGED');
  expect(said.map(({ value }) => value)).toEqual([false, false]);
});

it('the sale fails when the catalogue has not sent the plan', () => {
  expect(() =>
    migrationEvent({ ...migration, plan: { ...plan, offering: undefined } }, record),
  ).toThrow();
});

it.each([
  [undefined, 'isNoAcotada', false],
  ['', 'isNoAcotada', true],
  ['P', 'isNoAcotada', false],
  ['P', 'acotada', true],
] as const)(
  'billing place "%s", plan "%s": an adviser makes the change: %s',
  (value, typeFLow, isByHand) => {
    const additionalData = value === undefined ? [] : [{ key: 'PlaceBillingId', value }];
    expect(isMovedByHand({ ...line, additionalData }, { ...plan, typeFLow })).toBe(isByHand);
  },
);

it('an adviser gets the e-mail address that was typed, and only bonuses with a description', () => {
  const { customer, productOffering } = migrationByHand(migration);
  expect(customer.email).toBe('yo@example.com');
  expect(productOffering.bonos).toEqual([{ bonoId: 'B', bonoDescription: 'Doble' }]);
});
