import {
  HTTP_INTERCEPTORS,
  HttpClient,
  HttpContext,
  HttpErrorResponse,
  provideHttpClient,
  withInterceptors,
  withInterceptorsFromDi,
} from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { BehaviorSubject, filter, firstValueFrom, Subject } from 'rxjs';
import { NetworkStatus } from '../../platform/network';
import { SendingService } from '../sending.service';
import { AuthLoginNative2BeService } from '../session/auth-login-native2be.service';
import { SessionEvents } from '../session/session-events';
import { StartUpService } from '../start-up/start-up.service';
import { CoreHttpInterceptor } from './core-http.interceptor';
import { DigestInterceptor } from './digest.interceptor';
import { EncryptDecryptService } from './encrypt-decrypt.service';
import { HandledError } from './handled-error';
import { networkInterceptor } from './network.interceptor';
import { Purpose, PURPOSE } from './purpose';

const SIGN_IN = '/api/gate/api-ne-customer-userlogin-oc/v1/logindocument';

describe('interceptors', () => {
  const session = {
    isTokenValid: vi.fn(),
    refreshSession: vi.fn(),
    getAccessToken: vi.fn(),
    getRefreshToken: vi.fn(),
  };
  const startUp = { open: vi.fn() };
  const connected$ = new BehaviorSubject(true);
  const network = {
    connected$,
    lost$: connected$.pipe(filter((is) => !is)),
    get connected() {
      return connected$.value;
    },
  };
  let http: HttpClient;
  let backEnd: HttpTestingController;

  beforeEach(() => {
    vi.resetAllMocks();
    connected$.next(true);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([networkInterceptor]), withInterceptorsFromDi()),
        provideHttpClientTesting(),
        provideRouter([]),
        { provide: HTTP_INTERCEPTORS, useClass: CoreHttpInterceptor, multi: true },
        { provide: HTTP_INTERCEPTORS, useClass: DigestInterceptor, multi: true },
        { provide: AuthLoginNative2BeService, useValue: session },
        { provide: StartUpService, useValue: startUp },
        { provide: NetworkStatus, useValue: network },
      ],
    });
    http = TestBed.inject(HttpClient);
    backEnd = TestBed.inject(HttpTestingController);
  });
  afterEach(() => backEnd.verify());

  // making the keys takes a while on a busy machine
  const sent = (url: string) => vi.waitFor(() => backEnd.expectOne(url), 4000);
  const marked = { headers: { 'require-auth': 'true' } };

  it('adds the refreshed token to a request that needs the session', async () => {
    session.isTokenValid.mockResolvedValueOnce(false).mockResolvedValue(true);
    session.getAccessToken.mockResolvedValue('fresh');
    const reply = firstValueFrom(http.get('/products', marked));
    const { request, flush } = await sent('/products').then((call) => ({
      request: call.request,
      flush: () => call.flush({ ok: true }),
    }));
    expect(session.refreshSession).toHaveBeenCalledTimes(1);
    expect(request.headers.get('authorization')).toBe('Bearer fresh');
    flush();
    await expect(reply).resolves.toEqual({ ok: true });
  });

  it('refreshes a refused token once, and sends the request again', async () => {
    session.isTokenValid.mockResolvedValue(true);
    session.getAccessToken.mockResolvedValue('old');
    session.refreshSession.mockImplementation(() => {
      session.getAccessToken.mockResolvedValue('new');
      return Promise.resolve('refresh-success');
    });
    const refusal = { status: 401, statusText: 'no' };
    const reply = firstValueFrom(http.get('/products', marked));
    (await sent('/products')).flush(null, refusal);
    const again = await sent('/products');
    expect(again.request.headers.get('authorization')).toBe('Bearer new');
    again.flush(null, refusal); // the new token is refused, too
    await expect(reply).rejects.toMatchObject({ status: 401 });

    const next = firstValueFrom(http.get('/products', marked));
    (await sent('/products')).flush(null, refusal);
    await expect(next).rejects.toMatchObject({ status: 401 });
    expect(session.refreshSession).toHaveBeenCalledTimes(1);
  });

  it('does not refresh the token when a 401 only means that the customer is unknown', async () => {
    session.isTokenValid.mockResolvedValue(true);
    session.getAccessToken.mockResolvedValue('good');
    const reply = firstValueFrom(http.get('/account', marked));
    const error = { exceptionId: 'SVC1006' };
    (await sent('/account')).flush(error, { status: 401, statusText: 'no' });
    await expect(reply).rejects.toMatchObject({ status: 401, error });
    expect(session.refreshSession).not.toHaveBeenCalled();
  });

  it('opens the start-up page when no refresh helps, and fails with a HandledError', async () => {
    session.isTokenValid.mockResolvedValue(false);
    session.getRefreshToken.mockResolvedValueOnce('of the session').mockResolvedValue(null);
    await expect(firstValueFrom(http.get('/products', marked))).rejects.toThrow(HandledError);
    expect(startUp.open).toHaveBeenCalledTimes(1);
    // after the sign-out somebody else may be typing a password
    await expect(firstValueFrom(http.get('/products', marked))).rejects.toThrow(HandledError);
    expect(startUp.open).toHaveBeenCalledTimes(1);
  });

  it('lets only the request fail, and opens no page, while an order is being sent', async () => {
    session.isTokenValid.mockResolvedValue(false);
    session.getRefreshToken.mockResolvedValue('of the session');
    const work = new Subject<void>();
    TestBed.inject(SendingService)
      .run(() => work)
      .subscribe();
    const reply = firstValueFrom(http.get('/orders', marked));
    await expect(reply).rejects.toMatchObject({ status: 401 });
    expect(startUp.open).not.toHaveBeenCalled();
  });

  it('turns a successful reply with an exception in it into an error', async () => {
    const reply = firstValueFrom(http.get('/names'));
    const body = { exceptionDetails: [{}], httpStatus: 404, exceptionText: 'not found' };
    backEnd.expectOne('/names').flush(body);
    await expect(reply).rejects.toMatchObject({
      status: 404,
      statusText: 'not found',
      error: body,
    });
  });

  describe('without a network', () => {
    const offline = () => vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    const ask = (purpose: Purpose) => {
      const context = new HttpContext().set(PURPOSE, purpose);
      const heard = { next: vi.fn(), error: vi.fn() };
      http.get('/names', { context }).subscribe(heard);
      return heard;
    };
    const cutOff = () => {
      connected$.next(false);
      backEnd.match('/names').forEach((call) => {
        if (!call.cancelled) call.error(new ProgressEvent('error'));
      });
    };
    beforeEach(() => void vi.useFakeTimers());
    afterEach(() => void vi.useRealTimers());

    it.each<[purpose: Purpose, opens: boolean]>([
      ['ask', true],
      ['order', true],
      ['poll', false],
      ['tell', false],
    ])('a request to "%s" that loses the network opens the offline page: %s', (purpose, opens) => {
      const navigate = offline();
      const { error } = ask(purpose);
      cutOff();
      expect(error).toHaveBeenCalledWith(
        opens ? expect.any(HandledError) : expect.any(HttpErrorResponse),
      );
      expect(navigate).toHaveBeenCalledTimes(opens ? 1 : 0);
    });

    it('a "poll" request fails at once when the network is lost', () => {
      const { error } = ask('poll');
      const [request] = backEnd.match('/names');
      connected$.next(false);
      expect(error).toHaveBeenCalledWith(expect.objectContaining({ status: 0 }));
      expect(request.cancelled).toBe(true);
    });

    it('nothing is sent; a "tell" request is sent later, unless the session ends before', () => {
      const navigate = offline();
      connected$.next(false);
      expect(ask('order').error).toHaveBeenCalledWith(expect.any(HandledError));
      expect(navigate).toHaveBeenCalledWith('offline', { replaceUrl: true });
      const { next } = ask('tell');
      vi.advanceTimersByTime(3_600_000);
      backEnd.expectNone('/names');
      connected$.next(true);
      backEnd.expectOne('/names').flush('told');
      expect(next).toHaveBeenCalledWith('told');
      connected$.next(false);
      ask('tell');
      TestBed.inject(SessionEvents).ended$.next();
      connected$.next(true);
      backEnd.expectNone('/names');
      expect(navigate).toHaveBeenCalledTimes(1);
    });

    it('while an order is being sent, no page opens, and questions wait for the network', () => {
      const navigate = offline();
      const work = new Subject<void>();
      TestBed.inject(SendingService)
        .run(() => work)
        .subscribe();
      const order = ask('order');
      const question = ask('ask');
      connected$.next(false); // the requests themselves do not fail
      expect(order.error).toHaveBeenCalledWith(expect.objectContaining({ status: 0 }));
      vi.advanceTimersByTime(19_000);
      connected$.next(true);
      backEnd
        .match('/names')
        .find(({ cancelled }) => !cancelled)!
        .flush('found');
      expect(question.next).toHaveBeenCalledWith('found');
      connected$.next(false);
      const late = ask('ask');
      vi.advanceTimersByTime(20_000);
      expect(late.error).toHaveBeenCalledWith(expect.objectContaining({ status: 0 }));
      expect(navigate).not.toHaveBeenCalled();
    });
  });

  it.each<[purpose: Purpose, opens: boolean]>([
    ['order', true], // the order was not sent, so it cannot have been taken
    ['poll', false],
  ])(
    'a request to "%s" that loses the network during the token refresh opens the offline page: %s',
    async (purpose, opens) => {
      const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
      session.isTokenValid.mockResolvedValue(false);
      session.refreshSession.mockImplementation(() => {
        connected$.next(false);
        return Promise.resolve({ value: 'refresh-error', error: new HttpErrorResponse({}) });
      });
      const release = TestBed.inject(SendingService).hold();
      const context = new HttpContext().set(PURPOSE, purpose);
      const reply = firstValueFrom(http.post('/orders', {}, { ...marked, context }));
      await expect(reply).rejects.toBeInstanceOf(opens ? HandledError : HttpErrorResponse);
      expect(navigate).toHaveBeenCalledTimes(opens ? 1 : 0);
      release();
    },
  );

  it('a token refresh without an answer does not end the session', async () => {
    session.isTokenValid.mockResolvedValue(false);
    const error = new HttpErrorResponse({ status: 0 });
    session.refreshSession.mockResolvedValue({ value: 'refresh-error', error });
    await expect(firstValueFrom(http.get('/products', marked))).rejects.toBe(error);
    // the order was not sent: it fails with a 401, so that nobody looks for it
    const context = new HttpContext().set(PURPOSE, 'order');
    const order = firstValueFrom(http.post('/orders', {}, { ...marked, context }));
    await expect(order).rejects.toMatchObject({ status: 401 });
    expect(startUp.open).not.toHaveBeenCalled();
  });

  describe('for sign-in calls', () => {
    const body = { documentType: 'DNI', userId: '11111111', password: '123456' };
    const seal = async (reply: unknown, key = encryption().getKey()) => ({
      'X-Digest': await encryption().encryptUsingAES(JSON.stringify(reply), await key),
    });
    const encryption = () => TestBed.inject(EncryptDecryptService);

    it('encrypt all but the user id, and read the reply with the key of its request', async () => {
      const reply = firstValueFrom(http.post(SIGN_IN, body));
      const call = await sent(SIGN_IN);
      expect(call.request.body).toEqual({ documentType: '', userId: '11111111', password: '' });
      const digest = call.request.headers.get('X-Digest')!;
      const key = await encryption().getKey();
      const real = await encryption().decryptUsingAES(digest.slice(32 + 344), key);
      expect(JSON.parse(real)).toEqual(body);

      const headers = await seal({ name: 'Peña' });
      await encryption().generateAndSaveKey(); // a new start in between
      call.flush({}, { headers });
      await expect(reply).resolves.toEqual({ name: 'Peña' });
    });

    it.each([
      { case: 'the sealed reason', isSealed: true, error: { responseCode: '201' } },
      { case: 'the error as it came, when nothing is sealed', isSealed: false, error: 'plain' },
    ])('pass on $case of a refusal', async ({ isSealed, error }) => {
      const reply = firstValueFrom(http.post(SIGN_IN, body)).catch((e: HttpErrorResponse) => e);
      const call = await sent(SIGN_IN);
      const headers = isSealed ? await seal({ responseCode: '201' }) : undefined;
      call.flush('plain', { status: 400, statusText: 'no', headers });
      await expect(reply).resolves.toMatchObject({ status: 400, error });
    });
  });
});
