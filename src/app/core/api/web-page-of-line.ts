import { Observable } from 'rxjs';
import { ApiService } from './api.service';
import { readAzure } from './azure-read';

export const WEB_PAGES = 'api-ne-customermanagement-webviewconvergent-oc/v1/webview';

/** A web page of the operator, for one line. */
export interface WebPageOfLine {
  phone: string;
  /** The page's name, such as "pasagigas". */
  searchBy: string;
}

export function urlOfWebPage<T>(
  apiService: ApiService,
  { phone, searchBy }: WebPageOfLine,
): Observable<T> {
  const unused = { originApp: '', lineType: '', description: '', productType: '' };
  return readAzure(apiService, WEB_PAGES, { phone, searchBy, ...unused });
}
