import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';
import { CustomerModel, CustomerService } from '../core/customer/customer.service';
import { SelectedProduct } from '../core/products/product-records';
import { ProductService } from '../core/products/product.service';
import { buildRestrictionRequest } from '../core/restrictions/restrictions';
import { SalesTransactionEvent } from './event/sales-event';
import { isUnsent, OrderService, SaleOrder } from './order.service';
import { PreSaleRecordService } from './pre-sale/pre-sale-record.service';
import { WorkOrder } from './work-order/work-order';

const customer = { documentType: 'DNI', documentNumber: '1' } as CustomerModel;
const product = { productID: 2, identifier: '7' } as SelectedProduct;

describe('an order', () => {
  let service: OrderService;
  let http: HttpTestingController;
  const followed = vi.fn(() => [of(null)]);
  const order = (more: Partial<SaleOrder> = {}): SaleOrder => ({
    what: 'plan 1',
    event: ({ responsePI }) => ({ salesId: 'S1', responsePI }) as unknown as SalesTransactionEvent,
    after: followed,
    lookUp: {
      restrictions: buildRestrictionRequest(product, customer, 'MIGRATION'),
      isIt: ({ type }) => type === 3,
    },
    ...more,
  });
  const answer = (path: string, body: object | null, status = 200) => {
    const call = http.expectOne(({ url }) => url.includes(path));
    if (status === 0) call.error(new ProgressEvent('error'));
    else call.flush(body, { status, statusText: 'x' });
    return call.request;
  };
  const inventory = { piJsonResp: '[{"id":1}]' };

  beforeEach(() => {
    followed.mockClear();
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    TestBed.inject(CustomerService).setSelectedCustomer(customer);
    service = TestBed.inject(OrderService);
    http = TestBed.inject(HttpTestingController);
  });
  afterEach(() => http.verify());

  it('goes through inventory, visit and sale, once for two taps', async () => {
    const visited = order({ workOrder: () => ({ correlationId: 'S1' }) as WorkOrder });
    const ends = [service.place(visited), service.place(visited)].map((end$) =>
      firstValueFrom(end$),
    );
    answer('productInventoryInfo', inventory);
    answer('createWO', { id: 'WO' });
    expect(answer('/events', { salesId: 'S1' }).body).toMatchObject({ responsePI: [{ id: 1 }] });
    for (const end of ends) expect(await end).toEqual({ as: 'taken', code: 'S1' });
    expect(followed.mock.calls).toEqual([['S1']]);
  });

  it('of another kind does not end with the one that is still running', async () => {
    const ends: unknown[] = [];
    service.place(order()).subscribe((end) => ends.push(end));
    const restrictions = buildRestrictionRequest(product, customer, 'EQUIPMENT');
    const other = order({
      start: 'held',
      event: () => ({ salesId: 'S2' }) as SalesTransactionEvent,
      lookUp: { restrictions },
    });
    TestBed.inject(PreSaleRecordService).replace({ salesID: 'S2' });
    const second = firstValueFrom(service.place(other));
    answer('/events', { salesId: 'S2' });
    expect(await second).toEqual({ as: 'taken', code: 'S2' });
    expect(ends).toEqual([]);
    answer('productInventoryInfo', inventory);
    answer('/events', { salesId: 'S1' });
  });

  it('with findings of its own leaves those of another purchase alone', async () => {
    const record = TestBed.inject(PreSaleRecordService);
    record.replace({ salesID: 'S9' });
    const end = firstValueFrom(service.place(order({ found: { responsePI: [{ id: 7 }] } })));
    expect(answer('/events', { salesId: 'S1' }).body).toMatchObject({ responsePI: [{ id: 7 }] });
    expect(await end).toMatchObject({ as: 'taken' });
    expect(record.current?.salesID).toBe('S9');
  });

  it('goes on with what it has found, whatever is looked at meanwhile', async () => {
    const products = TestBed.inject(ProductService);
    const record = TestBed.inject(PreSaleRecordService);
    products.setDataSelectedProduct(product);
    record.replace({ salesID: 'S7' });
    const end = firstValueFrom(
      service.place(
        order({ event: ({ salesID }) => ({ salesId: salesID }) as SalesTransactionEvent }),
      ),
    );
    products.setDataSelectedProduct({ ...product, identifier: '8' });
    record.replace({ salesID: 'S8' });
    answer('productInventoryInfo', inventory);
    expect(answer('/events', null).body).toMatchObject({ salesId: 'S7' });
    expect(await end).toMatchObject({ as: 'taken' });
    expect(record.current?.salesID).toBe('S8');
  });

  it.each([
    { step: 'inventory', fails: () => answer('productInventoryInfo', {}, 500) },
    { step: 'inventory', fails: () => answer('productInventoryInfo', { piJsonResp: '<' }) },
    {
      step: 'workOrder',
      fails: () => {
        answer('productInventoryInfo', inventory);
        answer('createWO', {}, 400);
      },
    },
    {
      step: 'sale',
      fails: () => {
        answer('productInventoryInfo', inventory);
        answer('createWO', {});
        answer('/events', {}, 400);
      },
    },
    {
      step: 'sale',
      isOldTech: true,
      fails: () => {
        answer('productInventoryInfo', inventory);
        answer('createWO', {});
        answer('/events', { exceptionId: 'PI_RESOURCE_NOT_FOUND' }, 404);
      },
    },
  ])('that fails says at which step: $step', async ({ step, fails, isOldTech = false }) => {
    const end = firstValueFrom(service.place(order({ workOrder: () => ({}) as WorkOrder })));
    fails();
    expect(await end).toMatchObject({ as: 'failed', step, isOldTech });
    expect(followed).not.toHaveBeenCalled();
  });

  it('that cannot be built is not sent, and nobody is sent for it', async () => {
    const event = () => {
      throw new Error('no offering');
    };
    const workOrder = () => ({}) as WorkOrder;
    const end = firstValueFrom(service.place(order({ event, workOrder })));
    answer('productInventoryInfo', inventory);
    expect(await end).toMatchObject({ as: 'failed', step: 'sale' });
  });

  it.each([
    { status: 0, orders: [{ type: 4 }, { type: 3, uniqueCode: 'S1' }], inFlight: true, code: 'S1' },
    { status: 504, orders: [{ type: 4 }], inFlight: false, code: '0', isAgain: true },
    { status: 502, orders: undefined, inFlight: false, code: '0' },
    { status: 201, orders: [{ type: 3, uniqueCode: 'S1' }], inFlight: true, code: 'S1' },
  ])('without an answer ($status) is looked for', async ({ status, orders, isAgain, ...how }) => {
    const end = firstValueFrom(service.place(order()));
    answer('productInventoryInfo', inventory);
    answer('/events', null, status);
    answer('/restrictions', { orders }, orders ? 200 : 500);
    expect(await end).toMatchObject({ as: 'unanswered', ...how });
    expect(isUnsent(await end)).toBe(!!isAgain); // what may have arrived is not sent again
    expect(followed).toHaveBeenCalledTimes(Number(how.inFlight));
  });

  it.each([
    { found: ['S0', 'S1'], inFlight: true },
    { found: ['S0'], inFlight: false },
  ])('is known by its own code among $found', async ({ found, inFlight }) => {
    const lookUp = { restrictions: buildRestrictionRequest(product, customer, 'EQUIPMENT') };
    const end = firstValueFrom(service.place(order({ lookUp })));
    answer('productInventoryInfo', inventory);
    answer('/events', null, 504);
    const orders = found.map((uniqueCode) => ({ type: 5, offerName: 'STB', uniqueCode }));
    answer('/restrictions', { orders });
    expect(await end).toMatchObject({ as: 'unanswered', inFlight });
  });
});
