import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ClientOrdersForm } from './client-orders-query';
import { RequestQueriesService } from './request-queries.service';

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
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting()],
  });
  TestBed.inject(RequestQueriesService)
    .getClientOrders({ ...request, ...more }, form)
    .subscribe();
  const { urlWithParams } = TestBed.inject(HttpTestingController).expectOne(() => true).request;
  expect(urlWithParams.split('?')[1]).toBe(asked);
});
