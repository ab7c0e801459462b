import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CustomerModel, CustomerService } from '../core/customer/customer.service';
import { LinkOpenerService } from '../core/links/link-opener.service';
import { ContractedProduct } from '../core/products/product-records';
import { AppLinks } from '../platform/app-links';
import { Notifications } from '../platform/notifications';
import { PushMessagesService } from './push-messages.service';

const product = (identifier: string) => ({ identifier }) as ContractedProduct;
const customer = (fields: Partial<CustomerModel>): CustomerModel => ({
  ...CustomerService.defaultCustomer(),
  ...fields,
});

describe('push messages', () => {
  let http: HttpTestingController;
  let phone: Notifications;

  beforeEach(() => {
    sessionStorage.setItem('phone', 'android');
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    http = TestBed.inject(HttpTestingController);
    phone = TestBed.inject(Notifications);
    TestBed.inject(PushMessagesService);
  });
  afterEach(() => {
    http.verify();
    sessionStorage.clear();
  });

  const isPush = ({ url }: { url: string }) => url.endsWith('/v1/user');

  it('registers all lines of the customer who is signed in when the token comes, and only once', () => {
    const customers = TestBed.inject(CustomerService);
    phone.token$.next('early'); // ignored: nobody is signed in
    customers.setSelectedCustomer(customer({ documentNumber: '1' }));
    customers.setSelectedCustomer(
      customer({
        documentNumber: '2',
        jxProduct: {
          ...product('bundle'),
          phonesList: [product('line')],
          productInfo: [product('home')],
        },
        otherProducts: [product('other')],
      }),
    );
    phone.token$.next('token');
    phone.token$.next('token');
    const registration = http.expectOne(isPush);
    expect(registration.request.body).toEqual({
      mobileNumbers: ['line', 'home', 'other'],
      documentNumber: '2',
      token: 'token',
      device: 'android',
    });
    registration.flush(null);
    phone.token$.next('token');
  });

  it.each([
    'https://elsewhere.example',
    'https://www.zelkoran.example/promociones', // the operator's site, but no page of the app
  ])('reports a tapped message, and opens %s even when the report fails', (link) => {
    const open = vi.spyOn(TestBed.inject(LinkOpenerService), 'open').mockReturnValue();
    const followed = vi.fn();
    TestBed.inject(AppLinks).opened$.subscribe(followed);
    phone.opened$.next({ data: { uuid: 'message', link } });
    const report = http.expectOne(isPush);
    expect(report.request.method).toBe('PUT');
    expect(report.request.body).toEqual({ uuid: 'message', device: 'android' });
    report.flush(null, { status: 500, statusText: 'no' });
    expect(open).toHaveBeenCalledExactlyOnceWith(link);
    expect(followed).not.toHaveBeenCalled();
  });

  it('treats a link into the app like every other link from outside', () => {
    const followed = vi.fn();
    TestBed.inject(AppLinks).opened$.subscribe(followed);
    const link = 'zelkoran://intranet/discover';
    phone.opened$.next({ data: { link } });
    expect(followed).toHaveBeenCalledExactlyOnceWith(link);
  });

  it('on Android, shows a message that arrives while the app is in front', () => {
    const show = vi.spyOn(phone, 'show').mockResolvedValue();
    const message = { title: 'Tu recibo', data: { uuid: 'message' } };
    phone.received$.next(message);
    expect(show).toHaveBeenCalledExactlyOnceWith(message);
  });
});
