import { CustomerModel } from '../core/customer/customer.service';
import { SelectedProduct } from '../core/products/product-records';
import { cancellationRequest, RequestFormValues, suspensionRequest } from './build-request';

const customer = {
  documentType: 'DNI',
  documentNumber: '1',
  firstName: 'Ana',
  lastName: 'Paz',
} as CustomerModel;
const home = {
  productID: 2,
  identifier: '14567890',
  originSystem: 'KETU',
  subscriberCode: 'S',
  province: 'LIMA',
} as SelectedProduct;
const bundle = {
  ...home,
  productID: 1,
  productInfo: [{ identifier: '777', productPS: 31, internetSpeed: 400 }],
  phonesList: [{ identifier: '9' }, { identifier: '8' }],
} as unknown as SelectedProduct;
const form: RequestFormValues = {
  reason: { motiveid: '44', motivo: 'No deseo indicar' },
  acceptedAt: '2024-05-01 13:30:00.000',
  email: 'ana@correo.pe',
  phone: '987654321',
};
const range = { from: new Date(2024, 4, 17), to: new Date(2024, 4, 31) };

const who = {
  documentType: 'DNI',
  documentNumber: '1',
  customerFirstName: 'Ana',
  customerLastName: 'Paz',
  originSystem: 'KETU',
  motiveId: 44,
  acceptanceContractDate: form.acceptedAt,
  contactEmail: form.email,
};
const ofBundle = {
  originProductType: 'JX',
  productID: 1,
  productPS: '31',
  internetSpeed: 400,
  mobilesJX: [{ phone: '9' }, { phone: '8' }],
  subscriberCode: 'S',
  contactPhone: form.phone,
};
const rest = {
  transactionType: 'SUSPENSION',
  initSuspensionDate: '2024-05-17 12:00:00.000',
  endSuspensionDate: '2024-06-01 12:00:00.000',
  reconnectionDate: '01/06/2024',
};

it.each([
  [
    'the suspension of a home',
    suspensionRequest(customer, home, form, range),
    { ...who, ...rest, originProductType: 'HOGAR', productID: 2, identifierNumber: '14567890' },
  ],
  [
    'the suspension of a bundle',
    suspensionRequest(customer, bundle, form, range),
    { ...who, ...rest, ...ofBundle, identifierNumber: '777' },
  ],
  [
    'the cancellation of a home',
    cancellationRequest(customer, home, form, 'all'),
    {
      ...who,
      transactionType: 'BAJA',
      bajaType: 'TOTAL',
      originProductType: 'HOGAR',
      productID: 2,
      identifierNumber: '14567890',
      subscriberCode: 'S',
      province: 'LIMA',
    },
  ],
  [
    'the cancellation of the internet in a bundle',
    cancellationRequest(customer, bundle, form, 'partial'),
    {
      ...who,
      ...ofBundle,
      transactionType: 'BAJA',
      bajaType: 'PARTIAL',
      identifierNumber: '14567890',
    },
  ],
])('the request for %s has these fields and no others', (_, record, expected) => {
  expect(record).toStrictEqual(expected);
});
