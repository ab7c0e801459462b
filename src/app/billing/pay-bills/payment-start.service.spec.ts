import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { of, takeUntil } from 'rxjs';
import { CustomerService } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { DebtInvoice } from '../bill-records';
import { PaymentStartService } from './payment-start.service';

it('a tap on a page that is being left does not block the next payment', async () => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  TestBed.inject(CustomerService).setSelectedCustomer(CustomerService.defaultCustomer());
  const service = TestBed.inject(PaymentStartService);
  const payment = () => service.openFor({} as SelectedProduct, {} as DebtInvoice, {}, {});
  payment()
    .pipe(takeUntil(of('left')))
    .subscribe();
  const next = payment().subscribe();
  await vi.waitFor(() => TestBed.inject(HttpTestingController).expectOne(() => true));
  next.unsubscribe();
});
