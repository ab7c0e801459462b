import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';
import { ExternalBackendKinds } from '../constants/external-backend-kinds';
import { ApiTarget } from './api-target';
import { ApiService } from './api.service';

describe('ApiService', () => {
  const question = 'ask';
  let api: ApiService;
  let target: ApiTarget;
  let http: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    api = TestBed.inject(ApiService);
    target = api.setUrlExternallPath('/api/any');
    http = TestBed.inject(HttpTestingController);
  });

  /** Sends the request, and returns its address and headers. */
  function sent(request: Observable<unknown>) {
    request.subscribe();
    const { request: out } = http.expectOne(() => true);
    return { url: out.url, header: (name: string) => out.headers.get(name) };
  }

  it('sends a request to its own address, also when another address was set meanwhile', () => {
    const first = api.setUrlExternallPath('/api/first');
    api.setUrlExternallPath('/api/second');

    expect(sent(first.execGetJsonAzure()).url).toBe('/api/first');
  });

  it('marks the requests that need the session, and only those', () => {
    const marker = (request: Observable<unknown>) => sent(request).header('require-auth');

    expect(marker(target.execGetJsonAzure())).toBe('true');
    expect(marker(target.execGetJsonAzure(false))).toBeNull();
    expect(marker(target.execPostJsonAzureTest({}, question))).toBe('true');
    expect(marker(target.execPostJsonAzureTest({}, question, false))).toBeNull();
    expect(marker(target.execGetJsonAzueAverias())).toBe('true');
    expect(marker(target.execGetPenaltyJson())).toBe('true');
    expect(marker(target.execPostJsonWithHeadersLoginToBe({}, 'ask'))).toBeNull();
    expect(marker(target.withUrlPost({}, { headers: api.getHeadersParamsWebPortal() }))).toBe(
      'true',
    );
  });

  it('sends the id of the flow with each of its requests, and a new id for the request itself', () => {
    localStorage.setItem('ServiceID', 'flow');
    const requests = [
      sent(target.execGetJsonAzure()),
      sent(target.execPostJsonAzure({}, question)),
    ];

    expect(requests.map(({ header }) => header('ZENTA-ServiceId'))).toEqual(['flow', 'flow']);
    expect(requests[0].header('ZENTA-PID')).not.toBe(requests[1].header('ZENTA-PID'));
  });

  it('sends the appointment calendar its destination, and one new id in both id headers', () => {
    const { header } = sent(target.execGetExternalJson(ExternalBackendKinds.appoitment));

    expect(header('Destination')).toBe('Agendador');
    expect(header('ZENTA-PID')).toMatch(
      /^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/,
    );
    expect(header('ZENTA-ServiceId')).toBe(header('ZENTA-PID'));
  });

  it.each([
    ['"https://named.example/"', 'https://named.example/v1/captcha'],
    ['null', '/api/login-dev/v1/captcha'],
    [null, '/api/login-dev/v1/captcha'],
  ])('signs in at the gateway of the settings, else of the build: %s', (stored, url) => {
    if (stored) localStorage.setItem('baseUrlLoginToBe', stored);

    const request = api
      .setUrlExternallPathLoginToBe('v1/captcha')
      .execPostJsonWithHeadersLoginToBe({}, 'ask');

    expect(sent(request).url).toBe(url);
  });
});
