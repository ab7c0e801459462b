import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiService } from '../core/api/api.service';
import { query } from '../core/api/query';
import { CommonApiBase } from '../core/constants/api-bases';
import { ProvisionApiPaths } from './api-paths';

/** What the regulator is told of a purchase or a change. */
export interface RegulatoryRequest {
  transactionType: string;
  offerType?: string;
  documentType: string;
  documentNumber: string;
  originProductType: string;
  productID: number;
  piValues: { publicId: string };
  destiny: { offerCodePS: string; name: string; totalPriceWithTax: string };
  additionalData: { key: string; value: string }[];
}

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

/** Whose sale it is, and of which line. */
export interface SalesCodeRequest {
  nationalIdType: string;
  nationalId: string;
  publicId: string;
  productType: string;
}

/** The operator's sales back ends. What a reply means is the caller's to decide. */
@Injectable({ providedIn: 'root' })
export class ExternalService {
  private readonly apiService = inject(ApiService);

  /** The code under which a sale runs from its start to its end. */
  getSalesID(sale: SalesCodeRequest): Observable<{ uniqueCode?: string } | null> {
    const { nationalIdType, nationalId, publicId, productType } = sale;
    const asked = {
      type: 'AMM',
      flowType: 'videoContent',
      nationalIdType,
      nationalId,
      publicId,
      productType,
    };
    this.apiService.setUrlExternallPath(
      CommonApiBase.uri_general_az + ProvisionApiPaths.uniquecode + query(asked),
    );
    return this.apiService.execGetJsonAzure();
  }

  generatePackageMobileProvision(
    order: PackageOrderRequest,
  ): Observable<HttpResponse<PackageOrderReply>> {
    return this.provision(ProvisionApiPaths.packageMobile, order);
  }

  getProvisionRegulatoryTransaction(
    record: RegulatoryRequest,
  ): Observable<HttpResponse<{ uniqueCode?: string }>> {
    return this.provision(ProvisionApiPaths.regulatoryProvision, record);
  }

  private provision<T>(path: string, body: unknown): Observable<HttpResponse<T>> {
    this.apiService.setUrlExternallPath(CommonApiBase.uri_general_az + path);
    return this.apiService.execPostJsonAzure(body);
  }
}
