import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { getSalesAction } from './sales-action';
import { salesEvent } from './sales-event';

it('marks an add-on as an addition to the plan', () => {
  const [service] = salesEvent(
    {
      createdAt: '',
      isTechnologyChanged: false,
      services: [{ name: '', action: getSalesAction('SVA'), product: { id: 1 }, isAddOn: true }],
    },
    {
      salesId: 'S1',
      customer: {} as CustomerModel,
      product: { productID: 2 } as SelectedProduct,
    },
  ).commercialOperation;
  expect(service).toMatchObject({ action: 'PROVIDE', reason: 'ADD' });
  const flags = ['CAPL', 'ALTA', 'ADD'].map(
    (name) => service.additionalData.find(({ key }) => key === name)?.value,
  );
  expect(flags).toEqual(['false', 'true', 'true']);
});
