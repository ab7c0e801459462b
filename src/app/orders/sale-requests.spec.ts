import { SelectedProduct } from '../core/products/product-records';
import {
  getRequestSaveOrderProvision,
  getRequestSearchCustomer,
  getRequestUpdateAddressID,
  getScoringRequest,
} from './sale-requests';

const product = (more: object) =>
  ({ productID: 2, identifier: '14567890', totalPriceWithTax: 169.9, ...more }) as SelectedProduct;
const holder = { documentType: 'CE', documentNumber: '001234567' };

it.each([
  ['a line', { productID: 9 }, 'CE_001234567', '14567890'],
  ['a trio', { subProducts: [{ publicId: '5' }] }, '001234567', '14567890'],
  ['a home without a phone', { productID: 5, subProducts: [{ publicId: '5' }] }, '001234567', '5'],
])('looks for the customer of %s', (_, more, userLogin, number) => {
  const request = getRequestSearchCustomer(product(more), holder, new Date(0));
  expect(request.QdnHeaderReq.userLogin).toBe(userLogin);
  expect(request.SearchCustomerRequestData.customerIdentification.telephoneNumber.number).toBe(
    number,
  );
});

it.each([
  ['a bundle', { productID: 1, totalPriceWithTax: 100 }, 'MV', 'WRLN', '100.000'],
  ['a line', { productID: 9, totalPriceWithTax: '89.95' }, 'MV', 'WRLS', '89.950'],
  ['a prepaid line', { productID: 11, totalPriceWithTax: undefined }, 'MV', 'WRLS', '0.000'],
  ['a trio', {}, 'FJ', 'WRLN', '169.900'],
])('asks for the score of %s', (_, more, model, business, price) => {
  const request = getScoringRequest(product(more), holder);
  const { serviciosContexto, SumaCargoRecurrente } = request.detalleServicioContexto;
  expect(request.identificacion.tipoDocumento).toBe('C');
  expect(request.modelDecisional).toBe(model);
  expect(SumaCargoRecurrente).toBe(price);
  expect(
    serviciosContexto[0].servicioContexto.identificacionServicioContexto.tipoLineaNegocio,
  ).toBe(business);
});

it('updates an address with the fields that the site has, and leaves out missing ones', () => {
  const request = getRequestUpdateAddressID({
    streetName: 'LOS OLIVOS',
    timeZone: 'America/Lima',
    address: 'AV LOS OLIVOS',
    addressId: 'ADR1',
  });
  expect(JSON.parse(JSON.stringify(request))).toEqual({
    address: { streetName: 'LOS OLIVOS', timezone: 'America/Lima' },
    correlatorId: 'ADR1',
  });
});

describe('the record that blocks a second order', () => {
  const offer = {
    components: [],
    offeringId: '1',
    productName: 'Vazu',
    type: 'DECO',
    moreDetails: { productOfferingIdFija: '3' },
  };
  const order = { email: '', orderCode: 'AMM1', customer: holder };
  const midnight = new Date(2026, 4, 31);
  const dates = { from: midnight, to: midnight };

  it.each([
    ['MIGRATION', { offer }, {}, { caplCode: '1', offerName: 'Vazu' }],
    ['MIGRATION', { offer }, { productID: 1 }, { caplCode: '3', originProductType: 'JX' }],
    ['EQUIPMENT', { offer }, {}, { svaCode: '1', offerType: 'DECO', identifierNumber: '14567890' }],
    ['BAJA', {}, {}, { caplCode: '', offerName: '' }],
    [
      'SUSPENSION',
      { dates },
      {},
      {
        initSuspensionDate: '2026-05-31 12:00:00.000',
        endSuspensionDate: '2026-05-31 12:00:00.000',
      },
    ],
  ])('for "%s" with %o and the product fields %o', (transactionType, about, more, record) => {
    expect(
      getRequestSaveOrderProvision({ ...order, ...about, transactionType, product: product(more) }),
    ).toMatchObject(record);
  });
});
