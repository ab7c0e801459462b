import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';
import { ApiService } from '../../core/api/api.service';
import { failedReply } from '../../core/api/failed-reply';
import { CustomerModel } from '../../core/customer/customer.service';
import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct } from '../../core/products/product-types';
import { DebtInvoice, ProductDebts } from '../bill-records';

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

export type JxInteractiveBillUrlRequest = BillOwner & { products: Service[] };

/** Each caller reads its own; every address already has a query. */
export interface InteractiveBillUrlReply {
  verolisURL?: string;
  verolisURLHogar?: string;
  verolisURLMovil?: string;
}

type Reply = Observable<HttpResponse<InteractiveBillUrlReply | null>>;

/** The bundle's bill is that of its home service and its first mobile line; without a line there is none. */
export function jxBillRequest(
  product: SelectedProduct,
  customer: CustomerModel,
): JxInteractiveBillUrlRequest | null {
  const { phonesList: [line] = [] } = product;
  return line && { ...billOwner(product, customer), products: [service(product), service(line)] };
}

const billOwner = (
  { debts }: SelectedProduct,
  { documentType, documentNumber }: CustomerModel,
): BillOwner => ({
  documentType,
  documentNumber,
  invoiceList: (debts as ProductDebts | null)?.invoiceList ?? [],
});

const service = ({ identifier, codeService }: ContractedProduct): Service => ({
  codPayment: identifier,
  codService: codeService,
});

/** Knows where the operator's web page of a bill is. */
@Injectable({ providedIn: 'root' })
export class VerolisService {
  private readonly apiService = inject(ApiService);

  /** Nothing where there is no such page. */
  addressOf(product: SelectedProduct, customer: CustomerModel): Observable<string | undefined> {
    const jxRequest = jxBillRequest(product, customer);
    const reply$: Reply = !isBundleProduct(product)
      ? this.getUrl({ ...billOwner(product, customer), ...service(product) })
      : jxRequest
        ? this.getUrlJxHogar(jxRequest)
        : of(new HttpResponse<null>());
    return reply$.pipe(map(({ body }) => body?.verolisURL));
  }

  getUrl(request: InteractiveBillUrlRequest): Reply {
    return this.ask('verolisurl', request);
  }

  getUrlJxHogar(request: JxInteractiveBillUrlRequest): Reply {
    return this.ask('verolisurlhogar', request);
  }

  getUrlJxMobile(request: JxInteractiveBillUrlRequest): Reply {
    return this.ask('verolisurlmovil', request);
  }

  /** A failure is told by the status of the reply, which then has no body. */
  private ask(path: string, request: BillOwner): Reply {
    this.apiService.setUrlPathApiAzureTest(
      `api-ne-customermanagement-debts-oc/v1/debts/v1/${path}`,
    );
    return this.apiService
      .execPostJsonAzureTest<InteractiveBillUrlReply>(request, 'ask')
      .pipe(catchError((error: unknown) => of(failedReply(error))));
  }
}
