import { codeDestinations } from './code-destinations';

const line = (mobileNumber: string, productType = 'mobile', flagOriginLine = '1') => ({
  mobileNumber,
  productType,
  flagOriginLine,
});
const A = '911111111';
const B = '922222222';
const mail = 'rosa.diaz@mail.example';

it('offers the lines of a customer without an own number and an address', () => {
  const product = [line(A), line(B)];
  const { listOptions } = codeDestinations({ responseCode: '200', phoneNumber: ' ', product });
  expect(listOptions?.map(({ value }) => value)).toEqual([A, B]);
});

it.each([
  ['the own line alone', A, [line(B), line(A)], [A, mail]],
  ['every line when the own one is none of them', '933333333', [line(B), line(A)], [B, A, mail]],
  ['every line when the own number is a landline', A, [line(A, 'landline'), line(B)], [B, mail]],
  ['no line of origin 4', A, [line(A, 'mobile', '4'), line(B)], [B, mail]],
  ['a contact line once', B, [line(B, 'mobilenc', '3'), line(B, 'mobilenc', '3')], [B, mail]],
  ['the address alone without an own number', ' ', [line(A)], []],
  ['the address alone without mobile lines', A, [line(A, 'landline')], []],
  ['the address alone without products', A, [], []],
])('offers %s', (_, phoneNumber, product, offered) => {
  const found = codeDestinations({ responseCode: '200', phoneNumber, mailUser: mail, product });
  expect(found.listOptions?.map(({ value }) => value)).toEqual(offered);
  expect(found.hasMobileLines).toBe(offered.length > 0);
  expect(found.infoUser?.value).toBe(offered.length ? undefined : mail);
  expect(!!found.shouldSendOtp).toBe(!offered.length);
});
