import { HttpClient, HttpResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { query } from '../api/query';
import { BalancesApiBase, CommonApiBase, DebtsApiBase } from '../constants/api-bases';
import { BalancesApiPaths, InvoiceApiPaths, ProductApiPaths } from '../constants/api-paths';
import { ContentFileOfKey, ContentFilePaths, ContentIndexKeys } from '../constants/content-index';
import { StorageService } from '../storage/storage.service';
import { DebtQueryRequest, InvoicesRequest, JxDebtQueryRequest } from './debt-query';
import { FlowRequests } from './flow-requests';
import { DebtsReply, ProductWidget } from './product-records';
import { isProductsCacheExpired } from './products-cache';

/** Back-end answers that pages keep between screens, for the product that is selected. */
const CACHED_RESPONSE_KEYS = [
  'infoServiceProductWidget',
  'infoServiceJxProductDebt',
  'infoServiceProductDebt',
  'infoServiceProductBalance',
  'infoServiceBalanceToUp',
  'infoServiceUrlRecargaDCP',
  'infoServiceDetailPlanMovil',
  'infoServiceDetailPlanHogar',
  'currentOffer',
  'balanceInternetSpeed',
  'lineaSuspendida',
  'infoRetrieveListConfig',
];

const NO_CACHE = {
  'Cache-Control': 'no-cache, no-store, must-revalidate, post-check=0, pre-check=0',
  Pragma: 'no-cache',
  Expires: '0',
};

/** What the home asks of the back ends and the content store. */
export abstract class ProductRequests extends FlowRequests {
  protected readonly storage = inject(StorageService);
  private readonly http = inject(HttpClient);

  /**
   * A file of the remote content store. The first argument is a product kind, or the name of a file;
   * files that are the same for everybody take 0.
   */
  getStorage<T>(
    productOrFile: number | string,
    key: keyof typeof ContentIndexKeys,
    widget = 0,
  ): Observable<T> {
    const file = ContentFileOfKey[key]
      .replace('{PRODUCT_ID}', String(productOrFile))
      .replace('{JSON_NAME}', String(productOrFile))
      .replace('{WIDGET_ID}', String(widget));
    const isFresh = key === 'STEPS_ONBOARDING' || key === 'OPTIONS_ONBOARDING';
    const headers = key === 'SECTION_QUESTION' || key === 'MAINTENANCE_WIDGET' ? NO_CACHE : {};
    const suffix = isFresh ? `?${Math.random()}` : '';
    return this.http.get<T>(this.contentBase(key) + file + suffix, { headers });
  }

  /** Drops the answers that belong to the product selected before. */
  clearInfoServices(): void {
    const keepsPlan = !isProductsCacheExpired(this.storage);
    for (const key of CACHED_RESPONSE_KEYS)
      if (key !== 'infoServiceDetailPlanMovil' || !keepsPlan) this.storage.removeData(key);
  }

  /** Which cards the home of this kind of product shows. */
  getInfoProductWidget(product: {
    productID: number;
    productPS?: string;
  }): Observable<ProductWidget[] | { widgetList?: ProductWidget[] }> {
    const { productID, productPS } = product;
    this.apiService.setUrlExternallPath(
      CommonApiBase.uri_general_az +
        ProductApiPaths.getProductSectionAz +
        query({ productID, productPS }),
    );
    return this.apiService.execGetJsonAzure();
  }

  getInfoProductBalance<T>(body: {
    productID: number;
    phone: string;
  }): Observable<HttpResponse<T>> {
    this.apiService.setUrlPathApiAzureTest(
      BalancesApiBase.uri_general + BalancesApiPaths.getBalances,
    );
    return this.apiService.execPostJsonAzureTest(body);
  }

  getInfoProductDebt<T = DebtsReply>(body: DebtQueryRequest): Observable<HttpResponse<T>> {
    return this.debts(ProductApiPaths.getDebt, body);
  }

  getInfoJxProductDebt<T = DebtsReply>(body: JxDebtQueryRequest): Observable<HttpResponse<T>> {
    return this.debts(ProductApiPaths.getJxDebt, body);
  }

  getInvoicesRestrictions<T = DebtsReply>({ body }: InvoicesRequest): Observable<HttpResponse<T>> {
    return this.debts(InvoiceApiPaths.get_invoice, body);
  }

  private debts<T>(path: string, body: unknown): Observable<HttpResponse<T>> {
    this.apiService.setUrlPathApiAzureTest(DebtsApiBase.uri_general + path);
    return this.apiService.execPostJsonAzureTest(body);
  }

  private contentBase(key: keyof typeof ContentIndexKeys): string {
    const { DEFAULT_STORAGE_URL, DEFAULT_BUCKET } = ContentFilePaths;
    const isShared = ['SALTO_CERO_INFO', 'DISNEY_BACKGROUND', 'ZUNFO_BACKGROUND'].includes(key);
    if (isShared && !environment.production)
      return environment.developmentContentUrl + DEFAULT_BUCKET;
    const word = environment.production ? 'prod' : environment.test ? 'cert' : 'dev';
    const base = this.storage.getData('blobstorageurl') || DEFAULT_STORAGE_URL;
    return base + DEFAULT_BUCKET.replace('dev', word);
  }
}
