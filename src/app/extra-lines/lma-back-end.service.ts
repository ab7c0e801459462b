import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiService } from '../core/api/api.service';
import { OrdersBackendBase } from './lma-api-paths';

export type LmaReply<T> = Observable<HttpResponse<T | null>>;

/** The orders back end. It knows the app by its client id and wants no token. */
@Injectable({ providedIn: 'root' })
export class LmaBackEnd {
  private readonly apiService = inject(ApiService);

  post<T>(path: string, request?: unknown): LmaReply<T> {
    this.apiService.setUrlPathApi(OrdersBackendBase.uri_general + path);
    return this.apiService.execPostJson<T | null>(request);
  }
}
