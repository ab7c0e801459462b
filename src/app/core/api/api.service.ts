import { HttpClient, HttpContext, HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ExternalBackendKind } from '../constants/external-backend-kinds';
import { signInGateway } from '../start-up/app-settings';
import { StorageService } from '../storage/storage.service';
import { addressOfBuild } from './environment-words';
import { HeaderSet, HeaderSets } from './header-sets';
import { Purpose, PURPOSE } from './purpose';

/**
 * The way to the operator's back ends: a URL setter fixes the target, then an exec variant builds
 * the request for it. Call both in one step, with nothing awaited in between. Where a back end takes
 * orders, whoever sends says whether this is one.
 */
@Injectable({ providedIn: 'root' })
export class ApiService {
  private readonly http = inject(HttpClient);
  private readonly storage = inject(StorageService);
  private readonly headerSets = inject(HeaderSets);
  private baseUri = '';

  setUrlPathApi(path: string): void {
    this.baseUri = environment.serviceUrl + addressOfBuild('olderBackEnd', path, environment);
  }

  setUrlPathApiAzure(path: string): void {
    this.baseUri = environment.serviceUrlAzure + addressOfBuild('gatewayPath', path, environment);
  }

  setUrlPathApiAzureTest(path: string): void {
    this.baseUri =
      addressOfBuild('secondGateway', environment.serviceUrlAzureTest, environment) + path;
  }

  setUrlExternallPath(url: string): void {
    this.baseUri = addressOfBuild('wholeAddress', url, environment);
  }

  setUrlExternallPath2(path: string): void {
    this.baseUri =
      environment.serviceUrlAzure + addressOfBuild('certificationPath', path, environment);
  }

  /** The remote settings name the sign-in gateway; before they have come, the build does. */
  setUrlExternallPathLoginToBe(path: string): void {
    const base =
      signInGateway(this.storage) ??
      addressOfBuild('loginGateway', environment.loginGatewayUrl, environment);
    this.baseUri = base + path;
  }

  setUrlExternallPathLoginToBeStorage(path: string): void {
    this.baseUri =
      addressOfBuild('parameterStore', environment.parameterStoreUrl, environment) + path;
  }

  execGetJsonAzure<T>(requireAuth = true): Observable<T> {
    return this.body<T>('GET', this.convergent(requireAuth));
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

  /** Headers of the web portal, to hand to `withUrlPost`. */
  getHeadersParamsWebPortal(): HeaderSet {
    return this.headerSets.getHeadersParamsWebPortal();
  }

  private convergent(requireAuth = true): HeaderSet {
    return this.headerSets.getRequestHeaders('getHeadersAzureConvergent', {}, requireAuth);
  }

  private external(option: ExternalBackendKind): HeaderSet {
    return this.headerSets.getRequestHeaders('getHeadersExternal', { option });
  }

  private body<T>(...request: Parameters<ApiService['reply']>): Observable<T> {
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
    return this.http.request<T>(method, this.baseUri, options);
  }
}
