import { HttpResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { catchError, Observable, of } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ApiService } from '../api/api.service';
import { failedReply } from '../api/failed-reply';
import { query, QueryValues } from '../api/query';
import {
  AdvertisingApi,
  AmazonPrimeApi,
  CommonApiBase,
  DebtsApiBase,
  LoyaltyBonusApi,
  OffersBackendBase,
  WebAdminApiBase,
  WebViewBackendBase,
} from '../constants/api-bases';
import {
  AppointmentApiPaths,
  ClientOrderApiPaths,
  OfferApiPaths,
  PaymentCheckoutWebViewApiPaths,
  PaymentCheckoutWebViewTokenApi,
  PaymentWebViewTokenApi,
  ProductApiPaths,
  WebViewApiPaths,
} from '../constants/api-paths';
import { ExternalBackendKinds } from '../constants/external-backend-kinds';
import { GatewayApiUrls } from '../constants/gateway-api-urls';
import { ClientOrdersForm, clientOrdersQuery, ClientOrdersRequest } from './client-orders-query';
import { OfferCatalogueRequest } from './offer-catalogue-request';
import { PayChkTokenRequest } from './payment-request';

type Reply<T> = Observable<HttpResponse<T>>;

/** A web page of the operator, for one line. */
interface WebPageOfLine {
  phone: string;
  /** Which page. */
  searchBy: string;
}

/** What the flows behind the home ask of the back ends: offers, orders, web pages, campaigns. */
export abstract class FlowRequests {
  protected readonly apiService = inject(ApiService);

  getOfferAz<T>(body: OfferCatalogueRequest): Reply<T> {
    this.apiService.setUrlExternallPath(CommonApiBase.uri_general_az + OfferApiPaths.offersAsis);
    return this.apiService.execPostJsonAzure(body);
  }

  getOfferMigration<T>(currentPlanType: string | number): Observable<T> {
    return this.read(OfferApiPaths.getMigraOffersDBAz, { currentPlanType });
  }

  getOfferDeviceMigradoHogar<T>(body: unknown): Reply<T> {
    return this.postOlder(OffersBackendBase.offers + OfferApiPaths.getDevicesHomeOffers, body);
  }

  getOfferSvaMigradoJx<T>(body: unknown): Reply<T> {
    return this.postOlder(OffersBackendBase.offers + OfferApiPaths.getSVAJXOffers, body);
  }

  getPackages<T>(): Observable<T> {
    return this.read(ProductApiPaths.getPackagesAz);
  }

  getPackageDetail<T>({ phone }: { phone: string }): Observable<T> {
    return this.read(ProductApiPaths.getPackageDetailAz, { phone });
  }

  getRetrieveListConfig<T>(key: string): Observable<T> {
    return this.read(ProductApiPaths.getRetrieveList, { key });
  }

  getClientOrders<T>(request: ClientOrdersRequest, form: ClientOrdersForm): Observable<T> {
    return this.read(ClientOrderApiPaths.getClientOrders, clientOrdersQuery(request, form));
  }

  /** Free times for an installation. */
  getAppoitmentService<T>(asked: QueryValues): Observable<T> {
    this.apiService.setUrlExternallPath(
      CommonApiBase.uri_general_az + AppointmentApiPaths.appointment + query(asked),
    );
    return this.apiService.execGetExternalJson(ExternalBackendKinds.appoitment);
  }

  getUrlGamification<T>(page: WebPageOfLine): Observable<T> {
    return this.webPageOfLine(page);
  }

  getUrlPasaGigas<T>(page: WebPageOfLine): Observable<T> {
    return this.webPageOfLine(page);
  }

  getUrlAfiliacionDesa<T>(page: WebPageOfLine): Observable<T> {
    return this.webPageOfLine(page);
  }

  getUrlQuib<T>(page: WebPageOfLine): Observable<T> {
    return this.webPageOfLine(page);
  }

  getUrlChatbotOriba<T>(conversation: {
    productType: string;
    number: string;
    description: string;
    nationalID: string;
    nationalIDType: string;
    searchBy: string;
  }): Observable<T> {
    const { number: phone, ...rest } = conversation;
    const unused = { originApp: '', lineType: '' };
    return this.read(WebViewApiPaths.apiWebView, { phone, ...rest, ...unused });
  }

  getUrlPlanChange<T>(body: { phone: string }): Reply<T> {
    return this.postOlder(WebViewBackendBase.uri_general + WebViewApiPaths.cambioPlan, body);
  }

  /** The partner's page for renewing a device. */
  getDovrinWebView<T>(page: { msisdn: string; entrypoint: string }): Observable<T> {
    const { msisdn: publicIdentifier, entrypoint: section } = page;
    this.apiService.setUrlExternallPath(
      GatewayApiUrls.dovrin + query({ publicIdentifier, section }),
    );
    return this.apiService.execGetExternalJson(ExternalBackendKinds.dovrin);
  }

