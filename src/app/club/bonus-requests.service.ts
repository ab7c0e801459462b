import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { ApiService } from '../core/api/api.service';
import { askOrTakeBonus } from '../core/api/loyalty-bonus';
import { recordReply } from '../core/api/record-reply';
import { urlOfWebPage, WebPageOfLine } from '../core/api/web-page-of-line';
import {
  BonoEligibilityRequest,
  BonoEligibilityResponse,
  BonoRedemptionRequest,
} from './bonus-records';

interface Coded {
  /** "0" when all went well. */
  responseCode?: string;
}

/** Asks for the bonuses that lines may have, redeems them, and asks for the page of games. */
@Injectable({ providedIn: 'root' })
export class BonusRequestsService {
  private readonly apiService = inject(ApiService);

  serviceBonoNat(request: BonoEligibilityRequest): Observable<BonoEligibilityResponse | null> {
    return askOrTakeBonus<BonoEligibilityResponse | null>(
      this.apiService,
      'getAvailablePromotions',
      request,
    ).pipe(coded);
  }

  serviceBonoNatCanj(request: BonoRedemptionRequest): Observable<Coded | null> {
    return askOrTakeBonus<Coded | null>(this.apiService, 'canjearBono', request).pipe(coded);
  }

  getUrlGamification<T>(page: WebPageOfLine): Observable<T> {
    return urlOfWebPage(this.apiService, page);
  }
}

/** Turns the code into text: some back ends write it as a number. */
const coded = <T extends Coded>(reply: Observable<HttpResponse<T | null>>): Observable<T | null> =>
  reply.pipe(
    map(({ body }) => body),
    recordReply({ asIs: ['id', 'description', 'responseTrackingCD'] }),
    map((body) => body && { ...body, responseCode: String(body.responseCode ?? '') }),
  );
