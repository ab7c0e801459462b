import { linkKeys } from '../../../environments/link-keys';
import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { accountQueries } from './account/account-query';
import { desencryptParamsDeeplinks } from './entry/link-params';
import { isFree, offerTexts } from './offer-texts';
import { getAlias } from './streaming-line';

it.each([
  [{ discountPercentage: '50', discountDuration: '3' }, '50% dcto.', 'S/14.95', '3 meses'],
  [{ discountPercentage: '100', discountDuration: '1' }, 'Sin costo por 1 mes'],
  [{ discountDuration: '2' }, 'Sin costo por 2 meses'],
  [{ discountPercentage: '50' }, ''],
  [{ discountPercentage: '50', discountDuration: '3', isBonified: 'true' }, 'Sin costo'],
])('an offer with %o says "%s"', (details, free, mount?: string, duration?: string) => {
  const additionalData = Object.entries(details).map(([key, value]) => ({ key, value }));
  const texts = offerTexts({ productPriceWithTax: 29.9, additionalData });
  expect([texts.free, texts.mount, texts.duration]).toEqual([free, mount, duration]);
});

it.each<[unknown, string, boolean]>([
  [19.9, 'false', false],
  [19.9, 'true', true],
  [0, 'false', true],
  ['0.00', 'false', true],
  [null, 'false', false],
  ['', 'false', false],
])('a price of %o, borne by the operator: %s, is free: %s', (price, value, expected) => {
  const additionalData = [{ key: 'isBonified', value }];
  expect(isFree({ productPriceWithTax: price as number, additionalData })).toBe(expected);
});

describe('the account back end', () => {
  const customer = { documentType: 'DNI', documentNumber: '1' } as CustomerModel;
  const home = (productID: number, ...services: object[]) =>
    ({
      productID,
      originSystem: 'QOST',
      values: { relatedPartyFullName: 'Ana & Co' },
      additionalData: [
        { key: 'SUBSCRIBER_ID_CABLETV', value: 'T' },
        { key: 'SUBSCRIBER_ID_BROADBAND', value: 'B' },
      ],
      subProducts: services,
    }) as unknown as SelectedProduct;
  const tv = {
    productType: 'cableTv',
    publicId: '7',
    fulfillmentCode: 'F1',
    svaChannels: [{}, { fulfillmentCode: 'F2' }],
  };
  const internet = { productType: 'broadband', publicId: '8' };

  it.each([
    ['a home with both', home(5, internet, tv), 'DNI-1-7'],
    ['a bundle without television', home(1, internet), 'DNI-1-8'],
    ['internet alone', home(14, internet), 'DNI-1-8'],
    ['a landline', home(6, { productType: 'landline', publicId: '9' }), 'DNI-1-'],
  ])('knows %s as %s', (_, product, alias) => {
    expect(getAlias(customer, product)).toBe(alias);
  });

  it('is asked in its own way: an empty field is a bare name', () => {
    const who = { customer, product: home(5, internet, tv) };
    const last = 'aditionalInfo3&aditionalInfo4&aditionalInfo5&aditionalInfo6&aditionalInfo7';
    expect(accountQueries.CPS(who, { boName: 'TV APP' })).toBe(
      `documentType&document&telephone&aditionalInfo1=DNI-1-7&aditionalInfo2=TV%20APP%7CF1%7CF2&${last}&aditionalInfo8&aditionalInfo9&aditionalInfo10=CPS`,
    );
    const record = new URLSearchParams(accountQueries.RU(who, 'a@b.pe', 'x-1')).get(
      'aditionalInfo2',
    );
    expect(record).toBe('DNI|1|7|Ana & Co|||T|||QOST||a@b.pe|x-1');
  });
});

describe('the parameter of a link', () => {
  const data =
    'nAcVVQegIG7Pd//FUJWnuHcyAwkqMNGMPIwb9nmnoRULifR082rjUQ1CkEDD2n7aYmBO19FEc+pGqguiPu/kUbIPXf00IaZEEgX9aGGzKSyEZ7FVegIQYoDwz4Se/MHceJiOE+YDv1U+BOQ4fsOo+RqcvtIeOLIecz1fhzniRv4qMJqo1j13RXQHA9hYGRIfBTlV47xyZebzu4M0w9VzU1EwAW/kV6SZbZoXpC8c6waqLm66ACF3bN7gejFIyzHP6Ckq7BZ5EbFcONlIjLVA7aft4P5pN6GYruChtt04G98fYZ/raPRHZjavcYOQgepgF/mVapegswUrNlEBt1nFDbl2dwDwISEB93BUcF1EFbrLGZ2E7agIc9Gn4Vyxqh74GTfy89AtwsDoRjav6sBIQkOM6C9POq33fHZ1uW1YxInVBSbPVGwp//NtePYHnZ78ikc2OFJ/uL0Yqs6/Nd2uA0VnQh+jnr/4qEGSym/WShXShhA/RKX5YM0YZEDtQZX7';

  it('is read as it was written, plus signs too', async () => {
    const params = await desencryptParamsDeeplinks(`?data=${data}`, linkKeys);
    expect(params).toEqual({ documentNumber: '38383838', svaName: 'Señal' });
  });

  it.each(['', '?data=', '?data=AAAA', '?data=%', `?data=${data.slice(4)}`])(
    'is refused when it is "%s"',
    async (param) => {
      await expect(desencryptParamsDeeplinks(param, linkKeys)).rejects.toBeDefined();
    },
  );
});
