import { HttpClient, HttpContext, HttpResponse } from '@angular/common/http';
import { map, Observable } from 'rxjs';
import { ExternalBackendKind } from '../constants/external-backend-kinds';
import { HeaderSet, HeaderSets } from './header-sets';
import { Purpose, PURPOSE } from './purpose';

/**
 * An address of a back end, and the requests that can go there. Each family of back ends has its own methods, which add
 * its headers. The `Purpose` of a request decides what happens to it on a bad network.
 */
export class ApiTarget {
  constructor(
    private readonly url: string,
    private readonly http: HttpClient,
    private readonly headerSets: HeaderSets,
  ) {}

  execGetJsonAzure<T>(requireAuth = true, purpose?: Purpose): Observable<T> {
    return this.body<T>('GET', this.convergent(requireAuth), undefined, purpose);
  }

  execPostJsonAzure<T>(
    body: unknown,
    purpose: Purpose,
    requireAuth = true,
  ): Observable<HttpResponse<T>> {
    return this.reply<T>('POST', this.convergent(requireAuth), body, purpose);
  }

  execPutJsonAzure<T>(body: unknown, purpose: Purpose): Observable<T> {
    return this.body<T>('PUT', this.convergent(), body, purpose);
  }

  execDeleteJsonAzure<T>(): Observable<T> {
    return this.body<T>('DELETE', this.convergent(), undefined, 'send');
  }

  execPostWebAdminFCM<T>(body: unknown, purpose: Purpose): Observable<HttpResponse<T>> {
    return this.reply<T>('POST', this.convergent(false), body, purpose);
  }

  execActionFCM<T>(body: unknown, method: 'POST' | 'PUT'): Observable<HttpResponse<T>> {
    return this.reply<T>(method, this.convergent(), body, 'tell');
  }

  execPostJsonAzureTest<T>(
    body: unknown,
    purpose: Purpose,
    requireAuth = true,
  ): Observable<HttpResponse<T>> {
    const headers = this.headerSets.getHeadersAzureConvergentTest(requireAuth);
    return this.reply<T>('POST', headers, body, purpose);
  }

  execPostJsonAzureTestOnlyHeaders<T>(
    body: unknown,
    purpose: Purpose,
    requireAuth = true,
  ): Observable<T> {
    const headers = this.headerSets.getHeadersAzureConvergentTest(requireAuth);
    return this.body<T>('POST', headers, body, purpose);
  }

  execGetJsonComPro<T>(requireAuth = false): Observable<T> {
    return this.body<T>('GET', this.headerSets.getHeadersAzureComPro(requireAuth));
  }

  execGetRetrieveSales<T>(requireAuth = false): Observable<T> {
    return this.body<T>('GET', this.headerSets.getHeadersAzureRetrieveSales(requireAuth));
  }

  execPostJsonAzueAverias<T>(body: unknown, purpose: Purpose): Observable<HttpResponse<T>> {
    const headers = this.headerSets.getRequestHeaders('getHeadersAverias');
    return this.reply<T>('POST', headers, body, purpose);
  }

  execGetJsonAzueAverias<T>(purpose?: Purpose): Observable<HttpResponse<T>> {
    const headers = this.headerSets.getRequestHeaders('getHeadersAverias');
    return this.reply<T>('GET', headers, undefined, purpose);
  }

  execPatchJsonAzueAverias<T>(purpose: Purpose): Observable<HttpResponse<T>> {
    const headers = this.headerSets.getRequestHeaders('getHeadersAverias');
    return this.reply<T>('PATCH', headers, undefined, purpose);
  }

  execGetExternalJson<T>(kind: ExternalBackendKind): Observable<T> {
    return this.body<T>('GET', this.external(kind));
  }

  execPostExternalJson<T>(
    body: unknown,
    kind: ExternalBackendKind,
    purpose: Purpose,
  ): Observable<HttpResponse<T>> {
    return this.reply<T>('POST', this.external(kind), body, purpose);
  }

  execPutExternalJson<T>(
    body: unknown,
    kind: ExternalBackendKind,
    purpose: Purpose,
  ): Observable<HttpResponse<T>> {
    return this.reply<T>('PUT', this.external(kind), body, purpose);
  }

  execGetPenaltyJson<T>(): Observable<T> {
    return this.body<T>('GET', this.headerSets.getHeadersPenalty());
  }

  execPostJson<T>(body: unknown, purpose: Purpose): Observable<HttpResponse<T>> {
    return this.reply<T>('POST', this.headerSets.getHeaders(), body, purpose);
  }

  execCancelAmazonPrime<T>(body: unknown, purpose: Purpose): Observable<HttpResponse<T>> {
    return this.reply<T>('POST', this.headerSets.getHeadersParamsWebAdmin(), body, purpose);
  }

  execPostBonoBlindajeGestion<T>(body: unknown, purpose: Purpose): Observable<HttpResponse<T>> {
    return this.reply<T>('POST', this.headerSets.getHeadersParamsBono(), body, purpose);
  }

  execGetAdvertising<T>(): Observable<T> {
    return this.body<T>('GET', this.headerSets.getHeadersParamsAdvertising());
  }

  execPostJsonWithHeadersLoginToBe<T>(body: unknown, purpose: Purpose): Observable<T> {
    return this.body<T>('POST', this.headerSets.getHeadersLoginToBe(), body, purpose);
  }

  execGetJsonWithHeadersLoginToBe<T>(): Observable<T> {
    return this.body<T>('GET', {});
  }

  withUrlPost<T>(body: unknown, options: { headers?: HeaderSet } = {}): Observable<T> {
    return this.body<T>('POST', options.headers ?? {}, body);
  }

  private convergent(requireAuth = true): HeaderSet {
    return this.headerSets.getRequestHeaders('getHeadersAzureConvergent', {}, requireAuth);
  }

  private external(option: ExternalBackendKind): HeaderSet {
    return this.headerSets.getRequestHeaders('getHeadersExternal', { option });
  }

  private body<T>(...request: Parameters<ApiTarget['reply']>): Observable<T> {
    return this.reply<T>(...request).pipe(map(({ body }) => body as T));
  }

  private reply<T>(
    method: string,
    headers: HeaderSet,
    body?: unknown,
    purpose: Purpose = 'ask',
  ): Observable<HttpResponse<T>> {
    const context = new HttpContext().set(PURPOSE, purpose);
    const options = { headers, body, context, observe: 'response' } as const;
    return this.http.request<T>(method, this.url, options);
  }
}
