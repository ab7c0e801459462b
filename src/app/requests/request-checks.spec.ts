import { SelectedProduct } from '../core/products/product-records';
import { RestrictionsReply } from '../core/restrictions/restrictions';
import { RequestCheck } from './request-check.service';
import {
  addOnCancellationCheck,
  anyCancellationCheck,
  cancellationCheck,
  copyCheck,
  shortCancellationCheck,
  shortSuspensionCheck,
  suspensionCheck,
} from './request-checks';

const none = () => undefined;
const order = (type: number, uniqueCode?: string) => ({ orders: [{ type, uniqueCode }] });
const left = (suspensionAvailableDays: number) => ({
  orders: [],
  body: { suspensionAvailableDays },
});
const lines = (count: number) => Array.from({ length: count }, () => ({}));

it.each<[string, RequestCheck, RestrictionsReply, string, object?]>([
  ['a suspension that nothing stops', suspensionCheck(), { orders: [] }, 'form/suspension'],
  [
    'an overdue bill',
    suspensionCheck(),
    { orders: [], overdueReceipts: 1 },
    'pending_debt/suspension/0',
  ],
  [
    'an order beside a bill',
    suspensionCheck(),
    { ...order(3, 'A'), overdueReceipts: 1 },
    'pending_migracion/suspension/A',
  ],
  [
    'a line with an order',
    shortSuspensionCheck(none),
    order(1),
    'pending_suspension/suspension2/0',
  ],
  ['enough days', shortSuspensionCheck(none), left(15), 'form/suspension2'],
  [
    'too few days',
    shortSuspensionCheck(none),
    left(14),
    'complete_days_suspension/days_completes/14',
  ],
  ['no days', shortSuspensionCheck(none), left(0), 'complete_days_suspension/days_completes/0'],
  [
    'a reply without the days that are left',
    shortSuspensionCheck(none),
    { orders: [] },
    'form/suspension2',
  ],
  [
    'a cancellation while one is under way',
    cancellationCheck(none),
    order(2, 'B'),
    'pending_baja/cancellation/B',
  ],
  [
    'a cancellation while one is listed after a suspension',
    cancellationCheck(none),
    {
      orders: [
        { type: 1, uniqueCode: 'A' },
        { type: 2, uniqueCode: 'B' },
      ],
    },
    'pending_baja/cancellation/B',
  ],
  [
    'a cancellation while a suspension is under way',
    cancellationCheck(none),
    order(1),
    'assistance-request-select-type-cancellation',
  ],
  [
    'a cancellation while one by an adviser is under way',
    anyCancellationCheck,
    { orders: [{ type: 2, uniqueCode: 'B', origin: 'DUROVAZA' }] },
    'pending_baja_traza/cancellation/B',
  ],
  [
    'a cancellation while one by the app is under way',
    anyCancellationCheck,
    { orders: [{ type: 2, uniqueCode: 'B', origin: 'QZ' }] },
    'pending_baja/cancellation/B',
  ],
  [
    'the cancellation of a service without parts',
    cancellationCheck(none),
    { orders: [] },
    'form/cancellation/all',
    { productID: 14 },
  ],
  [
    'the cancellation of a line',
    shortCancellationCheck(none),
    { orders: [] },
    'form/cancellation2/all',
    { productID: 9 },
  ],
  [
    'the cancellation of an add-on',
    addOnCancellationCheck,
    { orders: [] },
    'form/cancel_additional_service',
  ],
  [
    'the cancellation of an add-on while one is under way',
    addOnCancellationCheck,
    order(99),
    'pending_device/cancel_svas/0',
  ],
  ['a copy', copyCheck('temporal_suspension', none), { orders: [] }, 'form/temporal_suspension'],
  [
    'a copy for one line of many',
    copyCheck('chip_replacements', none),
    { orders: [] },
    'assistance-select-line/chip_replacements',
    { productID: 1, phonesList: lines(2) },
  ],
  [
    'a copy for the only line',
    copyCheck('chip_replacements', none),
    { orders: [] },
    'form/chip_replacements',
    { productID: 1, phonesList: lines(1) },
  ],
])('the check leads to the right page: %s', (_, check, reply, end, product = { productID: 2 }) => {
  const target = check.next(reply, product as SelectedProduct).join('/');
  expect(target.endsWith(`/${end}`), target).toBe(true);
});
