import { HttpResponse } from '@angular/common/http';
import { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ApiService } from './api.service';

const CAMPAIGNS = `${environment.apiBases.gatewayHost}campaign-fidelizacion/v3/`;

/** Asks which bonuses the operator's campaigns offer a line or a home, or takes one ("canjearBono"). */
export function askOrTakeBonus<T>(
  apiService: ApiService,
  operation: 'getAvailablePromotions' | 'canjearBono',
  body: unknown,
): Observable<HttpResponse<T>> {
  return apiService
    .setUrlPathApiAzure(CAMPAIGNS + operation)
    .execPostBonoBlindajeGestion(body, operation === 'canjearBono' ? 'order' : 'ask');
}
