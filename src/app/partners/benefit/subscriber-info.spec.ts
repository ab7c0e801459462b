import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { benefitOf, partnerLine } from './subscriber-info';

const DAY = '2024-03-01T03:30:00Z';
const redirectLink = 'https://partner.example/account';
const info = (statusPartnerId?: number | string, statusPartnerDesc?: string, date?: string) => ({
  subscriptions: [
    { userSubscriptionsData: { statusPartnerId, statusPartnerDesc, subscriptionDate: date } },
  ],
  redirectLink,
});

it.each([
  [null, { state: 'new' }],
  [{ subscriptions: [] }, { state: 'new' }],
  [{ subscriptions: [{}] }, { state: 'offered' }],
  [info(12, 'CLIENT_ACTIVATE', DAY), { state: 'active', since: new Date(DAY), identifier: '' }],
  [info('28', 'ACTIVATION_SUCCESS'), { state: 'active', since: null }],
  [info(12, 'ACTIVATION_SUCCESS', DAY), { state: 'pending', link: redirectLink }],
  [info(12, 'ACTIVATION_SUCCESS'), { state: 'offered' }],
  [
    { ...info(10, 'PENDING', DAY), redirectLink: 'javascript:alert(1)' },
    { state: 'pending', link: '' },
  ],
])('reads the status of the line from %j', (reply, benefit) => {
  expect(benefitOf(reply)).toMatchObject(benefit);
});

it.each([
  [['landline', 'broadband', 'cableTv'], '1-cableTv'],
  [['landline', 'broadband'], '1-broadband'],
  [['landline'], null],
])('the partner knows a home with %j by %s', (services, line) => {
  const subProducts = services.map((productType) => ({ productType, publicId: productType }));
  const home = { subProducts } as unknown as SelectedProduct;
  expect(partnerLine(home, { documentNumber: '1' } as CustomerModel)).toBe(line);
});
