import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';
import { ApiService } from '../../core/api/api.service';
import { failedReply } from '../../core/api/failed-reply';
import { CustomerModel } from '../../core/customer/customer.service';
import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct } from '../../core/products/product-types';
import { ProductDebts } from '../bill-records';

interface Service {
  codPayment: string;
  codService?: string;
}

interface BillOwner {
  documentType: string;
  documentNumber?: string;
  /** Bills as the back end has sent them. */
  invoiceList: unknown[];
}

export type JxInteractiveBillUrlRequest = BillOwner & { products: Service[] };

/** Names of the field that holds the page's address, by operation. */
const FIELDS = {
  verolisurl: 'verolisURL',
  verolisurlhogar: 'verolisURLHogar',
  verolisurlmovil: 'verolisURLMovil',
} as const;

type Reply = Partial<Record<(typeof FIELDS)[keyof typeof FIELDS], string>>;

/** Address of the page, which has a query already; undefined where there is no such page. */
type Address = Observable<string | undefined>;

/** Request for the bill of a bundle, with its home service and its first mobile line, if it has one. */
export function jxBillRequest(
  product: SelectedProduct,
  customer: CustomerModel,
): JxInteractiveBillUrlRequest {
  const lines = product.phonesList?.slice(0, 1) ?? [];
  return { ...billOwner(product, customer), products: [product, ...lines].map(service) };
}

const billOwner = (
  { debts }: SelectedProduct,
  { documentType, documentNumber }: CustomerModel,
): BillOwner => ({
  documentType,
  documentNumber,
  invoiceList: (debts as ProductDebts | null)?.originalInvoices ?? [],
});

const service = ({ identifier, codeService }: ContractedProduct): Service => ({
  codPayment: identifier,
  codService: codeService,
});

/** Asks for the address of the operator's web page of a bill. */
@Injectable({ providedIn: 'root' })
export class VerolisService {
  private readonly apiService = inject(ApiService);

  addressOf(product: SelectedProduct, customer: CustomerModel): Address {
    return isBundleProduct(product)
      ? this.getUrlJxHogar(jxBillRequest(product, customer))
      : this.ask('verolisurl', { ...billOwner(product, customer), ...service(product) });
  }

  getUrlJxHogar(request: JxInteractiveBillUrlRequest): Address {
    return this.ask('verolisurlhogar', request);
  }

  getUrlJxMobile(request: JxInteractiveBillUrlRequest): Address {
    return this.ask('verolisurlmovil', request);
  }

  private ask(path: keyof typeof FIELDS, request: BillOwner): Address {
    return this.apiService
      .setUrlPathApiAzureTest(`api-ne-customermanagement-debts-oc/v1/debts/v1/${path}`)
      .execPostJsonAzureTest<Reply | null>(request, 'ask')
      .pipe(
        catchError((error: unknown) => of(failedReply(error))),
        map(({ body }) => body?.[FIELDS[path]] || body?.verolisURL || undefined),
      );
  }
}
