import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { CustomerService } from '../core/customer/customer.service';
import { ProductService } from '../core/products/product.service';
import { RequestCheckService } from './request-check.service';
import { shortCancellationCheck } from './request-checks';

it('does not check again when a second tap comes while the next page opens', () => {
  const opening = new Promise<boolean>(() => undefined);
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideRouter([{ path: '**', canActivate: [() => opening], children: [] }]),
    ],
  });
  const product = {
    productID: 9,
    status: 'active',
    productName: 'Postpago',
    identifier: '987654321',
  };
  TestBed.inject(ProductService).setDataSelectedProduct(product);
  TestBed.inject(CustomerService).setSelectedCustomer(CustomerService.defaultCustomer());
  const http = TestBed.inject(HttpTestingController);
  const tap = () =>
    TestBed.inject(RequestCheckService).check(shortCancellationCheck(() => undefined));
  const asked = () => http.match(({ url }) => url.includes('/restrictions'));
  tap();
  const [first] = asked();
  first.flush({ orders: [] });
  tap();
  expect(asked()).toHaveLength(0);
});
