import { Observable } from 'rxjs';
import { CommonApiBase } from '../constants/api-bases';
import { ApiService } from './api.service';
import { query, QueryValues } from './query';

/** Reads an operation of the cloud gateway. */
export function readAzure<T>(
  apiService: ApiService,
  path: string,
  asked?: QueryValues,
): Observable<T> {
  apiService.setUrlExternallPath(CommonApiBase.uri_general_az + path + (asked ? query(asked) : ''));
  return apiService.execGetJsonAzure();
}
