import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, map, Observable } from 'rxjs';
import { ObservabilityAttributeKeys as Keys } from '../analytics/observability-attributes';
import { ObservabilityService } from '../analytics/observability.service';
import { errorCode, isHandled } from '../api/handled-error';
import { listOf } from '../api/record-reply';
import { CustomerNames, CustomerService } from '../customer/customer.service';
import { AppModalParams, ModalType } from '../modal/modal.service';
import { hasProduct } from '../products/has-product';
import {
  ContractedProduct,
  ProductInventoryResponse,
  SelectedProduct,
} from '../products/product-records';
import { isSuspended } from '../products/product-types';
import { isSameProduct, ProductService } from '../products/product.service';
import { noteLoaded } from '../products/products-cache';
import { AuthLoginNative2BeService } from '../session/auth-login-native2be.service';
import { identity, Identity, inventoryDepth, noteIdentity } from '../session/signed-in';
import { StorageService } from '../storage/storage.service';
import { leaveMark } from './start-marks';
import { StartUpAnalyticsService } from './start-up-analytics.service';

/** What follows the loading: the home, a modal, or nothing ("stopped"), because another page has opened already. */
export type LoadingOutcome = 'home' | 'stopped' | AppModalParams;

const noServices = (documentNumber: string): LoadingOutcome => ({
  type: ModalType.noServices,
  extras: { documentNumber },
});

/** Leaves out products without a number: the app cannot use them. Fails when the reply has no others. */
function withNumber(...lists: (ContractedProduct[] | undefined)[]): ContractedProduct[][] {
  const known = lists.map((list) => listOf(list).filter(({ identifier }) => identifier));
  if (!known.flat().length && lists.some((list) => list?.length))
    throw new Error('The products have no numbers.');
  return known;
}

/** Loads the customer's products, by document or by mobile number, and chooses the one to show. */
@Injectable({ providedIn: 'root' })
export class ProductLoadingService {
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly authLoginNative2BeService = inject(AuthLoginNative2BeService);
  private readonly analytics = inject(StartUpAnalyticsService);
  private readonly observabilityService = inject(ObservabilityService);

  /** True when the phone has stored the data that the home needs first, and they are not damaged. */
  get isLoaded(): boolean {
    return hasProduct(this.storage) && !!this.customerService.selectedCustomer.current;
  }

  load(): Promise<LoadingOutcome> {
    leaveMark(this.storage, 'firstTime');
    return this.isByDocument ? this.hogar() : this.mobile();
  }

  /**
   * Asks whether a suspended product works by now, or a new line is set up. If so, emits a function that stores the new
   * products.
   */
  worksByNow(): Observable<(() => void) | null> {
    const known = this.productService.contractedProducts.current ?? [];
    const depth = inventoryDepth(this.storage);
    const reply$ = this.isByDocument
      ? this.customerService.getAllProducts({ depth, ...this.document }, 'poll')
      : this.customerService.getMobileProducts(
          { depth, mobile: this.noted('phoneNumber') },
          'poll',
        );
    return reply$.pipe(
      map((reply) => {
        const lists = withNumber(reply?.hogar, reply?.mobile, reply?.jx);
        const isNew = reply?.additionalData?.[0]?.value === '0';
        const worksNow = (one: ContractedProduct) => (was: ContractedProduct) =>
          isSuspended(was) ? isSameProduct(one, was) : was.isNewDischarge && !isNew;
        if (!lists.flat().some((one) => !isSuspended(one) && known.some(worksNow(one))))
          return null;
        return () => void this.take(lists, reply!, this.productService.selectedProduct.current);
      }),
    );
  }

  /** Loads all products of a document: home services, mobile lines and bundles. */
  private async hogar(): Promise<LoadingOutcome> {
    const who = this.document;
    this.authLoginNative2BeService.setIsLoginOTP(false);
    this.note('global.user.idCardType', who.documentType);
    this.note('global.user.idCardNumber', who.documentNumber);
    const customer = CustomerService.defaultCustomer();
    this.introduce(customer, who.documentType, who.documentNumber);
    const start = performance.now();
    let reply: ProductInventoryResponse | null;
    let lists: ContractedProduct[][];
    try {
      reply = await firstValueFrom(
        this.customerService.getAllProducts({ depth: inventoryDepth(this.storage), ...who }),
      );
      lists = withNumber(reply?.hogar, reply?.mobile, reply?.jx);
    } catch (error) {
      return this.failed(error, start, 'Product Convergent', 'document', 'MSPCH');
    }
    this.analytics.trackCall('Product Convergent', start);
    this.customerService.setDataCustomer(customer, who.documentType, who.documentNumber);
    const amazon = reply?.amazon?.at(-1);
    if (amazon) this.productService.setAmazonProduct(amazon);
    return reply && lists.some((list) => list.length)
      ? this.take(lists, reply)
      : this.empty(who.documentNumber);
  }

