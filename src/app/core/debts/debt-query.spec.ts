import { buildDebtQueryRequest, InvoicesRequest } from './debt-query';

const customer = { documentType: 'DNI', documentNumber: '40000001' };
const product = { productID: 2, identifier: '14567890', subscriberCode: 'S1' };
const line = { status: 'active', productID: 12, productName: '', identifier: '987654321' };

it.each([
  {
    name: 'a service that is paid by its number',
    more: { codeService: 'C', values: { ubigeo: '150101' } },
    sent: { codPayment: '14567890', documentNumber: '40000001', ubigeo: '1501' },
  },
  {
    name: 'any other service',
    more: { codeService: 'M' },
    sent: { codPayment: 'S1', documentNumber: '40000001-14567890', ubigeo: null },
  },
  {
    name: 'the bundle, with its first mobile line',
    more: {
      productID: 1,
      codeService: 'T',
      phonesList: [{ ...line, codeService: 'M' }, line],
    },
    sent: {
      products: [
        { codPayment: '14567890', codService: 'T', ubigeo: null },
        { codPayment: '987654321', codService: 'M' },
      ],
    },
  },
  {
    name: 'the bundle without mobile lines',
    more: { productID: 1, codeService: 'T' },
    sent: { products: [{ codPayment: '14567890', codService: 'T', ubigeo: null }] },
  },
])('asks for the debts of $name', ({ more, sent }) => {
  expect(buildDebtQueryRequest({ ...product, ...more }, customer)).toMatchObject(sent);
});

const subs = (...types: string[]) =>
  types.map((productType) => ({ productType, publicId: productType }));
it.each([
  {
    productType: 'bundle',
    subProducts: subs('broadband', 'cableTv', 'landline'),
    asked: 'landline',
  },
  { productType: 'bundle', subProducts: subs('other', 'broadband'), asked: 'broadband' },
  { productType: 'bundle', subProducts: subs('other', 'unknown'), asked: 'other' },
  { productType: 'mobile', subProducts: subs('broadband'), asked: 'own' },
  { productType: 'bundle', subProducts: [], asked: 'own' },
])('asks for the bills of $asked', ({ asked, ...more }) => {
  const qost = { ...product, originSystem: 'QOST', publicId: 'own', ...more };
  const { body } = buildDebtQueryRequest(qost, customer) as InvoicesRequest;
  expect(body.data.userPhone).toBe(asked);
});
