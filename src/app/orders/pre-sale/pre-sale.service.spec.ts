import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CustomerService } from '../../core/customer/customer.service';
import { ContractedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { PreSaleRecordService } from './pre-sale-record.service';
import { PreSaleFailure, PreSaleOptions, PreSaleRun, PreSaleService } from './pre-sale.service';
import { PreSaleProfileName } from './profiles';

const home: ContractedProduct = {
  productID: 2,
  identifier: '14567890',
  productName: 'Vazu',
  status: 'active',
  values: { placeInstallID: 'P1' },
  subProducts: [
    { productType: 'landline', accessNetworkTechnology: 'HFC' },
    { productType: 'mobile' },
    { productType: 'cableTv' },
  ],
};
const address = {
  streetName: 'NA',
  streetNr: '.',
  floor: 'na',
  townCenterType: 'T',
  townCenterName: 'N',
};
const available = { id: 'VRL1', offers: [] };

/** Starts a run, and returns what answers its requests. */
function start(name: PreSaleProfileName, product = home, options: PreSaleOptions = {}) {
  localStorage.clear();
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting()],
  });
  const http = TestBed.inject(HttpTestingController);
  const products = TestBed.inject(ProductService);
  products.setDataSelectedProduct(product);
  TestBed.inject(CustomerService).setSelectedCustomer(CustomerService.defaultCustomer());
  const ended: { run?: PreSaleRun; error?: unknown; isOver?: boolean } = {};
  TestBed.inject(PreSaleService)
    .run(name, options)
    .subscribe({
      next: (run) => (ended.run = run),
      error: (error: unknown) => (ended.error = error),
      complete: () => (ended.isOver = true),
    });
  const request = (part: string) => http.expectOne(({ url }) => url.includes(part));
  const begin = () => {
    request('uniquecode').flush({ uniqueCode: 'AMM1' });
    if (!options.site) request('getAddress').flush([{ sites: { address } }]);
    request('searchCustomer').flush({});
    request('score').flush({});
  };
  return { http, products, ended, request, begin, record: TestBed.inject(PreSaleRecordService) };
}

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('asks for everything, one step after the other, and keeps it for the order', () => {
  const openedAt = new Date(0);
  const { request, begin, ended, record, http } = start('store', home, { openedAt });
  begin();
  const validation = request('geographicAddressValidation');
  expect(validation.request.body).toMatchObject({
    validAddresses: [{ streetName: 'NA', streetNr: '', floor: '' }],
  });
  validation.flush({ Addresses: [{ addressId: 'ADR1' }] });
  http.expectNone(({ url }) => url.includes('serviceAvailability'));
  vi.advanceTimersByTime(500);
  const availability = request('serviceAvailability');
  expect(availability.request.body).toMatchObject({
    order: 'AMM1',
    date: openedAt.toISOString(),
    siteDescription: 'T',
    siteId: 'ADR1',
    address: { floor: '', townCenterName: '' },
  });
  const { currentServices } = availability.request.body as { currentServices: object[] };
  expect(currentServices.map((service) => service['@type' as keyof object])).toEqual([
    'landline',
    'tv',
  ]);
  availability.flush(available);

  expect(ended.run?.foundAddress).toEqual({ addressId: 'ADR1' });
  expect(record.isLast(ended.run?.results)).toBe(true);
  expect(record.needed()).toMatchObject({
    salesID: 'AMM1',
    siteAddress: [{ sites: { address: { floor: '' } } }],
    responseServiceAvailability: available,
  });
});

it('names the order of a home that has no address yet', () => {
  const subProducts = [{ productType: 'cableTv', accessNilOrderId: 'NIL' }];
  const { request, begin } = start('store', { ...home, subProducts });
  begin();
  vi.advanceTimersByTime(500);
  const body = request('serviceAvailability').request.body as object;
  expect(body).toMatchObject({ serviceCharacteristic: { name: 'NIL_ORDER_ID', value: 'NIL' } });
  expect(body).not.toHaveProperty('siteId');
});

it('takes the address that the customer has confirmed, and does not change it', () => {
  const site = [{ sites: { address: { ...address } } }];
  const { begin, request, ended } = start('homeCampaign', home, { site });
  begin();
  request('geographicAddressValidation').flush({});
  vi.advanceTimersByTime(500);
  request('serviceAvailability').flush({ ...available, commercialAreaId: '' });
  expect(ended.run?.results.responseServiceAvailability).toMatchObject({
    commercialAreaId: '1',
    commercialAreaDescription: 'FixedName',
  });
  expect(site[0].sites.address).toMatchObject({ floor: 'na', townCenterName: 'N' });
});

it('asks for a corrected address as it is, and names the kind of place that the home is in', () => {
  const site = [{ sites: { address: { ...address, addressId: 'ADR2' } } }];
  const { request } = start('addressUpdate', home, { site, townCenterType: 'now' });
  request('uniquecode').flush({ uniqueCode: 'AMM1' });
  expect(request('serviceAvailability').request.body).toMatchObject({
    siteId: 'ADR2',
    siteDescription: 'now',
    address: { townCenterType: 'T' },
  });
});

it('ends when the customer picks another product, and stores nothing', () => {
  const { begin, products, ended, record, http } = start('store');
  begin();
  products.setDataSelectedProduct({ ...home, identifier: '2' });
  vi.advanceTimersByTime(500);
  expect(ended).toEqual({ isOver: true });
  expect(record.current).toBeNull();
  http.verify({ ignoreCancelled: true });
});

it.each([
  ['a request fails', 'getAddress', { status: 500, statusText: '' }],
  ['the home has no address', '', undefined],
])('names the step when %s', (_, part, failure) => {
  const { request, ended, record } = start('store');
  request('uniquecode').flush({ uniqueCode: 'AMM1' });
  request('searchCustomer').flush({});
  request('score').flush({});
  request('getAddress').flush([], failure);
  expect(ended.error).toBeInstanceOf(PreSaleFailure);
  const { step, url } = ended.error as PreSaleFailure;
  expect(step).toBe('start');
  expect(url).toContain(part);
  expect(record.current).toBeNull();
});
