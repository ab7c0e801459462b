import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { cancellationEvent } from './scheduled-cancellation.service';

const product = { productID: 2, values: { id: '1' } } as SelectedProduct;
const record = { salesID: 'S', responsePI: [{ id: '1' }] };

it.each([
  ['12/06/2025', 'SUSPEND', 'SUREC', '2025-06-12', 'APPAUTOGESTION'],
  ['', 'CEASE', 'CREQ', '', 'VISOR'],
])('a cancellation on "%s" is sold as %s, %s', (selectDate, action, code, day, origin) => {
  const event = cancellationEvent(
    {
      selectDate,
      initialDateForSuspension: '2025-06-12',
      email: 'yo@example.com',
      motiveId: '45',
      contentReason: 'Económico',
    },
    { documentType: 'DNI' } as CustomerModel,
    product,
    record,
  );
  const [operation] = event.commercialOperation;
  const value = (pairs: typeof operation.additionalData, name: string) =>
    pairs.find(({ key }) => key === name)?.value;
  expect([operation.action, value(operation.additionalData, 'REASONCODE')]).toEqual([action, code]);
  expect(value(operation.additionalData, 'initialDateForSuspension')).toBe(day);
  expect(value(operation.additionalData, 'reasonCodeRetencion')).toBe('45');
  expect(value(operation.additionalData, 'reasonTextRetencion')).toBe('Económico');
  expect(value(event.additionalData, 'aplicationOrigin')).toBe(origin);
});
