import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { ApiService } from '../../core/api/api.service';
import { CommonApiBase } from '../../core/constants/api-bases';
import { StorageService } from '../../core/storage/storage.service';
import { OfferApiPaths, OffersBackendBase } from '../api-paths';
import { ExternalService } from '../external.service';
import { CatalogueReply } from '../sale-replies';
import { CatalogueOffer } from './catalogue-offer';
import { OfferCatalogueRequest } from './offer-catalogue-request';

type Reply<T> = Observable<HttpResponse<T>>;

/** A reply whose offers can be shown. */
export type Catalogue = CatalogueReply & { offerList: CatalogueOffer[] };

/** Asks the catalogues what a customer may buy for a product, and keeps the last answer for its order. */
@Injectable({ providedIn: 'root' })
export class CatalogueService {
  private readonly apiService = inject(ApiService);
  private readonly externalService = inject(ExternalService);
  private readonly storage = inject(StorageService);

  /** `isKept`: this is the question that belongs to the offers that show. */
  ask(request: OfferCatalogueRequest, isKept = true): Observable<Catalogue> {
    if (isKept) this.storage.setJsonData('datagetOffers', request);
    return this.externalService.offersHogarAz(request).pipe(map(({ body }) => usable(body)));
  }

  /** The order looks its offering up in it. */
  keep(reply: CatalogueReply): void {
    this.storage.setJsonData('offerResponseMotor', reply);
  }

  forget(): void {
    this.storage.removeData('offerResponseMotor');
  }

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

  private postOlder<T>(path: string, body: unknown): Reply<T> {
    this.apiService.setUrlPathApi(OffersBackendBase.offers + path);
    return this.apiService.execPostJson(body);
  }
}

/** Without a list there are no offers; a list or a text in place of the reply has failed. */
function usable(body: CatalogueReply | null): Catalogue {
  if (body && (typeof body !== 'object' || Array.isArray(body)))
    throw new Error('The catalogue has sent something else.');
  const offers = (Array.isArray(body?.offerList) ? body.offerList : []).filter((offer) => !!offer);
  for (const offer of offers) offer.components ??= [];
  return { ...body, offerList: offers };
}
