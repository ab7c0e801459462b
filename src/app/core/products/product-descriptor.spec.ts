import { ProductDescriptor } from './product-descriptor';

it.each([
  [{ productID: 1, department: 'CALLAO' }, 'Línea', 'Zelkoran Total (1)2345678'],
  [{ productID: 2, department: 'CUSCO' }, 'Servicio', 'Hogar (12)345678'],
  [{ productID: 6, department: 'Lima' }, 'Servicio', 'Hogar (12)345678'],
  [{ productID: 5, department: 'LIMA' }, 'Línea', 'Hogar 12345678'],
  [{ productID: 12 }, 'Línea', 'Móvil 12345678'],
  [{ productID: 16, productType: 'mobile' }, 'Línea', 'Móvil 12345678'],
  [{ productID: 6, identifier: '' }, 'Servicio', 'Hogar '],
])('%j is the %s "%s"', (product, label, name) => {
  const descriptor = new ProductDescriptor({ identifier: '12345678', ...product });
  expect(descriptor.getProductLabel()).toBe(label);
  expect(descriptor.getNameWithIdentifier()).toBe(name);
});
