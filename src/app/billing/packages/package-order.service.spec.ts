import {
  HttpInterceptorFn,
  HttpResponse,
  provideHttpClient,
  withInterceptors,
} from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom, of } from 'rxjs';
import { networkInterceptor } from '../../core/api/network.interceptor';
import { BalancesService } from '../../core/products/balances.service';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';
import { SendingService } from '../../core/sending.service';
import { PackageOrderService } from './package-order.service';
import { PickedPackage } from './package-records';

it('an order without a network is never sent, and does not hinder the next ones', async () => {
  vi.useFakeTimers();
  const balances: object[] = [];
  const backEnd: HttpInterceptorFn = ({ url }) => {
    if (url.endsWith('/packagemobile')) balances.push({ group: 'Paquete', name: 'Datos' });
    return of(new HttpResponse({ body: { responseCode: '0', balances: [...balances] } }));
  };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', children: [] }]),
      provideHttpClient(withInterceptors([networkInterceptor, backEnd])),
    ],
  });
  const product = { productID: ProductTypes.POSTPAGO, identifier: '987654321' } as SelectedProduct;
  const item = { product, line: product.identifier, paqueteId: 'A' } as PickedPackage;
  const orders = TestBed.inject(PackageOrderService);
  const sending = TestBed.inject(SendingService);
  const buy = () => firstValueFrom(sending.run(() => orders.buy(item, true)));
  await firstValueFrom(TestBed.inject(BalancesService).load(product)); // the home shows them

  window.dispatchEvent(new Event('offline'));
  await expect(buy()).rejects.toThrow('No network');
  window.dispatchEvent(new Event('online'));
  for (const count of [1, 2]) {
    await vi.advanceTimersByTimeAsync(2000);
    await expect(buy()).resolves.toBe('bought');
    expect(balances).toHaveLength(count);
  }
});
