import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiService } from '../core/api/api.service';
import { loyaltyBonus } from '../core/api/loyalty-bonus';
import { urlOfWebPage, WebPageOfLine } from '../core/api/web-page-of-line';

type Reply<T> = Observable<HttpResponse<T>>;

/** Bonuses that lines may have, and have redeemed; and the page of games. */
@Injectable({ providedIn: 'root' })
export class BonusRequestsService {
  private readonly apiService = inject(ApiService);

  serviceBonoNat<T>(body: unknown): Reply<T> {
    return loyaltyBonus(this.apiService, 'getAvailablePromotions', body);
  }

  serviceBonoNatCanj<T>(body: unknown): Reply<T> {
    return loyaltyBonus(this.apiService, 'canjearBono', body);
  }

  getUrlGamification<T>(page: WebPageOfLine): Observable<T> {
    return urlOfWebPage(this.apiService, page);
  }
}
