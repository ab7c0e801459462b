import { SelectedProduct } from '../core/products/product-records';
import { copiedService, filedService, reactivatedService } from './service-label';

it.each([
  [1, 'Zelkoran Total', 'Línea: Zelkoran Total', 'Hogar (1) 4567890'],
  [2, 'Vazu (1)4567890', 'Servicio: Hogar (1) 4567890', 'Vazu (1) 4567890'],
  [4, 'Duo Internet Fijo (1)4567890', 'Servicio: Hogar (1) 4567890', 'Dúo (1) 4567890'],
  [5, 'Duo Internet TV 14567890', 'Línea: Hogar 14567890', 'Dúo 14567890'],
  [7, 'Internet 14567890', 'Línea: Hogar 14567890', 'Internet 14567890'],
])(
  'names a product of kind %i in a cancellation, a reactivation and a copy of records',
  (productID, ...names) => {
    const product = { productID, identifier: '14567890', department: 'LIMA' } as SelectedProduct;
    expect([
      filedService(product),
      reactivatedService(product).join(': '),
      copiedService('services_transfer', product, ''),
    ]).toEqual(names);
  },
);
