import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { ExternalService } from '../external.service';
import { CatalogueReply } from '../sale-replies';
import { CatalogueOffer } from './catalogue-offer';
import { OfferCatalogueRequest } from './offer-catalogue-request';
import { giveOfferings } from './offering';

/** A reply whose offers can be shown, and ordered: each holds its offering. */
export type Catalogue = CatalogueReply & { offerList: CatalogueOffer[] };

/** Asks the catalogues what a customer may buy for a product. */
@Injectable({ providedIn: 'root' })
export class CatalogueService {
  private readonly externalService = inject(ExternalService);

  ask(request: OfferCatalogueRequest): Observable<Catalogue> {
    return this.externalService
      .offersHogarAz(request)
      .pipe(map(({ body }) => usable(body, request)));
  }
}

/** Checks a reply. One without a list has no offers; a text or a list in place of the reply is an error. */
function usable(body: CatalogueReply | null, request: OfferCatalogueRequest): Catalogue {
  if (body && (typeof body !== 'object' || Array.isArray(body)))
    throw new Error('The catalogue has sent something else.');
  const offers = (Array.isArray(body?.offerList) ? body.offerList : []).filter((offer) => !!offer);
  for (const offer of offers) offer.components ??= [];
  giveOfferings(offers, body, request);
  return { ...body, offerList: offers };
}
