import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ApiService } from '../../core/api/api.service';
import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { buildRestrictionRequest } from '../../core/restrictions/restrictions';
import { OrderEnd, OrderService } from '../order.service';
import { getOriginProductType } from '../sale-requests';
import { getProductTechLabel } from './tech-label';

/** Record of a request that the operator's back office handles itself. */
export interface TypificationRecord {
  /** "SOLICITUD_BAJA_SVA", "REACTIVACION_SERVICIO" and others. */
  transactionType: string;
  documentType: string;
  documentNumber?: string;
  productId: number;
  identifierNumber: string;
  customerEmail: string;
  customerName: string | null;
  customerLastname: string | null;
  originSystem?: string;
  originProductType: string;
  visorProductType?: string;
  motive?: string;
  /** Name of the add-on that the request is about. */
  svaDescription?: string;
  isAutomatic?: boolean;
  cycleBilling?: number;
  additionalData?: { key: string; value: string }[];
}

type Filed = Pick<TypificationRecord, 'transactionType' | 'customerEmail'> &
  Partial<TypificationRecord>;

/** Builds the record from the customer and the product; `filed` adds the fields of one kind of request. */
export function typificationRecord(
  customer: CustomerModel,
  product: SelectedProduct,
  filed: Filed,
): TypificationRecord {
  const { documentType, documentNumber, firstName, lastName } = customer;
  return {
    documentType,
    documentNumber,
    productId: product.productID,
    identifierNumber: product.identifier,
    customerName: firstName,
    customerLastname: lastName,
    originSystem: product.originSystem,
    originProductType: getOriginProductType(product),
    visorProductType: getProductTechLabel(product.productID),
    ...filed,
  };
}

@Injectable({ providedIn: 'root' })
export class TypificationService {
  private readonly apiService = inject(ApiService);
  private readonly orders = inject(OrderService);

  /** Files a request once. `subject` tells it from other requests of its kind for the same product. */
  file(
    subject: string,
    customer: CustomerModel,
    product: SelectedProduct,
    record: TypificationRecord,
  ): Observable<OrderEnd> {
    const restrictions = buildRestrictionRequest(product, customer, record.transactionType, true);
    const call = () => this.generateTipificVisor(record);
    return this.orders.send({ subject, call, lookUp: { restrictions } });
  }

  /** `uniqueCode` is the attention code for the customer. `purpose` is "tell" when the request was sent before. */
  generateTipificVisor(
    record: TypificationRecord,
    purpose: 'order' | 'tell' = 'order',
  ): Observable<HttpResponse<{ uniqueCode?: string } | null>> {
    return this.apiService
      .setUrlExternallPath(
        `${environment.apiBases.gateway}api-ne-customermanagement-regulatoryconvergent-oc/v1/savetransaction`,
      )
      .execPostJsonAzure(record, purpose);
  }
}