  /** Loads the line with whose number the customer has signed in, and the name of its owner. */
  private async mobile(): Promise<LoadingOutcome> {
    const mobile = this.noted('phoneNumber');
    noteIdentity(this.storage, { authenticationFlow: 'otp' });
    this.authLoginNative2BeService.setIsLoginOTP(true);
    this.note('global.user.phoneNumber', mobile);

    let start = performance.now();
    let names: CustomerNames | null;
    try {
      names = await firstValueFrom(this.customerService.getInfoCustomerMobile({ mobile }));
    } catch (error) {
      this.analytics.trackCall('Get Name Service', start, error);
      if (isHandled(error)) return 'stopped';
      const about = 'login-getproduct';
      this.analytics.setErrorFirebaseDimensions('view_error_home', 'otp', mobile, about);
      const event = this.analytics.modalEvent(mobile);
      return { type: ModalType.errorWithCode, event, extras: errorCode('MSIC', error) };
    }
    this.analytics.trackCall('Get Name Service', start);
    const customer = CustomerService.defaultCustomer();
    this.introduce(customer, 'DNI', mobile, names, true);

    start = performance.now();
    let reply: ProductInventoryResponse | null;
    let lines: ContractedProduct[];
    try {
      reply = await firstValueFrom(
        this.customerService.getMobileProducts({ depth: inventoryDepth(this.storage), mobile }),
      );
      [lines] = withNumber(reply?.mobile);
    } catch (error) {
      const outcome = this.failed(error, start, 'Product Convergent Mobile', 'otp', 'MSPCM');
      const isUnknown = error instanceof HttpErrorResponse && error.status === 404;
      return isUnknown ? noServices(mobile) : outcome;
    }
    this.analytics.trackCall('Product Convergent Mobile', start);
    if (!names || !reply || reply.status === 204 || !lines.length) return this.empty(mobile);
    const { documentType, documentNumber } = reply;
    this.customerService.setDataCustomer(customer, documentType, documentNumber, names, true);
    return this.take([lines], reply);
  }

  /** Stores the customer's name while the products load. A known customer stays unchanged, also when loading fails. */
  private introduce(...customer: Parameters<CustomerService['setDataCustomer']>): void {
    if (!this.isLoaded) this.customerService.setDataCustomer(...customer);
  }

  /**
   * Stores the products and selects one: `stays`, if it is there. Otherwise, for an active customer, this is the first
   * active product, in the order of the lists; when all are suspended, the one with the lowest `order`. For any other
   * customer it is the first product.
   */
  private take(
    lists: ContractedProduct[][],
    reply: ProductInventoryResponse,
    stays?: SelectedProduct | null,
  ): LoadingOutcome {
    const byOrder = (one: ContractedProduct, other: ContractedProduct) =>
      (one.order ?? 0) - (other.order ?? 0);
    const products = lists.flatMap((list) => list.sort(byOrder));
    const chosen =
      reply.status === 'active'
        ? (products.find(({ status }) => status === 'active') ?? products.toSorted(byOrder)[0])
        : products[0];
    // lines that were activated today come without their kind
    if (reply.additionalData?.[0]?.value === '0')
      for (const product of products)
        if (product.productID === 0)
          Object.assign(product, { productID: 9, values: {}, selectorName: 'POST' });

    const customer = this.customerService.selectedCustomer.current;
    this.customerService.setDataProduct(customer ?? CustomerService.defaultCustomer(), products);
    this.productService.setContractedProducts(products, reply);
    this.productService.setDataSelectedProduct(
      products.find((product) => isSameProduct(product, stays)) ?? chosen,
    );
    noteLoaded(this.storage);
    return 'home';
  }

  private failed(
    error: unknown,
    start: number,
    call: string,
    signIn: string,
    prefix: string,
  ): LoadingOutcome {
    this.analytics.trackCall(call, start, error);
    if (isHandled(error)) return 'stopped';
    const [service, text] =
      signIn === 'otp'
        ? ['product inventory mobile', 'error llamando a PI mobile']
        : ['product inventory', 'error consultando PI hogar'];
    this.productService.setChangeServiceProduct(service, '1');
    this.analytics.trackStepOrError(text);
    this.analytics.etiquetadoErrorPI(signIn);
    return { type: ModalType.errorWithCode, extras: errorCode(prefix, error) };
  }

  private empty(documentNumber: string): LoadingOutcome {
    this.analytics.trackNoServices(documentNumber);
    return noServices(documentNumber);
  }

  private get isByDocument(): boolean {
    return this.noted('authenticationFlow').toLowerCase() === 'document';
  }

  private get document() {
    return {
      documentType: this.noted('documentType'),
      documentNumber: this.noted('documentNumber'),
    };
  }

  private noted(key: keyof Identity): string {
    return identity(this.storage, key) ?? '';
  }

  private note(attribute: keyof typeof Keys, value: string): void {
    this.observabilityService.setCustomAttribute(Keys[attribute], value);
  }
}
