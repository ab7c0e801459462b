import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { SessionEvents } from '../session/session-events';
import { ClientOrdersForm } from './client-orders-query';
import { PayChkTokenRequest } from './payment-request';
import { ContractedProduct } from './product-records';
import { ProductService } from './product.service';
import { SelectedProductService } from './selected-product.service';

const product = (identifier: string, productID = 9) =>
  ({ identifier, productID, status: 'active', productName: '' }) satisfies ContractedProduct;

let service: ProductService;
beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting()],
  });
  service = TestBed.inject(ProductService);
});

it('gives the product back that a flow has put aside', () => {
  const choose = (identifier: string) => {
    service.setDataSelectedProduct(product(identifier));
    return service.getSelectedProduct();
  };
  const own = choose('own');
  service.verifyProductDefault(true, own);
  service.verifyProductDefault(true, choose('first detour'));
  choose('second detour');
  service.verifyProductDefault(false);
  expect(service.getSelectedProduct()?.identifier).toBe('own');
  choose('new choice');
  service.verifyProductDefault(false);
  expect(service.getSelectedProduct()?.identifier).toBe('new choice');
});

it('shows the next customer no offer of the last one', () => {
  service.setOfferList([{ productName: 'Vazu' }]);
  service.setSelectedOfferSva({ productName: 'Vazu' });
  localStorage.clear();
  TestBed.inject(SessionEvents).ended$.next();
  expect(service.offerList.current).toEqual([]);
  expect(service.selectedOfferSva.current).toBeNull();
  expect(localStorage.length).toBe(0);
});

it('forgets the line of the bundle when another product is selected', () => {
  const selected = TestBed.inject(SelectedProductService);
  const line = { ...product('987654321', 12), widgets: null, balances: null };
  service.setDataSelectedProduct(product('bundle', 1));
  selected.setSelectedJxProduct({ ...line, isSuspend: false, hasBO: false });
  expect(selected.currentProduct?.identifier).toBe('987654321');
  service.setDataSelectedProduct(product('own'));
  expect(selected.currentProduct?.identifier).toBe('own');
  service.setDataSelectedProduct(product('other bundle', 1));
  expect(selected.currentProduct).toBeNull();
});

it('tells by the status that a payment page cannot be had', async () => {
  const reply = firstValueFrom(service.getWebView({} as PayChkTokenRequest<unknown>));
  TestBed.inject(HttpTestingController)
    .expectOne(() => true)
    .flush('down', { status: 500, statusText: 'Server Error' });
  expect(await reply).toMatchObject({ status: 500, body: null });
});

const base = 'originSystem=KETU&originProductType=';
it.each<[ClientOrdersForm, string, string]>([
  ['hogar', 'HOGAR', `${base}HOGAR&productID=1&identifierNumber=7`],
  ['jx', 'JX', `${base}JX&productID=1&mobilesJX=8,9&identifierNumber=7`],
  [
    'qost',
    'JX',
    `${base}JX&productID=1&mobilesJX=8,9&identifierNumber=7&mobilesJX=8,9&productType=mobile&publicId=7`,
  ],
  [
    'qost',
    'MOVIL',
    `${base}MOVIL&productID=1&identifierNumber=7&mobilesJX=&productType=mobile&publicId=7`,
  ],
])('asks for orders in the form "%s" of %s', (form, originProductType, asked) => {
  const request = { originSystem: 'KETU', originProductType, productID: 1, identifierNumber: '7' };
  const more = { mobilesJX: ['8', '9'], productType: 'mobile', publicId: '7' };
  service.getClientOrders({ ...request, ...more }, form).subscribe();
  const { urlWithParams } = TestBed.inject(HttpTestingController).expectOne(() => true).request;
  expect(urlWithParams.split('?')[1]).toBe(asked);
});
