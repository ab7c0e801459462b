import {
  HTTP_INTERCEPTORS,
  HttpClient,
  HttpContext,
  HttpErrorResponse,
  provideHttpClient,
  withInterceptorsFromDi,
} from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { NetworkStatus } from '../../platform/network';
import { AuthLoginNative2BeService } from '../session/auth-login-native2be.service';
import { StartUpService } from '../start-up/start-up.service';
import { CoreHttpInterceptor } from './core-http.interceptor';
import { DigestInterceptor } from './digest.interceptor';
import { EncryptDecryptService } from './encrypt-decrypt.service';
import { HandledError } from './handled-error';
import { PURPOSE } from './time-limit.interceptor';

const SIGN_IN = '/api/gate/api-ne-customer-userlogin-oc/v1/logindocument';

describe('interceptors', () => {
  const session = {
    isTokenValid: vi.fn(),
    refreshSession: vi.fn(),
    getAccessToken: vi.fn(),
    getRefreshToken: vi.fn(),
  };
  const startUp = { open: vi.fn() };
  const network = { connected: true };
  let http: HttpClient;
  let backEnd: HttpTestingController;

  beforeEach(() => {
    vi.resetAllMocks();
    network.connected = true;
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptorsFromDi()),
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

  const sent = (url: string) => vi.waitFor(() => backEnd.expectOne(url));
  const marked = { headers: { 'require-auth': 'true' } };

  it('gives a marked request the token that a refresh has brought', async () => {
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

  it('has a refused token refreshed once, and sends the request again', async () => {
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
    again.flush(null, refusal); // its age was not the reason
    await expect(reply).rejects.toMatchObject({ status: 401 });

    const next = firstValueFrom(http.get('/products', marked));
    (await sent('/products')).flush(null, refusal);
    await expect(next).rejects.toMatchObject({ status: 401 });
    expect(session.refreshSession).toHaveBeenCalledTimes(1);
  });

  it('starts anew when no refresh helps, and marks the failure as dealt with', async () => {
    session.isTokenValid.mockResolvedValue(false);
    session.getRefreshToken.mockResolvedValueOnce('of the session').mockResolvedValue(null);
    await expect(firstValueFrom(http.get('/products', marked))).rejects.toThrow(HandledError);
    expect(startUp.open).toHaveBeenCalledTimes(1);
    // after the sign-out somebody else may be typing a password
    await expect(firstValueFrom(http.get('/products', marked))).rejects.toThrow(HandledError);
    expect(startUp.open).toHaveBeenCalledTimes(1);
  });

  it('turns a successful reply that carries an exception into the error that it is', async () => {
    const reply = firstValueFrom(http.get('/names'));
    const body = { exceptionDetails: [{}], httpStatus: 404, exceptionText: 'not found' };
    backEnd.expectOne('/names').flush(body);
    await expect(reply).rejects.toMatchObject({
      status: 404,
      statusText: 'not found',
      error: body,
    });
  });

  it('sends nothing without a network, and shows the page for it', async () => {
    network.connected = false;
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    await expect(firstValueFrom(http.get('/names'))).rejects.toThrow(HandledError);
    expect(navigate).toHaveBeenCalledWith('offline', { replaceUrl: true });
  });

  it('leaves a request that was cut off to whoever has expected that', async () => {
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    for (const expectsCut of [true, false]) {
      network.connected = true;
      const context = new HttpContext().set(PURPOSE, { isOrder: false, expectsCut });
      const reply = firstValueFrom(http.get('/names', { context }));
      network.connected = false;
      backEnd.expectOne('/names').error(new ProgressEvent('error'));
      await expect(reply).rejects.toThrow(expectsCut ? HttpErrorResponse : HandledError);
      expect(navigate).toHaveBeenCalledTimes(expectsCut ? 0 : 1);
    }
  });

  describe('of sign-in calls', () => {
    const body = { documentType: 'DNI', userId: '11111111', password: '123456' };
    const seal = async (reply: unknown, key = encryption().getKey()) => ({
      'X-Digest': await encryption().encryptUsingAES(JSON.stringify(reply), await key),
    });
    const encryption = () => TestBed.inject(EncryptDecryptService);

    it('hide all but who it is, and read the reply with the key it was asked with', async () => {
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
