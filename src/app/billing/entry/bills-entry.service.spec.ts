import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { CustomerService } from '../../core/customer/customer.service';
import { NewDischargeService } from '../../core/modal/new-discharge.service';
import { ContractedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { BillsEntryService } from './bills-entry.service';

@Component({ template: '' })
class AnyPage {}

const STOPPER = '/extranet/store-stopper/deuda_order';

interface Case {
  what: string;
  product: Partial<ContractedProduct>;
  at: string;
  isNoticed?: boolean;
}

it.each<Case>([
  {
    what: 'a prepaid line may owe an old bill',
    product: { productID: 11 },
    at: '/receipt-mobile/error-stop',
  },
  {
    what: 'for a new line a notice opens, and the page stays',
    product: { isNewDischarge: true },
    at: STOPPER,
    isNoticed: true,
  },
  {
    what: 'an error page opens when the bills cannot be loaded',
    product: {},
    at: '/receipt-mobile/error-stop',
  },
])('opens the right page to pay: $what', async ({ product, at, isNoticed = false }) => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideRouter([{ path: '**', component: AnyPage }]),
    ],
  });
  const http = TestBed.inject(HttpTestingController);
  const router = TestBed.inject(Router);
  const notice = vi.spyOn(TestBed.inject(NewDischargeService), 'showModal').mockResolvedValue();
  const customer = { ...CustomerService.defaultCustomer(), documentNumber: '11111111' };
  TestBed.inject(CustomerService).setSelectedCustomer(customer);
  TestBed.inject(ProductService).setDataSelectedProduct({
    productID: 2,
    productName: 'Vazu',
    status: 'active',
    identifier: '1',
    codeService: 'T',
    values: { originSystem: 'KETU' },
    ...product,
  });
  await router.navigateByUrl(STOPPER);
  void TestBed.inject(BillsEntryService).pay();
  await vi.waitFor(() => {
    for (const request of http.match(() => true))
      request.flush(null, { status: 500, statusText: 'Down' });
    expect(router.url).toBe(at);
  });
  expect(notice).toHaveBeenCalledTimes(Number(isNoticed));
});
