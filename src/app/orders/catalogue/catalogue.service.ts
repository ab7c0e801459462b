import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { StorageService } from '../../core/storage/storage.service';
import { ExternalService } from '../external.service';
import { CatalogueReply } from '../sale-replies';
import { CatalogueOffer } from './catalogue-offer';
import { OfferCatalogueRequest } from './offer-catalogue-request';

/** A reply whose offers can be shown. */
export type Catalogue = CatalogueReply & { offerList: CatalogueOffer[] };

/** Asks the catalogues what a customer may buy for a product, and keeps the last answer for its order. */
@Injectable({ providedIn: 'root' })
export class CatalogueService {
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
}

/** Without a list there are no offers; a list or a text in place of the reply has failed. */
function usable(body: CatalogueReply | null): Catalogue {
  if (body && (typeof body !== 'object' || Array.isArray(body)))
    throw new Error('The catalogue has sent something else.');
  const offers = (Array.isArray(body?.offerList) ? body.offerList : []).filter((offer) => !!offer);
  for (const offer of offers) offer.components ??= [];
  return { ...body, offerList: offers };
}
