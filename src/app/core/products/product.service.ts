import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, map, Subject } from 'rxjs';
import { SessionEvents } from '../session/session-events';
import { StoredValue } from '../storage/stored-value';
import {
  buildSelectedJxLine,
  buildSelectedProduct,
  isHome,
  ProductExtras,
} from './build-selected-product';
import {
  ContractedProduct,
  ProductInventoryResponse,
  ProductWidget,
  SelectedJxLine,
  SelectedProduct,
} from './product-records';
import { ProductRequests } from './product-requests';
import { clubCards, storeCards } from './widget-cards';

/** The customer's products, and the one that the customer works on. */
@Injectable({ providedIn: 'root' })
export class ProductService extends ProductRequests {
  readonly contractedProducts = new StoredValue<ContractedProduct[]>(
    this.storage,
    'contractedProducts',
    [],
  );
  readonly selectedProduct = new StoredValue<SelectedProduct>(this.storage, 'selectedProduct');
  readonly selectedJxProduct = new StoredValue<SelectedJxLine>(this.storage, 'selectedJxProduct');
  readonly amazonProduct = new StoredValue<ContractedProduct>(this.storage, 'amazonProduct');
  readonly storeProductCards = new StoredValue<ProductWidget[]>(
    this.storage,
    'storeProductCards',
    [],
  );
  readonly zelkoranCludProductCards = new StoredValue<ProductWidget[]>(
    this.storage,
    'zelkoranCludProductCards',
    [],
  );
  /** The home's debt or balance answers are still on their way. */
  readonly isPendingServicesDebt = new BehaviorSubject(false);
  private readonly saldos = new Subject<unknown>();

  /** Tells one selected product from another, for `whilePicked`. */
  readonly picked$ = this.selectedProduct.current$.pipe(
    map((product) => product && `${product.productID} ${product.identifier}`),
  );

  constructor() {
    super();
    inject(SessionEvents).ended$.subscribe(() => this.defaultValuesProducts());
  }

  /** Sorts the given list in place: start-up chooses from it afterwards. */
  setContractedProducts(products: ContractedProduct[], reply?: ProductInventoryResponse): void {
    products.sort((one, other) => (one.order ?? 0) - (other.order ?? 0));
    const isNewDischarge = reply?.additionalData?.[0]?.value === '0';
    for (const product of products) product.isNewDischarge = isNewDischarge;
    this.contractedProducts.store(products);
  }

  setSelectedProduct(product: SelectedProduct): void {
    this.selectedProduct.store(product);
  }

  getSelectedProduct(): SelectedProduct | null {
    return this.selectedProduct.value;
  }

  setDataSelectedProduct(
    product: ContractedProduct | SelectedProduct,
    widgets?: ProductExtras['widgets'],
    balances?: ProductExtras['balances'],
    debts?: unknown,
    balanceToUp?: unknown,
  ): void {
    this.setSelectedProduct(
      buildSelectedProduct(product, { widgets, balances, debts, balanceToUp }),
    );
  }

  setSelectedJxProduct(line: SelectedJxLine): void {
    this.selectedJxProduct.store(line);
  }

  setDataSelectedJxProduct2(
    line: ContractedProduct | SelectedJxLine,
    widgets?: ProductExtras['widgets'],
    balances?: ProductExtras['balances'],
  ): void {
    this.setSelectedJxProduct(buildSelectedJxLine(line, { widgets, balances }));
  }

  setAmazonProduct(product: ContractedProduct): void {
    this.amazonProduct.store(product);
  }

  /** Which of the home's cards the store offers for this product. */
  setStoreProduct(product: SelectedProduct, widgets?: ProductWidget[] | null): void {
    const sellsStreaming = !!this.storage.getConfigDataKey('buyZunfo');
    this.storeProductCards.store(storeCards(product, widgets, sellsStreaming));
  }

  setZelkoranCludProduct(product: SelectedProduct, widgets?: ProductWidget[] | null): void {
    this.zelkoranCludProductCards.store(clubCards(product, widgets));
  }

  /** Hands a balances reply to whoever waits for it; nobody gets it later. */
  addSaldo(balances: unknown, speed?: string): void {
    if (speed) this.storage.setData('balanceInternetSpeed', speed);
    this.saldos.next(balances);
  }

  getSaldos$() {
    return this.saldos.asObservable();
  }

  isHome(productID: number): boolean {
    return isHome(productID);
  }

  isJX(productID: number): boolean {
    return productID === 1;
  }

  isMobile(productID: number): boolean {
    return !isHome(productID);
  }

  /** Touches no storage. */
  defaultValuesProducts(): void {
    this.contractedProducts.reset();
    this.selectedProduct.reset();
    this.selectedJxProduct.reset();
    this.storeProductCards.reset();
    this.zelkoranCludProductCards.reset();
    this.amazonProduct.reset();
    this.isPendingServicesDebt.next(false);
  }
}
