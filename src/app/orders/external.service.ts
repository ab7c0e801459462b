import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { environment } from '../../environments/environment';
import { orderSettings } from '../../environments/orders';
import { ApiService } from '../core/api/api.service';
import { readAzure } from '../core/api/azure-read';
import { query, QueryValues } from '../core/api/query';
import { Purpose } from '../core/api/purpose';
import { ExternalBackendKinds } from '../core/constants/external-backend-kinds';
import { RegulatoryRequest } from './after-sale/regulatory-request';
import { OfferCatalogueRequest, PartialDetailRequest } from './catalogue/offer-catalogue-request';
import { ServiceAvailability } from './catalogue/service-availability';
import { ServiceAvailabilityRequest } from './pre-sale/pre-sale-requests';
import { ProductHeaderRequest } from './product-header-request';
import {
  AddressSearchReply,
  CatalogueReply,
  CustomerSearchReply,
  PartialDetailReply,
  Penalty,
  ProductHeaderReply,
  RestrictedOffers,
  ScoringReply,
} from './sale-replies';
import {
  BlockedOrderRecord,
  GeographicAddressRequest,
  ScoringRequest,
  SearchCustomerRequest,
  SiteUpdateRequest,
} from './sale-requests';
import { Site } from './site-address';

export interface PackageOrderRequest {
  phone: string;
  documentNumber: string;
  idPaquete: string;
  /** The package's `billingMethod`. */
  lineType: string;
  documentType: string;
}

export interface PackageOrder {
  orderNumber: string;
  date: string;
  hour: string;
}

export interface PackageOrderReply {
  /** "0": bought. */
  responseCode: string;
  responseData?: PackageOrder | null;
}

/** The customer and the line that a partner's video offer is for. */
export interface SalesCodeRequest {
  nationalIdType: string;
  nationalId: string;
  publicId: string;
  productType: string;
}

type Reply<T> = Observable<HttpResponse<T | null>>;

const { certificationGateway: gateway } = environment.apiBases;
const OFFERS = 'api-ne-customermanagement-offerconvergent-oc/v1';
const PROVISION = 'api-ne-customermanagement-provisionconvergent-oc/v1';

/** Calls to the operator's sales back ends, one method for each operation. The caller decides what a reply means. */
@Injectable({ providedIn: 'root' })
export class ExternalService {
  private readonly apiService = inject(ApiService);

  /** Gets the code of a new sale, which stays the same until the sale ends. */
  getSalesID(sale?: SalesCodeRequest): Observable<{ uniqueCode?: string } | null> {
    const video = sale && { flowType: 'videoContent', ...sale };
    return readAzure(this.apiService, `${PROVISION}/uniquecode`, { type: 'AMM', ...video });
  }

  /** `piJsonResp` is a list of `InventoryProduct` as text. */
  getProductInventory(who: {
    documentType: string;
    documentNumber?: string;
  }): Observable<{ piJsonResp?: string } | null> {
    const { documentType, documentNumber } = who;
    return readAzure(
      this.apiService,
      'api-ne-customermanagement-productconvergent-oc/v1/productInventoryInfo',
      { documentType, documentNumber },
    );
  }

  offersHogarAz(request: OfferCatalogueRequest): Reply<CatalogueReply> {
    return this.postAzure(`${OFFERS}/offercatalogqost`, request, 'ask');
  }

  /** Asks which plan is left after the customer cancels part of the services. */
  offerPartialDetail(request: PartialDetailRequest): Reply<PartialDetailReply> {
    return this.postAzure(`${OFFERS}/offermotortobe`, request, 'ask');
  }

  /** The one plan that a line may still have when the catalogue offers none. */
  AcotadaOfferCaplMobile(asked: {
    amount: string | number;
    productType: string;
    typeOfRent: string;
    status: string | boolean;
    name: string;
  }): Observable<RestrictedOffers | null> {
    return readAzure(this.apiService, `${OFFERS}/contingent`, asked);
  }

  generatePackageMobileProvision(
    order: PackageOrderRequest,
  ): Observable<HttpResponse<PackageOrderReply>> {
    return this.postAzure(`${PROVISION}/packagemobile`, order, 'order');
  }

  /** `purpose` is "tell" when the record follows an order that was sent already. */
  getProvisionRegulatoryTransaction(
    record: RegulatoryRequest,
    purpose: 'order' | 'tell' = 'order',
  ): Observable<HttpResponse<{ uniqueCode?: string }>> {
    return this.postAzure(`${PROVISION}/regulatorytransaction`, record, purpose);
  }

