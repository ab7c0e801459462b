import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { orderSettings } from '../../environments/orders';
import { ApiService } from '../core/api/api.service';
import { readAzure } from '../core/api/azure-read';
import { query, QueryValues } from '../core/api/query';
import { CommonApiBase } from '../core/constants/api-bases';
import { ExternalBackendKinds } from '../core/constants/external-backend-kinds';
import {
  GatewayApiUrls,
  OfferApiPaths,
  ProductHeaderApiPath,
  ProductInventoryApiPaths,
  ProvisionApiPaths,
} from './api-paths';
import { OfferCatalogueRequest, PartialDetailRequest } from './catalogue/offer-catalogue-request';
import { RegulatoryRequest } from './after-sale/regulatory-request';
import { ProductHeaderRequest } from './product-header-request';
import { ServiceAvailability } from './catalogue/service-availability';
import { ServiceAvailabilityRequest } from './pre-sale/availability-request';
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

/** For a partner's video offer: whose sale it is, and of which line. */
export interface SalesCodeRequest {
  nationalIdType: string;
  nationalId: string;
  publicId: string;
  productType: string;
}

type Reply<T> = Observable<HttpResponse<T | null>>;

/** The operator's sales back ends, one method an operation. What a reply means is the caller's to decide. */
@Injectable({ providedIn: 'root' })
export class ExternalService {
  private readonly apiService = inject(ApiService);

  /** The code under which a sale runs from its start to its end: a new one each time. */
  getSalesID(sale?: SalesCodeRequest): Observable<{ uniqueCode?: string } | null> {
    const video = sale && {
      flowType: 'videoContent',
      nationalIdType: sale.nationalIdType,
      nationalId: sale.nationalId,
      publicId: sale.publicId,
      productType: sale.productType,
    };
    return readAzure(this.apiService, ProvisionApiPaths.uniquecode, { type: 'AMM', ...video });
  }

  /** `piJsonResp` is a list of `InventoryProduct` as text. */
  getProductInventory(who: {
    documentType: string;
    documentNumber?: string;
  }): Observable<{ piJsonResp?: string } | null> {
    const { documentType, documentNumber } = who;
    return readAzure(this.apiService, ProductInventoryApiPaths.getProductInventory, {
      documentType,
      documentNumber,
    });
  }

  offersHogarAz(request: OfferCatalogueRequest): Reply<CatalogueReply> {
    return this.postAzure(OfferApiPaths.offersQost, request);
  }

  /** The plan that is left when part of the services goes. */
  offerPartialDetail(request: PartialDetailRequest): Reply<PartialDetailReply> {
    return this.postAzure(OfferApiPaths.offer_partial_detailAz, request);
  }

  /** The one plan that a line may still have when the catalogue offers none. */
  AcotadaOfferCaplMobile(asked: {
    amount: string | number;
    productType: string;
    typeOfRent: string;
    status: string | boolean;
    name: string;
  }): Observable<RestrictedOffers | null> {
    const { amount, productType, typeOfRent, status, name } = asked;
    return readAzure(this.apiService, OfferApiPaths.offerContingent, {
      amount,
      productType,
      typeOfRent,
      status,
      name,
    });
  }

  generatePackageMobileProvision(
    order: PackageOrderRequest,
  ): Observable<HttpResponse<PackageOrderReply>> {
    return this.postAzure(ProvisionApiPaths.packageMobile, order);
  }

  getProvisionRegulatoryTransaction(
    record: RegulatoryRequest,
  ): Observable<HttpResponse<{ uniqueCode?: string }>> {
    return this.postAzure(ProvisionApiPaths.regulatoryProvision, record);
  }

  /** Asks for an offer that an adviser has to complete. */
  getProvisionContingent(record: object): Reply<{ uniqueCode?: string }> {
    return this.postAzure(ProvisionApiPaths.contingent, record);
  }

  /** Callers go on whatever comes of it. */
  generateBlockOrderProvision(record: BlockedOrderRecord): Reply<unknown> {
    return this.postAzure(ProvisionApiPaths.blockorder, record);
  }

  /** Which plan a service has, where the inventory does not say it. */
  getOrderServiceID(request: ProductHeaderRequest): Reply<ProductHeaderReply> {
    return this.postAzure(ProductHeaderApiPath, request);
  }

  getSiteManagment(placeInstallID: string | undefined): Observable<Site[] | null> {
    return this.readExternal(GatewayApiUrls.site_managment, 'site_address', { id: placeInstallID });
  }

  /** Status 400: the address has to be corrected first. */
  updateAddressId(placeInstallID: string, request: SiteUpdateRequest): Reply<unknown> {
    this.apiService.setUrlExternallPath(
      `${GatewayApiUrls.modify_site}/${encodeURIComponent(placeInstallID)}`,
    );
    return this.apiService.execPutExternalJson(request, ExternalBackendKinds.site_address);
  }

  /** Empties a floor that says "NA" in the address itself: the order that follows sends the same one. */
  serviceAvailability(request: ServiceAvailabilityRequest): Reply<ServiceAvailability> {
    const { address } = request;
    if (address.floor === 'NA' || address.floor === 'na') address.floor = '';
    return this.postExternal(GatewayApiUrls.service_availability, 'service_availability', request);
  }

  geographicAddressValidation(request: GeographicAddressRequest): Reply<AddressSearchReply> {
    return this.postExternal(GatewayApiUrls.geographic_address, 'geographic_address', request);
  }

  customerInformation(request: SearchCustomerRequest): Reply<CustomerSearchReply> {
    return this.postExternal(GatewayApiUrls.customer_information, 'customer_information', request);
  }

  scoring(request: ScoringRequest): Reply<ScoringReply> {
    return this.postExternal(orderSettings.scoringUrl, 'scoring', request);
  }

  workOrderManagment(workOrder: object): Reply<{ id?: string }> {
    return this.postExternal(GatewayApiUrls.work_order_managment, 'work_order', workOrder);
  }

  /** Only status 200 means that the sale was taken. */
  sales(event: object): Reply<{ salesId?: string }> {
    return this.postExternal(GatewayApiUrls.sales, 'sales', event);
  }

  /** The first entry counts. */
  getPenalties(asked: {
    publicId: string;
    type: string;
    transactionType: string;
  }): Observable<Penalty[] | null> {
    const { publicId: productPublicId, type: productType, transactionType } = asked;
    this.apiService.setUrlExternallPath(
      GatewayApiUrls.penalties + query({ productPublicId, productType, transactionType }),
    );
    return this.apiService.execGetPenaltyJson();
  }

  private postAzure<T>(path: string, body: unknown): Observable<HttpResponse<T>> {
    this.apiService.setUrlExternallPath(CommonApiBase.uri_general_az + path);
    return this.apiService.execPostJsonAzure(body);
  }

  private readExternal<T>(url: string, kind: Kind, asked: QueryValues): Observable<T> {
    this.apiService.setUrlExternallPath(url + query(asked));
    return this.apiService.execGetExternalJson(ExternalBackendKinds[kind]);
  }

  private postExternal<T>(url: string, kind: Kind, body: unknown): Observable<HttpResponse<T>> {
    this.apiService.setUrlExternallPath(url);
    return this.apiService.execPostExternalJson(body, ExternalBackendKinds[kind]);
  }
}

type Kind = keyof typeof ExternalBackendKinds;
