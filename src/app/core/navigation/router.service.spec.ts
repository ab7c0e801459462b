import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { CustomerService } from '../customer/customer.service';
import { ModalOpenerService } from '../modal/modal-opener.service';
import { ContractedProduct } from '../products/product-records';
import { ProductService } from '../products/product.service';
import { ExternalSpinnerService } from '../spinner/external-spinner.service';
import { StartUpService } from '../start-up/start-up.service';
import { RouterService } from './router.service';

const line: ContractedProduct = {
  productID: 9,
  status: 'active',
  productName: 'Postpago',
  identifier: '987654321',
};
const overdue = { data: { invoiceList: [{ expiration: 1, dueDate: '2026-01-02' }] } };

describe('opening a partner offer', () => {
  let http: HttpTestingController;
  let products: ProductService;
  let opened: unknown[];
  let modal: { open: ReturnType<typeof vi.fn> };
  let startUp: { open: ReturnType<typeof vi.fn> };

  // a first import can take seconds on a busy machine
  beforeAll(async () => {
    await import('../../shared/stoppers/stopper-generic.component');
    await import('../../shared/suspension/stopper-suspension-contract-modal.component');
  }, 30_000);

  beforeEach(() => {
    modal = { open: vi.fn() };
    startUp = { open: vi.fn() };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: ModalOpenerService, useValue: modal },
        { provide: StartUpService, useValue: startUp },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    products = TestBed.inject(ProductService);
    products.setDataSelectedProduct(line);
    TestBed.inject(CustomerService).setSelectedCustomer(CustomerService.defaultCustomer());
    opened = [];
    vi.spyOn(TestBed.inject(Router), 'navigate').mockImplementation((commands) => {
      opened.push(commands.join('/'));
      return Promise.resolve(true);
    });
  });

  const enter = (isModal = false) =>
    void TestBed.inject(RouterService).navigateBlockedTokenEmail(
      ['intranet/disney'],
      'disney home',
      {
        transactionType: 'other',
        isModal,
        destiny: 'ZEVOD+',
        storages: { blockEmail: 'blockEmailTime', blockToken: 'blockTokenTime' },
      },
    );
  const debts = () => http.expectOne(({ url }) => url.endsWith('/consultdebts'));
  const restrictions = () => http.expectOne(({ url }) => url.includes('/restrictions'));
  const isSpinning = () => TestBed.inject(ExternalSpinnerService).isSpinnerShowing();

  it.each([
    { case: 'opens when nothing is pending', bills: {}, orders: [], shows: 'intranet/disney' },
    {
      case: 'ends at an overdue bill',
      bills: overdue,
      orders: [],
      shows: 'extranet/assistance-request-stopper-screen/pending_debt/ZEVOD+/0',
    },
    {
      case: 'ends at an order in flight',
      bills: {},
      orders: [{ type: 3, uniqueCode: 'A-1' }],
      shows: 'extranet/assistance-request-stopper-screen/pending_migracion/ZEVOD+/A-1',
    },
  ])('$case', ({ bills, orders, shows }) => {
    enter();
    expect(isSpinning()).toBe(true);
    debts().flush(bills);
    restrictions().flush({ orders });
    expect(opened).toEqual([shows]);
    expect(isSpinning()).toBe(false);
  });

  it('opens the error page when a check fails', () => {
    enter();
    debts();
    restrictions().flush({}, { status: 500, statusText: '' });
    expect(opened).toEqual(['intranet/store/store-error/ZEVOD+']);
    expect(isSpinning()).toBe(false);
  });

  it('opens nothing once another product is picked', () => {
    enter();
    const late = [debts(), restrictions()];
    products.setDataSelectedProduct({ ...line, identifier: '900000000' });
    expect(late.map(({ cancelled }) => cancelled)).toEqual([true, true]);
    expect(opened).toEqual([]);
    expect(isSpinning()).toBe(false);
  });

  it.each([
    { choice: 'pays, and stays there', data: true, restarts: 0 },
    { choice: 'goes back to the start', data: undefined, restarts: 1 },
  ])('says why above the destination. The customer $choice', async ({ data, restarts }) => {
    const closed = Promise.resolve({ data });
    modal.open.mockResolvedValue({ onDidDismiss: () => closed });
    enter(true);
    debts().flush(overdue);
    restrictions().flush({});
    expect(opened).toEqual(['intranet/disney']);
    await vi.waitFor(() => expect(modal.open).toHaveBeenCalled());
    await closed;
    await Promise.resolve();
    expect(startUp.open).toHaveBeenCalledTimes(restarts);
  });

  it('checks nothing for a suspended line, or while codes are blocked', async () => {
    products.setDataSelectedProduct({ ...line, status: 'suspended' });
    modal.open.mockResolvedValue({ onDidDismiss: () => Promise.resolve({}) });
    enter();
    await vi.waitFor(() => expect(modal.open).toHaveBeenCalled());
    expect(opened).toEqual([]);

    const end = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString();
    localStorage.setItem('blockEmailTime', JSON.stringify({ block: true, time: end(5) }));
    enter();
    expect(opened).toEqual(['intranet/disney']);

    localStorage.setItem('blockEmailTime', JSON.stringify({ block: true, time: end(-1) }));
    enter();
    expect(opened).toHaveLength(1);
    expect(JSON.parse(localStorage.getItem('blockEmailTime')!)).toMatchObject({ chance: 5 });
    http.verify();
  });
});