  /** Asks for an offer that an adviser has to complete. */
  getProvisionContingent(record: object): Reply<{ uniqueCode?: string }> {
    return this.postAzure(`${PROVISION}/contingent`, record, 'order');
  }

  /** Callers go on, whether it succeeds or fails. */
  generateBlockOrderProvision(record: BlockedOrderRecord): Reply<unknown> {
    return this.postAzure(`${PROVISION}/blockedorder`, record, 'tell');
  }

  /** Asks for the plan of a service when the inventory does not name it. */
  getOrderServiceID(request: ProductHeaderRequest): Reply<ProductHeaderReply> {
    return this.postAzure(
      'api-ne-service-orderservices-oc/v1/retrieveProductHeader',
      request,
      'ask',
    );
  }

  getSiteManagment(placeInstallID: string | undefined): Observable<Site[] | null> {
    return this.readExternal(
      `${gateway}/api-ne-externos-sitemanagement-oc/v1/getAddress`,
      'site_address',
      { id: placeInstallID },
    );
  }

  /** Status 400: the address has to be corrected first. */
  updateAddressId(placeInstallID: string, request: SiteUpdateRequest): Reply<unknown> {
    return this.apiService
      .setUrlExternallPath(
        `${gateway}/api-ne-externos-sitemanagement-oc/v1/sites/${encodeURIComponent(placeInstallID)}`,
      )
      .execPutExternalJson(request, ExternalBackendKinds.site_address, 'send');
  }

  /** Empties a floor "NA" in `address` itself, because the order that follows sends the same object. */
  serviceAvailability(request: ServiceAvailabilityRequest): Reply<ServiceAvailability> {
    const { address } = request;
    if (address.floor === 'NA' || address.floor === 'na') address.floor = '';
    return this.postExternal(
      `${gateway}/api-ne-servicedomain-serviceavailability-oc/v1/serviceAvailability`,
      'service_availability',
      request,
      'ask',
    );
  }

  geographicAddressValidation(request: GeographicAddressRequest): Reply<AddressSearchReply> {
    return this.postExternal(
      `${gateway}/api-ne-frontend-addressvalidationmanagement-oc/v1/geographicAddressValidation`,
      'geographic_address',
      request,
      'ask',
    );
  }

  customerInformation(request: SearchCustomerRequest): Reply<CustomerSearchReply> {
    return this.postExternal(
      `${gateway}/api-ne-customerinformation-customerinformation-oc/v1/searchCustomer`,
      'customer_information',
      request,
      'ask',
    );
  }

  scoring(request: ScoringRequest): Reply<ScoringReply> {
    return this.postExternal(orderSettings.scoringUrl, 'scoring', request, 'ask');
  }

  workOrderManagment(workOrder: object): Reply<{ id?: string }> {
    return this.postExternal(
      `${gateway}/api-ne-networkresource-workordermanagement-oc/v1/createWO`,
      'work_order',
      workOrder,
      'order',
    );
  }

  /** Only status 200 means that the sale was taken. */
  sales(event: object): Reply<{ salesId?: string }> {
    return this.postExternal(
      `${gateway}/api-ne-postsales-transactionevent-oc/v1/events`,
      'sales',
      event,
      'order',
    );
  }

  /** Only the first entry counts. */
  getPenalties(asked: {
    publicId: string;
    type: string;
    transactionType: string;
  }): Observable<Penalty[] | null> {
    const { publicId: productPublicId, type: productType, transactionType } = asked;
    return this.apiService
      .setUrlExternallPath(
        `${gateway}/api-ne-commitment-penalty-management-oc/v1/penalties` +
          query({ productPublicId, productType, transactionType }),
      )
      .execGetPenaltyJson();
  }

  private postAzure<T>(path: string, body: unknown, purpose: Purpose): Observable<HttpResponse<T>> {
    return this.apiService
      .setUrlExternallPath(environment.apiBases.gateway + path)
      .execPostJsonAzure(body, purpose);
  }

  private readExternal<T>(url: string, kind: Kind, asked: QueryValues): Observable<T> {
    return this.apiService
      .setUrlExternallPath(url + query(asked))
      .execGetExternalJson(ExternalBackendKinds[kind]);
  }

  private postExternal<T>(
    url: string,
    kind: Kind,
    body: unknown,
    purpose: Purpose,
  ): Observable<HttpResponse<T>> {
    return this.apiService
      .setUrlExternallPath(url)
      .execPostExternalJson(body, ExternalBackendKinds[kind], purpose);
  }
}

type Kind = keyof typeof ExternalBackendKinds;
