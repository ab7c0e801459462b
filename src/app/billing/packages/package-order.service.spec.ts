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
import { ProductService } from '../../core/products/product.service';
import { SendingService } from '../../core/sending.service';
import { PackageFlowService } from './package-flow.service';
import { PackageOrderService } from './package-order.service';
import { PickedPackage } from './package-records';

/** A line whose back end answers with `reply`. The home has loaded its balances. */
async function setUp(productID: number, reply: (isOrder: boolean) => object) {
  vi.useFakeTimers();
  const backEnd: HttpInterceptorFn = ({ url }) =>
    of(new HttpResponse({ body: reply(url.endsWith('/packagemobile')) }));
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', children: [] }]),
      provideHttpClient(withInterceptors([networkInterceptor, backEnd])),
    ],
  });
  const product = { productID, identifier: '987654321' } as SelectedProduct;
  const item = { product, line: product.identifier, paqueteId: 'A', amount: 3 } as PickedPackage;
  TestBed.inject(ProductService).setDataSelectedProduct(product);
  const orders = TestBed.inject(PackageOrderService);
  const sending = TestBed.inject(SendingService);
  const balancesService = TestBed.inject(BalancesService);
  const load = () => firstValueFrom(balancesService.load(product));
  await load();
  return {
    load,
    /** Begins a purchase on the home. `sees` is true when its balances show, and then those of another line. */
    begin: async (sees: boolean) => {
      if (sees) {
        balancesService.noteSeen(product);
        await firstValueFrom(balancesService.load({ productID, identifier: 'another' }));
      }
      TestBed.inject(PackageFlowService).begin();
    },
    buy: () => firstValueFrom(sending.run(() => orders.buy(item, true))),
  };
}

it('an order without a network is never sent, and does not hinder the next ones', async () => {
  const balances: object[] = [];
  const { buy } = await setUp(ProductTypes.POSTPAGO, (isOrder) => {
    if (isOrder) balances.push({ group: 'Paquete', name: 'Datos' });
    return { responseCode: '0', balances: [...balances] };
  });
  window.dispatchEvent(new Event('offline'));
  await expect(buy()).rejects.toThrow('No network');
  window.dispatchEvent(new Event('online'));
  for (const count of [1, 2]) {
    await vi.advanceTimersByTimeAsync(2000);
    await expect(buy()).resolves.toBe('bought');
    expect(balances).toHaveLength(count);
  }
});

it.each([{ visits: [false, true] }, { visits: [true] }])(
  'a package that arrives late is not bought again until the customer has seen it: $visits',
  async ({ visits }) => {
    const balances: object[] = [];
    let orders = 0;
    const { begin, buy, load } = await setUp(ProductTypes.POSTPAGO, (isOrder) =>
      isOrder ? { responseCode: orders++ ? '0' : '' } : { balances: [...balances] },
    );
    const first = buy();
    await expect(first).resolves.toBe('unanswered');
    balances.push({ group: 'Paquete', name: 'Datos' });
    for (const sees of visits) {
      await vi.advanceTimersByTimeAsync(2000);
      await load(); // at first while the home is hidden
      await begin(sees);
      await expect(buy()).resolves.toBe(sees ? 'bought' : 'unanswered');
      expect(orders).toBe(sees ? 2 : 1);
    }
  },
);

it('a purchase that is refused because the balance was spent elsewhere says so the next time', async () => {
  let amount = 5;
  const { buy } = await setUp(ProductTypes.PREPAGO, (isOrder) =>
    isOrder ? { responseCode: '1' } : { prepaidBalance: { amount } },
  );
  amount = 1;
  await expect(buy()).resolves.toBe('refused');
  await vi.advanceTimersByTimeAsync(2000);
  await expect(buy()).resolves.toEqual({ balance: 1 });
});
