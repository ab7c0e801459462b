import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { PreSaleResults } from '../../orders/pre-sale/pre-sale-results';
import { summaryKind } from '../kinds/summary-kinds';
import { SummaryRequest, RemainingPlans } from '../request-records.service';
import { requestSalesEvent } from './request-sales';

const request = (type: SummaryRequest['type'], scope: SummaryRequest['scope'] = 'all') =>
  ({
    type,
    scope,
    reason: { motiveid: '44', motivo: 'No deseo indicar' },
    record: {
      initSuspensionDate: '2024-05-10 12:00:00.000',
      endSuspensionDate: '2024-05-25 12:00:00.000',
    },
    contact: {},
  }) as SummaryRequest;
const quota = [{ '@type': 'MobileQuota' }];
const record = (): PreSaleResults => ({
  salesID: 'S',
  responsePI: ['1', '2', '3'].map((id) => ({ id, characteristic: quota })),
  responseServiceAvailability: { offers: [] },
});
const bundle = {
  productID: 1,
  internetTechnology: 'HFC',
  values: { id: '1', productOfferingId: '70' },
  phonesList: [{ values: { id: '2' } }, { values: { id: '3' } }],
} as SelectedProduct;
const line = { productID: 9, values: { id: '2' } } as SelectedProduct;
const left = (id: number, productOfferingIdJX: string) => ({
  offer: { moreDetails: { productOfferingIdJX } },
  offeringsApiResponse: JSON.stringify([{ id }]),
});
const remaining = { home: left(1, '70'), mobile: left(2, '71') } as unknown as RemainingPlans;
const event = (wanted: SummaryRequest, product: SelectedProduct, plans: RemainingPlans | null) => {
  const sale = {
    request: { ...wanted, product, remaining: plans },
    customer: { documentType: 'DNI' } as CustomerModel,
    record: record(),
  };
  return requestSalesEvent(sale, summaryKind(wanted).sold!.sale(sale));
};
const codes = ({ commercialOperation }: ReturnType<typeof event>) =>
  commercialOperation.map(({ id, action, reason, additionalData }) =>
    [id, action, reason, additionalData.find(({ key }) => key === 'REASONCODE')?.value].join(' '),
  );

it.each([
  [
    'a suspension',
    request('suspension'),
    bundle,
    ['S-1 SUSPEND  CREQ6', 'S-2 SUSPEND  CREQ6', 'S-3 SUSPEND  CREQ6'],
  ],
  ['the suspension of a line', request('suspension2'), line, ['S-1 SUSPEND  CREQ6']],
  [
    'a cancellation',
    request('cancellation'),
    bundle,
    ['S-1 SUSPEND  SUREC', 'S-2 SUSPEND  SUREC', 'S-3 SUSPEND  SUREC'],
  ],
  [
    'the cancellation of the internet in a bundle',
    request('cancellation', 'partial'),
    bundle,
    ['S-1 MODIFY CAPL CHCVE', 'S-2 MODIFY CAPL CHCYM', 'S-3 MODIFY REPLACEOFFER CHUCO'],
  ],
] as const)('the sale of %s has these operations', (_, wanted, product, expected) => {
  expect(codes(event(wanted, product, remaining))).toEqual(expected);
});

it('a sale names the first day of a suspension, and the day on which the service is back', () => {
  const [operation] = event(request('suspension2'), line, null).commercialOperation;
  const dates = operation.additionalData.filter(({ key }) => /date/i.test(key));
  expect(dates.map(({ value }) => String(value).slice(0, 10))).toEqual([
    '2024-05-25',
    '2024-05-10',
  ]);
  expect(operation.product?.characteristic).toEqual([]); // the sale leaves out a line's quota
});

it('the cancellation of internet fails without the plan that remains', () => {
  expect(() => event(request('cancellation', 'partial'), bundle, null)).toThrow();
});
