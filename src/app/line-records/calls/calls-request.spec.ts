import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { CallsTrafficOptionTable, isSold, optionsFor } from './call-options';
import { callsRequestRecord } from './calls-request';

const { optionA, optionB, optionC } = CallsTrafficOptionTable;

it.each([
  [{ productID: 11 }, [optionC]],
  [{ productID: 10 }, [optionC]],
  [{ productID: 9 }, [optionA, optionB, optionC]],
  [{ productID: 12 }, [optionA, optionB, optionC]],
  [{ productID: 1, originSystem: 'KETU' }, [optionA, optionB, optionC]],
  [{ productID: 4, originSystem: 'QOST' }, [optionA, optionB]],
  [{ productID: 5 }, []],
])('%j can ask only for the records that its kind of product has', (line, options) => {
  expect(optionsFor(line)).toEqual(options);
});

it('only the subscription of a home service is sold', () => {
  expect([9, 12, 2, 1].map((productID) => isSold(optionA, { productID }))).toEqual([
    false,
    false,
    true,
    true,
  ]);
  expect(isSold(optionB, { productID: 2 })).toBe(false);
});

const line = (productID: number, more: object = {}) =>
  ({ productID, identifier: '951500001', ...more }) as SelectedProduct;
const bundle = line(1, { identifier: '15150003', originSystem: 'KETU' });

it.each([
  [
    'a line of a bundle under its own number',
    { option: optionB, product: bundle, line: line(12) },
    {
      identifierNumber: '951500001',
      originProductType: 'JX',
      visorProductType: 'Móvil - Mobile',
      isAutomatic: false,
    },
  ],
  [
    'the home of a bundle',
    { option: optionA, product: bundle, line: bundle },
    { identifierNumber: '15150003', visorProductType: 'Fija - JX' },
  ],
  [
    'the last bill of a postpaid line with its cycle',
    { option: optionB, product: line(9, { values: { cycleBilling: '05' } }), line: line(9) },
    { isAutomatic: true, cycleBilling: 5 },
  ],
])('sends a request for %s', (_, request, record) => {
  const customer = { documentType: 'DNI', email: 'ana@example.com' } as CustomerModel;
  const filed = callsRequestRecord({
    customer,
    email: 'a@b.pe',
    openedAt: new Date(),
    ...request,
  });
  const customerEmail = 'a@b.pe';
  expect(filed).toMatchObject({ transactionType: request.option.id, customerEmail, ...record });
  expect('cycleBilling' in filed).toBe('cycleBilling' in record);
});
