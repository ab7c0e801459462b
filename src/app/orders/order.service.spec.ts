import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom, of } from 'rxjs';
import { CustomerModel, CustomerService } from '../core/customer/customer.service';
import { SelectedProduct } from '../core/products/product-records';
import { ProductService } from '../core/products/product.service';
import { buildRestrictionRequest } from '../core/restrictions/restrictions';
import { SalesTransactionEvent } from './event/sales-event';
import { hasArrived, isUnsent, OrderService, SaleOrder } from './order.service';
import { PreSaleRecordService } from './pre-sale/pre-sale-record.service';
import { WorkOrder } from './work-order/work-order';

const customer = { documentType: 'DNI', documentNumber: '1' } as CustomerModel;
const product = { productID: 2, identifier: '7' } as SelectedProduct;

describe('an order', () => {
  let service: OrderService;
  let http: HttpTestingController;
  const followed = vi.fn(() => [of(null)]);
  const nav = { navigateForward: vi.fn() };
  const order = (more: Partial<SaleOrder> = {}): SaleOrder => ({
    subject: 'plan 1',
    event: ({ responsePI }) => ({ salesId: 'S1', responsePI }) as unknown as SalesTransactionEvent,
    after: followed,
    lookUp: {
      restrictions: buildRestrictionRequest(product, customer, 'MIGRATION'),
      matches: ({ type }) => type === 3,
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
    nav.navigateForward.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: NavController, useValue: nav },
      ],
    });
    TestBed.inject(CustomerService).setSelectedCustomer(customer);
    service = TestBed.inject(OrderService);
    http = TestBed.inject(HttpTestingController);
  });
  afterEach(() => http.verify());

  it('goes through inventory, visit and sale, and only once for two taps', async () => {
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

  it('of another kind runs beside the one that has not ended yet', async () => {
    const ends: unknown[] = [];
    service.place(order()).subscribe((end) => ends.push(end));
    const restrictions = buildRestrictionRequest(product, customer, 'EQUIPMENT');
    const other = order({
      start: 'ready',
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

  it('that brings its own results leaves those of another purchase alone', async () => {
    const record = TestBed.inject(PreSaleRecordService);
    record.replace({ salesID: 'S9' });
    const end = firstValueFrom(service.place(order({ found: { responsePI: [{ id: 7 }] } })));
    expect(answer('/events', { salesId: 'S1' }).body).toMatchObject({ responsePI: [{ id: 7 }] });
    expect(await end).toMatchObject({ as: 'taken' });
    expect(record.current?.salesID).toBe('S9');
  });

  it('keeps its own results when the customer picks another product meanwhile', async () => {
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
  ])('names the step at which it fails: $step', async ({ step, fails, isOldTech = false }) => {
    const end = firstValueFrom(service.place(order({ workOrder: () => ({}) as WorkOrder })));
    fails();
    expect(await end).toMatchObject({ as: 'failed', step, isOldTech });
    expect(followed).not.toHaveBeenCalled();
  });

  it('that cannot be built is not sent, and no technician is booked', async () => {
    const event = () => {
      throw new Error('no offering');
    };
    const workOrder = () => ({}) as WorkOrder;
    const end = firstValueFrom(service.place(order({ event, workOrder })));
    answer('productInventoryInfo', inventory);
    expect(await end).toMatchObject({ as: 'failed', step: 'sale' });
  });

  describe('without an answer', () => {
    beforeEach(() => void vi.useFakeTimers());
    afterEach(() => void vi.useRealTimers());

    const type = 3;
    const forHalfAMinute = <T>(list: T) => Array.from({ length: 11 }, () => list);
    it.each([
      {
        name: 'in the list at once',
        lists: [[{ type: 4 }, { type, uniqueCode: 'S1' }]],
        code: 'S1',
      },
      { name: 'in the list later', lists: [[{ type: 4 }], undefined, [{ type }]], code: 'S1' },
      { name: 'in the list, by another code', lists: [[{ type, uniqueCode: 'B2' }]], code: 'B2' },
      { name: 'never in the list', lists: forHalfAMinute([{ type: 4 }]), mayRepeat: true },
      { name: 'the list does not load', lists: forHalfAMinute(undefined) },
      {
        name: 'in the list below an earlier order',
        lists: [[{ uniqueCode: 'S0' }], [{ uniqueCode: 'S0' }, { uniqueCode: 'S1' }]],
        matches: undefined,
        code: 'S1',
      },
    ])('is looked for: $name', async ({ lists, code = '0', mayRepeat = false, ...more }) => {
      const { lookUp } = order();
      const end = firstValueFrom(service.place(order({ lookUp: { ...lookUp, ...more } })));
      answer('productInventoryInfo', inventory);
      answer('/events', null, 504);
      for (const orders of lists) {
        answer('/restrictions', { orders }, orders ? 200 : 500);
        await vi.advanceTimersByTimeAsync(3000);
      }
      expect(await end).toMatchObject({ as: 'unanswered', inFlight: code !== '0', code });
      expect(isUnsent(await end)).toBe(mayRepeat); // an order that may have arrived is not sent again
      expect(nav.navigateForward).toHaveBeenCalledTimes(code === '0' && !mayRepeat ? 1 : 0);
      expect(followed).toHaveBeenCalledTimes(code === '0' ? 0 : 1);
    });
  });

  it.each([
    { name: 'has arrived since', lists: [[{ type: 3, uniqueCode: 'S1' }]] },
    { name: 'has not arrived', lists: [[]], isOrdered: true },
    { name: 'has not arrived, by the second list', lists: [undefined, []], isOrdered: true },
  ])(
    'looks first for an earlier one without an answer, which $name',
    async ({ lists, isOrdered }) => {
      vi.useFakeTimers();
      const first = firstValueFrom(service.place(order()));
      answer('productInventoryInfo', inventory);
      answer('/events', null, 504);
      for (let i = 0; i < 11; i++) {
        answer('/restrictions', { orders: [] });
        await vi.advanceTimersByTimeAsync(3000);
      }
      expect(isUnsent(await first)).toBe(true);

      const second = firstValueFrom(service.place(order({ subject: 'plan 2' })));
      for (const orders of lists) {
        answer('/restrictions', { orders }, orders ? 200 : 500);
        await vi.advanceTimersByTimeAsync(3000);
      }
      if (isOrdered) {
        answer('productInventoryInfo', inventory);
        answer('/events', { salesId: 'S1' });
      }
      expect(hasArrived(await second)).toBe(true);
      expect(followed.mock.calls).toEqual([['S1']]);

      service.place(order({ subject: 'plan 3' })).subscribe(); // the lost order is settled by now
      answer('productInventoryInfo', inventory);
      answer('/events', { salesId: 'S3' });
      vi.useRealTimers();
    },
  );

  it('is found although a second try got no answer either', async () => {
    vi.useFakeTimers();
    const restrictions = buildRestrictionRequest(product, customer, 'DECO');
    const place = (salesId: string) =>
      firstValueFrom(
        service.place(
          order({ event: () => ({ salesId }) as SalesTransactionEvent, lookUp: { restrictions } }),
        ),
      );
    for (const salesId of ['S1', 'S2']) {
      const end = place(salesId);
      if (salesId === 'S2') answer('/restrictions', { orders: [] });
      answer('productInventoryInfo', inventory);
      answer('/events', null, 504);
      for (let i = 0; i < 11; i++) {
        answer('/restrictions', { orders: [] });
        await vi.advanceTimersByTimeAsync(3000);
      }
      expect(isUnsent(await end)).toBe(true);
    }
    await vi.advanceTimersByTimeAsync(3_600_000);
    const third = place('S3');
    answer('/restrictions', { orders: [{ uniqueCode: 'S1' }] });
    expect(await third).toMatchObject({ inFlight: true, code: 'S1' });
    expect(followed.mock.calls).toEqual([['S1']]);
    vi.useRealTimers();
  });

  describe('whose visit gets no answer', () => {
    beforeEach(() => void vi.useFakeTimers());
    afterEach(() => void vi.useRealTimers());
    const visited = (event = order().event) =>
      firstValueFrom(
        service.place(order({ event, workOrder: () => ({ correlationId: 'S1' }) as WorkOrder })),
      );

    it('books the same visit again, and goes on', async () => {
      const end = visited();
      answer('productInventoryInfo', inventory);
      answer('createWO', null, 0);
      await vi.advanceTimersByTimeAsync(3000);
      expect(answer('createWO', { id: 'WO' }).body).toEqual({ correlationId: 'S1' });
      answer('/events', { salesId: 'S1' });
      expect(await end).toMatchObject({ as: 'taken' });
    });

    it.each([0, 409])('ends as unknown after a second failure: status %s', async (status) => {
      const end = visited();
      answer('productInventoryInfo', inventory);
      answer('createWO', null, 504);
      await vi.advanceTimersByTimeAsync(3000);
      answer('createWO', null, status);
      expect(isUnsent(await end)).toBe(false);
      expect(nav.navigateForward).toHaveBeenCalledTimes(1);
    });

    it('ends as unknown when the answer lacks the id of the visit', async () => {
      const end = visited(({ workOrder }) => {
        if (!workOrder?.id) throw new Error('no visit');
        return { salesId: 'S1' } as SalesTransactionEvent;
      });
      answer('productInventoryInfo', inventory);
      answer('createWO', null);
      expect(isUnsent(await end)).toBe(false);
      expect(nav.navigateForward).toHaveBeenCalledTimes(1);
    });
  });

  it.each([0, 201, 502])('may have arrived when the sale ends with status %s', async (status) => {
    const end = firstValueFrom(service.place(order()));
    answer('productInventoryInfo', inventory);
    answer('/events', null, status);
    answer('/restrictions', { orders: [{ type: 3 }] });
    expect(await end).toMatchObject({ as: 'unanswered', inFlight: true });
  });
});
