import { Observable } from 'rxjs';
import { WebViewApiPaths } from '../constants/api-paths';
import { ApiService } from './api.service';
import { readAzure } from './azure-read';

/** A web page of the operator, for one line. */
export interface WebPageOfLine {
  phone: string;
  /** Which page. */
  searchBy: string;
}

export function urlOfWebPage<T>(
  apiService: ApiService,
  { phone, searchBy }: WebPageOfLine,
): Observable<T> {
  const unused = { originApp: '', lineType: '', description: '', productType: '' };
  return readAzure(apiService, WebViewApiPaths.apiWebView, { phone, searchBy, ...unused });
}
