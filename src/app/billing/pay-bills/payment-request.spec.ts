import { SelectedProduct } from '../../core/products/product-records';
import { billRows } from '../bill-rows';
import { paymentItems } from './payment-request';

const product = {
  productID: 9,
  productName: 'Postpago',
  identifier: '12345678',
  parkType: 'QOST',
  department: 'LIMA',
} as SelectedProduct;

const bill = { billNo: 'S1', dueDate: '2021-05-17', invoiceAmount: '45.90', codService: 'C' };
const invoice = {
  invoiceNumber: 'S2',
  originalInvoiceDate: '20210427',
  invoiceDate: '20210517',
  taxTotal: '45.90',
  codService: 'T',
};

it.each([
  {
    more: {},
    item: { analyticsCode: 'Movil_ST', displayedText: '12345678', itemName: 'Postpago' },
  },
  { more: { parkType: 'KETU' }, item: { displayedText: '(1)2345678', antiFraud2: '12345678' } },
  { more: { parkType: 'KETU', department: 'CALLAO' }, item: { displayedText: '(1)2345678' } },
  {
    more: { parkType: 'KETU', department: 'CUSCO' },
    item: { serviceCodeConciliation: '(12)345678' },
  },
  { more: { parkType: 'KETU', department: undefined }, item: { displayedText: '12345678' } },
  { more: { productID: 14 }, item: { itemName: 'Mono Postpago', analyticsCode: 'Mono_Internet' } },
  { more: { productID: 1 }, item: { analyticsCode: 'Movil_JX' } },
  { more: { productID: 1 }, touched: 'T', item: { analyticsCode: 'Trio_JX' } },
  { more: {}, item: { itemId: 'S1', itemInvoiceDate: '20210517', itemServiceCode: 'C' } },
  { more: {}, bill: { dueDate: '' }, item: { itemInvoiceDate: '' } },
  {
    more: {},
    debts: { invoiceList: [invoice] },
    item: { itemId: 'S2', itemInvoiceDate: '20210427', itemServiceCode: 'T', amount: '45.90' },
  },
])('the payment page gets $item for $more', ({ more, item, touched = 'C', debts, bill: of }) => {
  const rows = billRows(debts ?? [{ ...bill, ...of }]).map((row) => ({ ...row, selected: true }));
  expect(paymentItems({ ...product, ...more }, rows, touched)).toEqual([
    expect.objectContaining(item),
  ]);
});
