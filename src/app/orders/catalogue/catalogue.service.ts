import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiService } from '../../core/api/api.service';
import { CommonApiBase } from '../../core/constants/api-bases';
import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { StorageService } from '../../core/storage/storage.service';
import { OfferApiPaths, OffersBackendBase } from '../api-paths';
import { MigrationFacts, migrationRequest, OfferCatalogueRequest } from './offer-catalogue-request';

type Reply<T> = Observable<HttpResponse<T>>;

/** Asks the catalogues what a customer may buy for a product. */
@Injectable({ providedIn: 'root' })
export class CatalogueService {
  private readonly apiService = inject(ApiService);
  private readonly storage = inject(StorageService);

  getOfferAz<T>(body: OfferCatalogueRequest): Reply<T> {
    this.apiService.setUrlExternallPath(CommonApiBase.uri_general_az + OfferApiPaths.offersAsis);
    return this.apiService.execPostJsonAzure(body);
  }

  getOfferDeviceMigradoHogar<T>(body: unknown): Reply<T> {
    return this.postOlder(OfferApiPaths.getDevicesHomeOffers, body);
  }

  getOfferSvaMigradoJx<T>(body: unknown): Reply<T> {
    return this.postOlder(OfferApiPaths.getSVAJXOffers, body);
  }

  /** Keeps the question in storage, as the catalogue got it; `additionalData` replaces its own. */
  generateDataMigration(
    product: SelectedProduct,
    customer: CustomerModel,
    facts: MigrationFacts = {},
    additionalData?: OfferCatalogueRequest['additionalData'],
  ): OfferCatalogueRequest {
    const request = migrationRequest(product, customer, facts);
    this.storage.setJsonData('datagetOffers', request);
    return additionalData ? { ...request, additionalData } : request;
  }

  private postOlder<T>(path: string, body: unknown): Reply<T> {
    this.apiService.setUrlPathApi(OffersBackendBase.offers + path);
    return this.apiService.execPostJson(body);
  }
}
