import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { DebtInvoice } from '../../../billing/bill-records';
import { CustomerService } from '../../../core/customer/customer.service';
import { ContractedProduct } from '../../../core/products/product-records';
import { ProductTypes } from '../../../core/products/product-types';
import { ProductService } from '../../../core/products/product.service';
import { ExternalSpinnerService } from '../../../core/spinner/external-spinner.service';
import { BillPaymentAmountComponent, lineOf } from './bill-payment-amount.component';
import { BILLS_REFUSED } from '../../../billing/addresses';

const bill = (invoiceNumber: string, invoiceDate: string): DebtInvoice => ({
  invoiceNumber,
  invoiceDate,
  originalInvoiceDate: '20260210',
  identifier: '935353535',
  codService: 'C',
  codeStatusDebt: 'V',
  taxTotal: '49.90',
});

function block(receiptPaymentPage: boolean, invoiceList: DebtInvoice[]) {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const products = TestBed.inject(ProductService);
  const product = { productID: ProductTypes.JX, identifier: '54353535' } as ContractedProduct;
  products.setDataSelectedProduct(product, { debts: { invoiceList } });
  products.isPendingServicesDebt.next(true);
  TestBed.inject(CustomerService).setSelectedCustomer(CustomerService.defaultCustomer());
  const fixture = TestBed.createComponent(BillPaymentAmountComponent);
  fixture.componentRef.setInput('receiptPaymentPage', receiptPaymentPage);
  fixture.detectChanges();
  expect(products.isPendingServicesDebt.value).toBe(false);
  const element = fixture.nativeElement as HTMLElement;
  element.dispatchEvent(new Event('ionViewWillEnter'));
  return element;
}

it('shows nothing unless the page asks for the bills', () => {
  expect(block(false, [bill('1', '20260305')]).textContent).toBe('');
});

it('pays the first bill, and opens the error page when that fails', async () => {
  const element = block(true, [bill('1', '20260305'), bill('2', '20260405')]);
  expect(element.querySelector('label')?.textContent).toMatch(
    /Marzo\s+Venció el 05 mar\s+S\/\s49.90/,
  );
  const open = [...element.querySelectorAll('input')].map(({ disabled }) => !disabled);
  expect(open).toEqual([true, false]);

  const opened = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
  const spinner = TestBed.inject(ExternalSpinnerService);
  const pay = async (reply: object) => {
    element.querySelector('ion-button')!.click();
    expect(spinner.isSpinnerShowing()).toBe(true);
    const asked = (r: { url: string }) => r.url.endsWith('generatewebviewtokenpaychk');
    const http = TestBed.inject(HttpTestingController);
    const request = await vi.waitFor(() => http.expectOne(asked));
    expect(request.request.body).toMatchObject({ payload: { itemId: '1', amount: '49.90' } });
    request.flush(reply);
  };
  await pay({ responseData: { url: 'https://pay.example/?token=1' } });
  expect(opened).toHaveBeenCalledOnce();
  await vi.waitFor(() => expect(spinner.isSpinnerShowing()).toBe(false));
  await pay({});
  expect(spinner.isSpinnerShowing()).toBe(false);
  expect(opened).toHaveBeenLastCalledWith(BILLS_REFUSED, { replaceUrl: true });
});

it.each([
  [ProductTypes.JX, 'LIMA', '14567890', '935353535'],
  [ProductTypes.FIJO, 'LIMA', '(1)4567890', '4567890'],
  [ProductTypes.TRIO, 'PIURA', '(14)567890', '567890'],
  [ProductTypes.TRIO, undefined, '14567890', undefined],
  [ProductTypes.DUO_TV_INTERNET, 'LIMA', '14567890', '14567890'],
])('kind %i in %s shows %s and sends %s', (productID, department, displayedText, identifier) => {
  const product = { productID, department, identifier: '14567890' };
  expect(lineOf(product, bill('1', ''))).toEqual({ displayedText, identifier });
});
