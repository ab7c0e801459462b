import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CustomerModel, CustomerService } from '../../../core/customer/customer.service';
import { SelectedProduct } from '../../../core/products/product-records';
import { EncryptService } from '../../encrypt.service';
import { AccountRegistrationService, RegistrationEnd } from './account-registration.service';

describe('a registration', () => {
  let service: AccountRegistrationService;
  let http: HttpTestingController;
  let ends: RegistrationEnd[];
  const line = {
    productID: 8,
    identifier: '7',
    subProducts: [{ productType: 'cableTv', publicId: '7' }],
  } as unknown as SelectedProduct;
  const account = {
    email: 'a@gmail.com',
    newPass: 'Secreta#1',
    offer: { boName: 'TV APP', line },
  };

  beforeEach(() => {
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    TestBed.inject(CustomerService).selectedCustomer.next({
      documentType: 'DNI',
      documentNumber: '1',
    } as CustomerModel);
    vi.spyOn(TestBed.inject(EncryptService), 'encryptText').mockResolvedValue('00');
    service = TestBed.inject(AccountRegistrationService);
    http = TestBed.inject(HttpTestingController);
    ends = [];
  });
  afterEach(() => http.verify());

  /** Short name of a request: its method and the end of its path, or the operation of a query. */
  const nameOf = (method: string, url: string) =>
    /aditionalInfo10=(\w+)/.exec(url)?.[1] ?? `${method} ${url.split('/').at(-1)}`;
  const answer = (name: string, body: object = {}, status = 200) =>
    http
      .expectOne(({ method, urlWithParams }) => nameOf(method, urlWithParams) === name)
      .flush(body, { status, statusText: 'x' });
  const begin = async () => {
    service.getRegisterUser(account).subscribe((end) => ends.push(end));
    await Promise.resolve();
    await Promise.resolve();
  };

  const fine = { codeResponse: '0', aditionalInfo2: 'x-1' };
  const made: [string, object?][] = [
    ['POST users'],
    ['CPS', fine],
    ['POST services'],
    ['PUT services'],
    ['RU', fine],
    ['POST messages'],
  ];
  const taken = { exceptionText: 'a: 74702 b: c' };
  it.each<[string, [string, object?, number?][], RegistrationEnd, string[]]>([
    [
      'an offer that brings nothing',
      [['POST users'], ['CPS', { codeResponse: '5' }]],
      'create',
      [],
    ],
    [
      'an address that turns out to be taken',
      [['POST users'], ['CPS', taken, 400]],
      'emailDuplicated',
      [],
    ],
    [
      'a service that cannot be recorded',
      [['POST users'], ['CPS', fine], ['POST services'], ['PUT services', {}, 500]],
      'activate',
      ['POST deActivateService'],
    ],
  ])('that fails because of %s is undone before the next one', async (_, replies, end, first) => {
    await begin();
    for (const reply of replies) answer(...reply);
    expect(ends).toEqual([end]);
    await begin();
    for (const name of first) answer(name);
    answer('DELETE DNI-1-7');
    http.expectNone(({ url }) => url.endsWith('/users'));
    answer('BU');
    await Promise.resolve();
    await Promise.resolve();
    http.expectOne(({ url }) => url.endsWith('/users'));
  });

  const active = { aditionalInfo16: 'b@gmail.com', aditionalInfo17: 'ACTIVO' };
  const suspended = { ...active, aditionalInfo17: 'SUSPENDIDO' };
  const known = (account: object) => ({ codeResponse: '0', subscription: [account] });
  const past = { pastEmail: 'b@gmail.com' };
  it.each<[string, object, [object, number?], RegistrationEnd]>([
    ['its e-mail address is taken', taken, [{ exceptionAppCode: '04' }], 'emailDuplicated'],
    ['somebody else has its address', taken, [known(suspended)], 'emailDuplicated'],
    [
      'a suspended account has its address',
      taken,
      [known({ ...suspended, aditionalInfo16: 'a@gmail.com' })],
      { pastEmail: 'a@gmail.com' },
    ],
    ['the line has an active account meanwhile', {}, [known(active)], past],
    ['the line has a suspended account', {}, [known(suspended)], past],
  ])('deletes no account when it is refused: %s', async (_, refusal, reply, end) => {
    await begin();
    answer('POST users', refusal, 400);
    answer('CC', ...reply);
    expect(ends).toEqual([end]);
    await begin();
    http.expectOne(({ url }) => url.endsWith('/users'));
  });

  it('clears a half-made account at the next try after an unexplained refusal', async () => {
    await begin();
    answer('POST users', {}, 400);
    answer('CC', { exceptionAppCode: '04' });
    expect(ends).toEqual(['create']);
    await begin();
    answer('CC', { exceptionAppCode: '04' });
    for (const name of ['POST deActivateService', 'DELETE DNI-1-7', 'BU']) answer(name);
    await Promise.resolve();
    await Promise.resolve();
    http.expectOne(({ url }) => url.endsWith('/users'));
  });

  it.each([
    ['the half-made account is deleted', { exceptionAppCode: '04' }, true],
    ['an account that works stays', { codeResponse: '0', subscription: [active] }, false],
  ])('after an interrupted registration %s', async (_, reply, isOurs) => {
    await begin();
    answer('POST users');
    http.expectOne(({ urlWithParams }) => urlWithParams.includes('CPS'));
    service = TestBed.runInInjectionContext(() => new AccountRegistrationService());
    await begin();
    answer('CC', reply);
    if (isOurs) {
      answer('POST deActivateService', {}, 404);
      answer('DELETE DNI-1-7');
      answer('BU');
    }
    await Promise.resolve();
    await Promise.resolve();
    http.expectOne(({ url }) => url.endsWith('/users'));
  });

  it('repeats a request without an answer, and goes on when the first one had arrived', async () => {
    vi.useFakeTimers();
    await begin();
    for (const [name, body] of made) {
      if (name === 'POST messages') break;
      answer(name, {}, 504);
      await vi.advanceTimersByTimeAsync(3000);
      if (name === 'POST users') {
        answer(name, {}, 400);
        answer('CC', { exceptionAppCode: '04' });
      } else answer(name, body);
    }
    answer('POST messages');
    expect(ends).toEqual(['done']);
    vi.useRealTimers();
  });

  it('does not take an older account for the new one after a lost answer', async () => {
    vi.useFakeTimers();
    await begin();
    answer('POST users', {}, 504);
    await vi.advanceTimersByTimeAsync(3000);
    answer('POST users', {}, 400);
    for (let time = 0; time < 2; time++) answer('CC', known(suspended));
    expect(ends).toEqual([past]);
    vi.useRealTimers();
  });

  it('fails when the session ends before the request is repeated', async () => {
    vi.useFakeTimers();
    await begin();
    answer('POST users', {}, 504);
    await vi.advanceTimersByTimeAsync(3000);
    answer('POST users', {}, 401);
    answer('CC', { exceptionAppCode: '04' });
    expect(ends).toEqual(['create']);
    vi.useRealTimers();
  });

  const nothing = { exceptionAppCode: '04' };
  it.each<[string, [string, object?, number?][], string]>([
    [
      'is gone',
      [
        ['CC', nothing],
        ['DELETE DNI-1-7', {}, 404],
        ['CC', nothing],
      ],
      'done',
    ],
    ['was suspended', [['CC', known(suspended)], ['DELETE DNI-1-7'], ['BU']], 'done'],
    ['is still there', [['CC', known(active)]], 'delete'],
    ['cannot be looked up', [['CC', { codeResponse: '5' }]], 'delete'],
  ])(
    'without a service to switch off: deleting its account ends in "$2" if it $0',
    (_, replies, end) => {
      const found: string[] = [];
      service.deleteAccount(account.offer).subscribe((how) => found.push(how));
      answer('POST deActivateService', {}, 404);
      for (const reply of replies) answer(...reply);
      expect(found).toEqual([end]);
    },
  );

  it('is sent once, however often the customer taps', async () => {
    await begin();
    await begin();
    for (const [name, body] of made) answer(name, body);
    expect(ends).toEqual(['done', 'done']);
    expect(account.offer).toMatchObject({ isRegistered: true, email: 'a@gmail.com' });
  });
});
