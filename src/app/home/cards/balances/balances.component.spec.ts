import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { PagesInView } from '../../../core/in-view';
import { ContractedProduct, ProductWidget } from '../../../core/products/product-records';
import { ProductService } from '../../../core/products/product.service';
import { Phone } from '../../../platform/phone';
import { BalancesComponent } from './balances.component';

const record = (productID: number, identifier: string, renovationDate?: string) =>
  ({ productID, identifier, renovationDate, status: 'active' }) as ContractedProduct;
const widgets = [{ name: 'BalanceComponent', status: true } as ProductWidget];

describe('balances card', () => {
  let products: ProductService;
  let http: HttpTestingController;
  const route = { snapshot: { paramMap: convertToParamMap({}) } };

  const start = (params: Record<string, string> = {}, mobileLine?: ContractedProduct) => {
    route.snapshot.paramMap = convertToParamMap(params);
    const card = TestBed.createComponent(BalancesComponent);
    card.componentRef.setInput('mobileLine', mobileLine);
    card.detectChanges();
    return card;
  };
  const request = () => http.expectOne(({ url }) => url.endsWith('/balances'));

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: ActivatedRoute, useValue: route },
      ],
    });
    products = TestBed.inject(ProductService);
    http = TestBed.inject(HttpTestingController);
  });
  afterEach(() => http.verify());

  it('keeps the data that other cards have stored for the product meanwhile', () => {
    products.setDataSelectedProduct(record(9, '1'), { widgets });
    start();
    products.updateSelectedProduct(record(9, '1'), { debts: ['bill'] });
    request().flush({ balances: [] });
    expect(products.selectedProduct.value).toMatchObject({
      debts: ['bill'],
      balances: [],
      widgets,
    });
    start(); // a second card uses the same answer
  });

  it('tells the waiting cards about a failure, and asks again later', () => {
    products.setDataSelectedProduct(record(11, '1'), { widgets });
    products.isPendingServicesDebt.next(true);
    const published: unknown[] = [];
    products.getSaldos$().subscribe((balances) => published.push(balances));
    start();
    request().flush(null, { status: 500, statusText: 'no' });
    expect(published).toEqual([{}]);
    expect(products.isPendingServicesDebt.value).toBe(false);
    start();
    request();
  });

  it('cancels its request when the card is removed', () => {
    products.setDataSelectedProduct(record(9, '1'), { widgets });
    start().destroy();
    expect(request().cancelled).toBe(true);
  });

  it('writes the balances of an open line, and its renewal, into the bundle', () => {
    products.setDataSelectedProduct(record(1, 'bundle', '2026-01-05'), { widgets });
    start({}, record(12, 'line', '2026-01-20'));
    const asked = request();
    expect(asked.request.body).toEqual({ productID: 12, phone: 'line' });
    asked.flush({ balances: [] });
    expect(products.selectedProduct.value).toMatchObject({
      identifier: 'bundle',
      renovationDate: '2026-01-20',
      balances: [],
    });
  });

  it('asks again for each line of a bundle, once it shows after a return from another app', () => {
    const { isAwake } = TestBed.inject(Phone);
    const { pages } = TestBed.inject(PagesInView);
    products.setDataSelectedProduct(record(1, 'bundle'), { widgets });
    const open = (line: string) => {
      const card = start({}, record(12, line));
      show(card);
      return card;
    };
    const show = (card: ComponentFixture<unknown>) => pages.next([card.nativeElement as Node]);
    const asked = () =>
      http
        .match(({ url }) => url.endsWith('/balances'))
        .map((call) => {
          call.flush({ balances: [] });
          return (call.request.body as { phone: string }).phone;
        });
    const home = open('first');
    const above = open('second');
    expect(asked()).toEqual(['first', 'second']);
    isAwake.next(false);
    isAwake.next(true);
    expect(asked()).toEqual(['second']);
    above.destroy();
    show(home);
    expect(asked()).toEqual(['first']);
    home.destroy();
    isAwake.next(false);
    isAwake.next(true);
    open('first'); // the stored answer is too old
    expect(asked()).toEqual(['first']);
  });

  it("shows the chosen line on the bundle's detail page", () => {
    products.setDataSelectedProduct(record(1, 'bundle'), { widgets });
    products.setDataSelectedJxProduct2(record(12, 'line'), widgets);
    start({ type: 'mobile', index: '0' });
    request().flush({ balances: [] });
    expect(products.selectedJxProduct.value).toMatchObject({ identifier: 'line', balances: [] });
    expect(products.selectedProduct.value?.balances).toBeNull();
  });

  it("on the bundle's detail page, reports a failure for the line, not for the bundle", () => {
    const report = vi.spyOn(TestBed.inject(AnalyticsService), 'report');
    products.setDataSelectedProduct(record(1, 'bundle'), { widgets });
    products.setDataSelectedJxProduct2(record(12, 'line'), widgets);
    start({ type: 'mobile', index: '0' });
    request().flush(null, { status: 500, statusText: 'no' });
    const events = report.mock.calls.map(([event]) => event).filter(({ load }) => !load);
    expect(events).toMatchObject([
      { product: { identifier: 'line' }, firebase: 'saldos_error_view' },
      { product: { identifier: 'line' }, gtm: ['error', 'view', 'saldos'] },
    ]);
  });
});
