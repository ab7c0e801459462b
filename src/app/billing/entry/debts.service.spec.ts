import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { CustomerService } from '../../core/customer/customer.service';
import { ContractedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { DebtsService } from './debts.service';

const home = (identifier: string, more = {}) =>
  ({
    productID: 2,
    productName: 'Vazu',
    status: 'active',
    identifier,
    codeService: 'T',
    values: { originSystem: 'KETU' },
    ...more,
  }) as ContractedProduct;

function setUp(product: ContractedProduct) {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const http = TestBed.inject(HttpTestingController);
  const products = TestBed.inject(ProductService);
  const router = TestBed.inject(Router);
  const opened = vi.spyOn(router, 'navigate').mockResolvedValue(true);
  const customer = { ...CustomerService.defaultCustomer(), documentNumber: '11111111' };
  TestBed.inject(CustomerService).setSelectedCustomer(customer);
  products.setDataSelectedProduct(product);
  const spinner = TestBed.inject(ExternalSpinnerService);
  return {
    http,
    products,
    service: TestBed.inject(DebtsService),
    pages: () => opened.mock.calls.map(([commands]) => (commands as string[]).join('/')),
    debts: () => products.selectedProduct.value?.debts,
    isBusy: () => products.isPendingServicesDebt.value || spinner.isSpinnerShowing(),
    /** Answers that no card is closed. */
    open: () => http.expectOne((r) => r.url.includes('maintenance-6-')).flush(null),
    asked: (path: string) => vi.waitFor(() => http.expectOne((r) => r.url.endsWith(path))),
  };
}

const bills = (invoiceNumber: string) => ({
  codeStatusDebt: 'P',
  invoiceList: [{ invoiceNumber }],
});

it('drops the bills of a product when another one is selected', async () => {
  const { service, products, pages, debts, isBusy, open, asked } = setUp(home('1'));
  void service.getDebts();
  open();
  const first = await asked('consultdebts');
  const changed = service.changeProduct(home('2'));
  expect(first.cancelled).toBe(true);
  open();
  const second = await asked('consultdebts');
  expect((second.request.body as { codPayment: string }).codPayment).toBe('2');
  expect(isBusy()).toBe(true);
  second.flush(bills('S2'));
  await changed;
  expect(products.selectedProduct.value?.identifier).toBe('2');
  expect(debts()).toMatchObject(bills('S2'));
  expect(pages()).toEqual(['/receipt-mobile/receipt-all']);
  expect(isBusy()).toBe(false);
});

it('asks for the debts of a bundle without a mobile line by its home service alone', async () => {
  const values = { originSystem: 'KETU', indicatorJX: 'Y' };
  const { service, pages, open, asked } = setUp(home('1', { productID: 1, values }));
  const load = service.getDebts();
  open();
  const request = await asked('jxconsultdebts');
  expect(request.request.body).toMatchObject({ products: [{ codPayment: '1' }] });
  request.flush(bills('S1'));
  await load;
  expect(pages()).toEqual(['/receipt-mobile/receipt-all']);
});

it('shows the bill in detail even when the back end refuses the list of bills', async () => {
  const values = { originSystem: 'QOST' };
  const { service, http, debts, isBusy, asked } = setUp(home('1', { values }));
  const load = service.openBill();
  (await asked('getinvoices')).flush({ responseCode: '1' });
  (await asked('verolisurl')).flush({});
  await load;
  http.verify(); // no request asks whether payments are closed
  expect([debts(), isBusy()]).toEqual([null, false]); // the list was refused, so the debts are unknown
});

it('opens a top-up instead of bills for a prepaid line', async () => {
  const { service, http, pages, isBusy } = setUp(home('1'));
  await service.changeProduct(home('1'));
  expect(pages()).toEqual([]);
  await service.changeProduct(home('2', { productID: 11 }));
  expect(pages()).toEqual(['/intranet/recharge']);
  http.verify();
  expect(isBusy()).toBe(false);
});
