import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';
import { ApiService } from '../core/api/api.service';
import { StorageService } from '../core/storage/storage.service';

/** What registration asks of the sign-in gateway and its parameter store. */
@Injectable({ providedIn: 'root' })
export class RegisterHttpsService {
  private readonly apiService = inject(ApiService);
  private readonly storage = inject(StorageService);

  /** The time in the query keeps cached copies from answering. */
  getJsonGeneralParameter(file: string): Observable<unknown[]> {
    this.apiService.setUrlExternallPathLoginToBeStorage(`${file}?v=${Date.now()}`);
    return this.apiService.execGetJsonWithHeadersLoginToBe();
  }

  /** Stores the general parameters; when they cannot be had, the ones stored before stay. */
  refreshGeneralParameters(): Observable<void> {
    return this.getJsonGeneralParameter('maintenance/general-parameter.json').pipe(
      map((list) => this.storage.setJsonData('getJsonGeneralParameter', list)),
      catchError(() => of(undefined)),
    );
  }
}