  /** The brand's form for renewing a device. */
  getUrlUpdateDevice(button: string): Observable<string> {
    return of(
      environment.links.deviceRenewalForm +
        query({
          utm_source: 'app_convergente',
          utm_medium: `boton_${button.toLowerCase()}`,
          utm_campaign: 'Dovrin_CAEQ_Ruvo',
          utm_term: 'CAEQ',
          utm_content: `${button}_Julio`,
        }),
    );
  }

  // A payment page that cannot be had is told by the status of the reply, which then has no body.

  getWebView<T>(body: { payload: object }): Reply<T | null> {
    this.apiService.setUrlPathApiAzureTest(
      DebtsApiBase.uri_general + PaymentCheckoutWebViewApiPaths.uri_get_web_view_pagos,
    );
    return this.apiService
      .execPostJsonAzureTest<T>(body)
      .pipe(catchError((error: unknown) => of(failedReply(error))));
  }

  generateWebViewTokenReceiptsOrvenda<T>(body: unknown): Observable<T | HttpResponse<null>> {
    return this.paymentPage(PaymentWebViewTokenApi, body);
  }

  generateWebViewTokenPayChk<T>(
    body: PayChkTokenRequest<unknown>,
  ): Observable<T | HttpResponse<null>> {
    return this.paymentPage(PaymentCheckoutWebViewTokenApi, body);
  }

  /** A setting of the operator's web administration, as text. */
  getGestionContenido(key: string): Observable<string> {
    const { uri_general, settings } = WebAdminApiBase;
    this.apiService.setUrlPathApi(uri_general + settings + query({ key }));
    return this.apiService.execGetJsonWithParametersGestion();
  }

  serviceStatusBono<T>(body: unknown): Reply<T> {
    return this.partnerVideo(AmazonPrimeApi.getBono, body);
  }

  serviceStatusTyC<T>(body: unknown): Reply<T> {
    return this.partnerVideo(AmazonPrimeApi.getTyc, body);
  }

  serviceValBono<T>(body: unknown): Reply<T> {
    return this.partnerVideo(AmazonPrimeApi.getValBono, body);
  }

  serviceCancelAmazonPrime<T>(body: unknown): Reply<T> {
    const { uri_general, getCancelAmazonPrime } = AmazonPrimeApi;
    this.apiService.setUrlPathApi(uri_general + getCancelAmazonPrime);
    return this.apiService.execCancelAmazonPrime(body);
  }

  serviceBonoNat<T>(body: unknown): Reply<T> {
    return this.loyaltyBonus(LoyaltyBonusApi.endPointBonosHome, body);
  }

  serviceBonoNat2<T>(body: unknown): Reply<T> {
    return this.loyaltyBonus(LoyaltyBonusApi.endPointBonosHome, body);
  }

  serviceBonoNatCanj<T>(body: unknown): Reply<T> {
    return this.loyaltyBonus(LoyaltyBonusApi.endPointCanjearBono, body);
  }

  getAdvertisings<T>(documentNumber: string, productId: number): Observable<T> {
    const { production, test } = environment;
    const { uri_general, endpointAdvertises } = AdvertisingApi;
    const path =
      production || test ? endpointAdvertises : endpointAdvertises.replace('v1/advertising/', '');
    this.apiService.setUrlPathApiAzure(uri_general + path + query({ documentNumber, productId }));
    return this.apiService.execGetAdvertising();
  }

  private read<T>(path: string, asked?: QueryValues): Observable<T> {
    this.apiService.setUrlExternallPath(
      CommonApiBase.uri_general_az + path + (asked ? query(asked) : ''),
    );
    return this.apiService.execGetJsonAzure();
  }

  private postOlder<T>(path: string, body: unknown): Reply<T> {
    this.apiService.setUrlPathApi(path);
    return this.apiService.execPostJson(body);
  }

  private webPageOfLine<T>({ phone, searchBy }: WebPageOfLine): Observable<T> {
    const unused = { originApp: '', lineType: '', description: '', productType: '' };
    return this.read(WebViewApiPaths.apiWebView, { phone, searchBy, ...unused });
  }

  private paymentPage<T>(
    { offers, uri_token }: { offers: string; uri_token: string },
    body: unknown,
  ): Observable<T | HttpResponse<null>> {
    this.apiService.setUrlPathApiAzureTest(offers + uri_token);
    return this.apiService
      .execPostJsonAzureTestOnlyHeaders<T>(body)
      .pipe(catchError((error: unknown) => of(failedReply(error))));
  }

  private partnerVideo<T>(path: string, body: unknown): Reply<T> {
    this.apiService.setUrlPathApi(AmazonPrimeApi.uri_general + path);
    return this.apiService.execPostWebAdminFCM(body);
  }

  private loyaltyBonus<T>(path: string, body: unknown): Reply<T> {
    this.apiService.setUrlPathApiAzure(LoyaltyBonusApi.uri_general + path);
    return this.apiService.execPostBonoBlindajeGestion(body);
  }
}
