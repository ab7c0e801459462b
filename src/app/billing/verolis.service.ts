import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, Observable, of, switchMap } from 'rxjs';
import { ApiService } from '../core/api/api.service';
import { DebtsApiBase } from '../core/constants/api-bases';
import { InteractiveBillApiPaths } from '../core/constants/api-paths';
import { MainRoutes } from '../core/constants/main-routes';
import { CustomerModel } from '../core/customer/customer.service';
import { HostedPageService } from '../core/links/hosted-page.service';
import { failedReply } from '../core/api/failed-reply';
import { SelectedProduct } from '../core/products/product-records';
import { isBundleProduct } from '../core/products/product-types';
import { DebtInvoice, ProductDebts } from './bill-records';

interface Service {
  codPayment: string;
  codService?: string;
}

interface BillOwner {
  documentType: string;
  documentNumber?: string;
  invoiceList: DebtInvoice[];
}

export type InteractiveBillUrlRequest = BillOwner & Service;

/** The bundle's home service, then its first mobile line. */
export type JxInteractiveBillUrlRequest = BillOwner & { products: Service[] };

/** Each caller reads its own; every address already has a query. */
interface InteractiveBillUrlReply {
  verolisURL?: string;
  verolisURLHogar?: string;
  verolisURLMovil?: string;
}

type Reply = Observable<HttpResponse<InteractiveBillUrlReply | null>>;

/** The bill in detail, as a web page of the operator. */
@Injectable({ providedIn: 'root' })
export class VerolisService {
  private readonly apiService = inject(ApiService);
  private readonly hostedPage = inject(HostedPageService);

  /** Shows it inside the app; without an address the customer stays. */
  open(product: SelectedProduct, customer: CustomerModel): Observable<unknown> {
    const { documentType, documentNumber } = customer;
    const invoiceList = (product.debts as ProductDebts | null)?.invoiceList ?? [];
    const owner = { documentType, documentNumber, invoiceList };
    const services = [product, ...(product.phonesList ?? []).slice(0, 1)].map(
      ({ identifier: codPayment, codeService: codService }) => ({ codPayment, codService }),
    );
    const reply$ = isBundleProduct(product)
      ? this.getUrlJxHogar({ ...owner, products: services })
      : this.getUrl({ ...owner, ...services[0] });
    return reply$.pipe(
      switchMap(async ({ body }) => {
        const url = body?.verolisURL;
        if (url)
          await this.hostedPage.open(`/${MainRoutes.home}/receipt/detail`, {
            title: 'Mi recibo',
            url,
          });
      }),
    );
  }

  getUrl(request: InteractiveBillUrlRequest): Reply {
    return this.ask(InteractiveBillApiPaths.url, request);
  }

  getUrlJxHogar(request: JxInteractiveBillUrlRequest): Reply {
    return this.ask(InteractiveBillApiPaths.url_hogar, request);
  }

  /** A failure is told by the status of the reply, which then has no body. */
  private ask(path: string, request: BillOwner): Reply {
    this.apiService.setUrlPathApiAzureTest(DebtsApiBase.uri_general + path);
    return this.apiService
      .execPostJsonAzureTest<InteractiveBillUrlReply>(request)
      .pipe(catchError((error: unknown) => of(failedReply(error))));
  }
}
