import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiService } from '../api/api.service';
import { readAzure } from '../api/azure-read';
import { Purpose } from '../api/purpose';
import { recordReply } from '../api/record-reply';
import { ContractedProduct, ProductInventoryResponse } from '../products/product-records';
import { isBundleProduct } from '../products/product-types';
import { SessionEvents } from '../session/session-events';
import { identity, Identity, namesOf } from '../session/signed-in';
import { StorageService } from '../storage/storage.service';
import { StoredValue } from '../storage/stored-value';

export interface CustomerModel {
  documentType: string;
  documentNumber?: string;
  firstName: string | null;
  lastName: string | null;
  fullName?: string;
  email?: string;
  /** Signed in with a mobile number and a one-time code. */
  otp: boolean;
  jxProduct: ContractedProduct | null;
  otherProducts: ContractedProduct[];
}

export interface CustomerNames {
  status?: string;
  firstName?: string;
  lastName?: string;
}

/** The signed-in customer, and the cards that the home shows for the selected product. */
@Injectable({ providedIn: 'root' })
export class CustomerService {
  private readonly storage = inject(StorageService);
  private readonly apiService = inject(ApiService);

  readonly selectedCustomer = new StoredValue<CustomerModel>(this.storage, 'customerModel');
  readonly componentsCreated = new StoredValue<string[]>(this.storage, 'componentsCreated', []);
  readonly jxComponentsCreated = new StoredValue<string[]>(this.storage, 'jxComponentsCreated', []);

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.defaultValuesCustomer());
  }

  static defaultCustomer(): CustomerModel {
    return {
      documentType: 'DNI',
      firstName: null,
      lastName: null,
      jxProduct: null,
      otherProducts: [],
      otp: false,
    };
  }

  setSelectedCustomer(customer: CustomerModel): void {
    this.selectedCustomer.store(customer);
  }

  /** Stores the customer, completed with the facts that start-up has stored about the signed-in user. */
  setDataCustomer(
    customer: CustomerModel,
    documentType?: string,
    documentNumber?: string,
    names?: CustomerNames | null,
    otp = false,
  ): void {
    const noted = (key: keyof Identity) => identity(this.storage, key) ?? '';
    const { firstName, lastName } = names ?? namesOf(this.storage) ?? {};
    const email = noted('email');
    const hasEmail = noted('authenticationFlow') === 'document' && email !== 'no value';
    this.setSelectedCustomer({
      ...customer,
      documentType: documentType ?? noted('documentType'),
      documentNumber: documentNumber ?? noted('documentNumber'),
      firstName: firstName ?? null,
      lastName: lastName ?? null,
      fullName: noted('fullName'),
      email: hasEmail ? email : '',
      otp,
    });
  }

  setDataProduct(customer: CustomerModel, products: readonly ContractedProduct[] = []): void {
    this.setSelectedCustomer({
      ...customer,
      jxProduct: products.findLast(isBundleProduct) ?? null,
      otherProducts: products.filter((product) => !isBundleProduct(product)),
    });
  }

  /** Stores the selectors of the home's cards in their order. Those of service cards are also stored separately. */
  setComponentsCreated(selectors: string[]): void {
    this.storage.setJsonData(
      'servicesCreated',
      selectors.filter((s) => s.includes('service') && s !== 'app-service-join-rodived'),
    );
    this.componentsCreated.store(selectors);
  }

  get servicesCreated(): string[] {
    return this.storage.getJsonData('servicesCreated', 'list') ?? [];
  }

  setJxComponentsCreated(selectors: string[]): void {
    this.jxComponentsCreated.store(selectors);
  }

  defaultValuesCustomer(): void {
    this.selectedCustomer.next(CustomerService.defaultCustomer());
    this.componentsCreated.reset();
    this.jxComponentsCreated.reset();
  }

  getInfoCustomerMobile(line: { mobile: string }): Observable<CustomerNames> {
    return this.get('names', { searchBy: 'mobile', ...line });
  }

  getAllProducts(
    who: { depth: string; documentType: string; documentNumber: string },
    purpose?: Purpose,
  ): Observable<ProductInventoryResponse | null> {
    const { depth, documentType, documentNumber } = who;
    const searchBy = `documentUpdatedType${depth}`;
    return this.get('products', { searchBy, documentType, documentNumber }, purpose);
  }

  getMobileProducts(
    { depth, mobile }: { depth: string; mobile: string },
    purpose?: Purpose,
  ): Observable<ProductInventoryResponse | null> {
    return this.get('products', { searchBy: `mobileUpdatedType${depth}`, mobile }, purpose);
  }

  private get<T>(
    operation: string,
    parameters: Record<string, string>,
    purpose?: Purpose,
  ): Observable<T> {
    const path = `api-ne-customermanagement-productconvergent-oc/v1/${operation}`;
    return readAzure<T>(this.apiService, path, parameters, purpose).pipe(
      recordReply({ numbers: ['productID', 'internetSpeed'] }),
    );
  }
}
