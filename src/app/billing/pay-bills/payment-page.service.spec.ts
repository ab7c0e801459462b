import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { PaymentPageService } from './payment-page.service';
import { SingleReceiptPaymentRequest } from './single-payment';

it('returns the status and no body when the payment page cannot be loaded', async () => {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting()],
  });
  const service = TestBed.inject(PaymentPageService);
  const reply = firstValueFrom(service.getWebView({} as SingleReceiptPaymentRequest));
  TestBed.inject(HttpTestingController)
    .expectOne(() => true)
    .flush('down', { status: 500, statusText: 'Server Error' });
  expect(await reply).toMatchObject({ status: 500, body: null });
});
