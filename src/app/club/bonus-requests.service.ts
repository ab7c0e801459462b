import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { environment } from '../../environments/environment';
import { ApiService } from '../core/api/api.service';
import { urlOfWebPage, WebPageOfLine } from '../core/api/web-page-of-line';

type Reply<T> = Observable<HttpResponse<T>>;

/** With `setUrlPathApiAzure`. */
const LoyaltyBonusApi = {
  uri_general: environment.apiBases.gatewayHost,
  endPointBonosHome: 'campaign-fidelizacion/v3/getAvailablePromotions',
  endPointCanjearBono: 'campaign-fidelizacion/v3/canjearBono',
} as const;

/** Bonuses that lines may have, and have redeemed; and the page of games. */
@Injectable({ providedIn: 'root' })
export class BonusRequestsService {
  private readonly apiService = inject(ApiService);

  serviceBonoNat<T>(body: unknown): Reply<T> {
    return this.loyaltyBonus(LoyaltyBonusApi.endPointBonosHome, body);
  }

  serviceBonoNatCanj<T>(body: unknown): Reply<T> {
    return this.loyaltyBonus(LoyaltyBonusApi.endPointCanjearBono, body);
  }

  getUrlGamification<T>(page: WebPageOfLine): Observable<T> {
    return urlOfWebPage(this.apiService, page);
  }

  private loyaltyBonus<T>(path: string, body: unknown): Reply<T> {
    this.apiService.setUrlPathApiAzure(LoyaltyBonusApi.uri_general + path);
    return this.apiService.execPostBonoBlindajeGestion(body);
  }
}
