import { SelectedProduct } from '../../core/products/product-records';
import { ordersQueryFor, requestCard } from './registered-request';

it.each([
  [
    { productID: 9, identifier: '987654321', productName: 'Postpago' },
    'hogar',
    '987 654 321 Postpago',
  ],
  [
    {
      productID: 2,
      identifier: '14567890',
      productName: 'Vazu',
      department: 'LIMA',
      originSystem: 'KETU',
    },
    'hogar',
    '(1)4567890 Vazu',
  ],
  [{ productID: 1, identifier: '14567890', originSystem: 'KETU' }, 'jx', 'Zelkoran Total'],
  [{ productID: 1, identifier: '14567890', originSystem: 'QOST' }, 'qost', undefined],
])('the requests of %j are asked for in the form "%s"', (product, form, ownName) => {
  expect(ordersQueryFor(product as SelectedProduct)).toMatchObject({ form, ownName });
});

it('a card has only the rows that the request fills, and no title or state for unknown words', () => {
  expect(
    requestCard(
      { tipoDesc: 'SUSPENSION', estadoDesc: 'COMPLETADO', dias: 15, fechaBaja: '' },
      'Vazu',
    ),
  ).toMatchObject({
    title: 'Suspensión',
    status: 'Ejecutado',
    rows: [
      { label: 'Días:', value: 15 },
      { label: 'Producto:', value: 'Vazu' },
    ],
  });
  expect(requestCard({ tipoDesc: 'constructor', estadoDesc: 'toString' })).toMatchObject({
    title: '',
    status: '',
    rows: [],
  });
});
