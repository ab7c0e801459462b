import { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ApiService } from './api.service';
import { Purpose } from './purpose';
import { query, QueryValues } from './query';

/** Reads an operation of the cloud gateway. */
export function readAzure<T>(
  apiService: ApiService,
  path: string,
  values?: QueryValues,
  purpose?: Purpose,
): Observable<T> {
  return apiService
    .setUrlExternallPath(environment.apiBases.gateway + path + (values ? query(values) : ''))
    .execGetJsonAzure(true, purpose);
}
