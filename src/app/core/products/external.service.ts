import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiService } from '../api/api.service';
import { query } from '../api/query';
import { CommonApiBase } from '../constants/api-bases';
import { ProvisionApiPaths } from '../constants/api-paths';

/** Whose sale it is, and of which line. */
export interface SalesCodeRequest {
  nationalIdType: string;
  nationalId: string;
  publicId: string;
  productType: string;
}

/** The operator's sales back ends. What a reply means is the caller's to decide. */
@Injectable({ providedIn: 'root' })
export class ExternalService {
  private readonly apiService = inject(ApiService);

  /** The code under which a sale runs from its start to its end. */
  getSalesID(sale: SalesCodeRequest): Observable<{ uniqueCode?: string } | null> {
    const { nationalIdType, nationalId, publicId, productType } = sale;
    const asked = {
      type: 'AMM',
      flowType: 'videoContent',
      nationalIdType,
      nationalId,
      publicId,
      productType,
    };
    this.apiService.setUrlExternallPath(
      CommonApiBase.uri_general_az + ProvisionApiPaths.uniquecode + query(asked),
    );
    return this.apiService.execGetJsonAzure();
  }
}
