import { CustomerModel } from '../../../core/customer/customer.service';
import { SelectedProduct } from '../../../core/products/product-records';
import { accountQueries } from './account-query';

it('a query to the account back end names an empty field without a value', () => {
  const customer = { documentType: 'DNI', documentNumber: '1' } as CustomerModel;
  const product = {
    productID: 5,
    originSystem: 'QOST',
    values: { relatedPartyFullName: 'Ana & Co' },
    additionalData: [
      { key: 'SUBSCRIBER_ID_CABLETV', value: 'T' },
      { key: 'SUBSCRIBER_ID_BROADBAND', value: 'B' },
    ],
    subProducts: [
      { productType: 'broadband', publicId: '8' },
      {
        productType: 'cableTv',
        publicId: '7',
        fulfillmentCode: 'F1',
        svaChannels: [{}, { fulfillmentCode: 'F2' }],
      },
    ],
  } as unknown as SelectedProduct;
  const who = { customer, product };
  const last = 'aditionalInfo3&aditionalInfo4&aditionalInfo5&aditionalInfo6&aditionalInfo7';
  expect(accountQueries.CPS(who, { boName: 'TV APP' })).toBe(
    `documentType&document&telephone&aditionalInfo1=DNI-1-7&aditionalInfo2=TV%20APP%7CF1%7CF2&${last}&aditionalInfo8&aditionalInfo9&aditionalInfo10=CPS`,
  );
  const record = new URLSearchParams(accountQueries.RU(who, 'a@b.pe', 'x-1')).get('aditionalInfo2');
  expect(record).toBe('DNI|1|7|Ana & Co|||T|||QOST||a@b.pe|x-1');
});
