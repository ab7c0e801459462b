import { inject, Injectable } from '@angular/core';
import { defer, delay, map, Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ApiService } from '../../core/api/api.service';
import { listOf, recordReply } from '../../core/api/record-reply';
import { CustomerService } from '../../core/customer/customer.service';
import { SelectedProductService } from '../../core/products/selected-product.service';
import { ContractSummary } from './contract-summary';

interface ContractDocument {
  documentID: string;
  documentName?: string;
  /** File in Base64, where it was asked for. */
  documentContent?: string;
}

interface SearchReply {
  SearchDocumentsResponseData?: { documentList?: { document?: ContractDocument[] | null } };
}

const QDN_HEADER = {
  userLogin: 'CRM',
  serviceChannel: 'CEC',
  application: 'CRM',
  idMessage: 'Q72TOVE-83dHR5B9g2K',
  ...environment.keys.documentSearch,
  transactionTimestamp: '2022-01-20T17:10:02-05:00', // the back end takes no other time
  serviceName: 'com.crmimpl.aif.webservices.DocumentManagementServiceWS.searchDocuments',
  version: '1.0',
};

/** Milliseconds by which each answer is delayed. */
const PAUSE = 1000;

/** Asks for the documents that the operator keeps of a line. */
@Injectable({ providedIn: 'root' })
export class ContractsHttpService {
  private readonly apiService = inject(ApiService);
  private readonly customerService = inject(CustomerService);
  private readonly products = inject(SelectedProductService);

  getListOfContracts(): Observable<ContractSummary[]> {
    return defer(() => {
      const documentNumber = this.customerService.selectedCustomer.current?.documentNumber;
      const identifier = this.products.currentProduct?.identifier;
      if (!documentNumber || !identifier) throw new Error('No customer or no line is selected.');
      return this.search({
        queryInput: '130',
        searchParameter: [
          { key: '198', value: documentNumber },
          { key: '200', value: identifier },
        ],
        isForMultipleDocuments: 'true',
        isReturnFile: 'false',
      });
    }).pipe(
      map((documents) =>
        documents.map(({ documentID, documentName = '' }) => ({
          number: documentID,
          title: documentName,
        })),
      ),
    );
  }

  /** Loads a document's file, in Base64. */
  getContractByIdBase64(documentID: string): Observable<string> {
    return this.search({
      queryInput: '113',
      documentID,
      isForMultipleDocuments: 'false',
      isReturnFile: 'true',
    }).pipe(
      map(([document]) => {
        if (!document?.documentContent) throw new Error('The reply has no document.');
        return document.documentContent;
      }),
    );
  }

  private search(data: object): Observable<ContractDocument[]> {
    return this.apiService
      .setUrlExternallPath(
        `${environment.apiBases.certificationGateway}/api-ne-documentmanagement-regconduso-oc/v2/searchDocuments`,
      )
      .withUrlPost<SearchReply | null>(
        { QdnHeaderReq: QDN_HEADER, SearchDocumentsRequestData: data },
        { headers: this.apiService.getHeadersParamsWebPortal() },
      )
      .pipe(
        map((reply) => {
          const found = reply?.SearchDocumentsResponseData?.documentList?.document;
          if (found === undefined) throw new Error('The reply has no list of documents.');
          return { documents: found ?? [] }; // null stands for an empty list
        }),
        recordReply(),
        map(({ documents }) => listOf(documents)),
        delay(PAUSE),
      );
  }
}
