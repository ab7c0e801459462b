import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, map, Subject, take, takeWhile, timer } from 'rxjs';
import { isSignedInByNumber } from '../session/by-number';
import { SessionEvents } from '../session/session-events';
import { StorageService } from '../storage/storage.service';
import { StoredValue, WatchedValue } from '../storage/stored-value';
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
import { notePlanData } from './plan-data';
import { clearAnswers } from './products-cache';
import { clubCards, storeCards } from './widget-cards';

const ASIDE = 'selectedProductDefault';

type Keyed = Pick<ContractedProduct, 'productID' | 'identifier'>;

/** Key of a product: its kind and its number. */
export const productKey = ({ productID, identifier }: Keyed) => `${productID} ${identifier}`;

/** True for two records of one product. */
export const isSameProduct = (one: Keyed | null | undefined, other: Keyed | null | undefined) =>
  !!one && !!other && productKey(one) === productKey(other);

/** Clears the fields of the selected product whose data have to be loaded again. */
export const NOTHING_KNOWN = { balances: null, debts: null, balanceToUp: null };

interface ServiceLoading {
  type: string;
  /** "2" while it loads, then "0", or "1" when it has failed. */
  service: string;
  /** How often it has failed. */
  count: number;
}

/** Milliseconds for which an order or a payment that got no answer may still arrive. */
const LATE_ARRIVAL = 15 * 60_000;

/** The customer's products, and the one that the customer works on. */
@Injectable({ providedIn: 'root' })
export class ProductService {
  private readonly storage = inject(StorageService);
  private readonly storedValues: { reset(): void }[] = [];

  readonly contractedProducts = this.stored<ContractedProduct[]>('contractedProducts', []);
  private readonly selected = this.stored<SelectedProduct>('selectedProduct');
  /** The selected product. `setDataSelectedProduct` picks another, `updateSelectedProduct` changes its data. */
  readonly selectedProduct: WatchedValue<SelectedProduct> = this.selected;
  /** The part of the selected bundle whose page the home shows. */
  readonly selectedJxProduct = this.stored<SelectedJxLine>('selectedJxProduct');
  readonly amazonProduct = this.stored<ContractedProduct>('amazonProduct');
  readonly storeProductCards = this.stored<ProductWidget[]>('storeProductCards', []);
  readonly zelkoranCludProductCards = this.stored<ProductWidget[]>('zelkoranCludProductCards', []);
  /** How loading has gone, for each kind of service. */
  readonly serviceProductType = this.stored<ServiceLoading[]>('serviceProductType', []);
  /** True while the home waits for the product's debts, or for its balances. */
  readonly isPendingServicesDebt = new BehaviorSubject(false);
  readonly isPendingServicesBalance = new BehaviorSubject(false);
  private readonly saldos = new Subject<unknown>();
  /** Time in milliseconds since 1970 until which an order or a payment that got no answer may still arrive. */
  private changesUntil = 0;
  /** The same for a purchase that was taken, but may show in the balances a little later. */
  private balancesChangeUntil = 0;
  /** Emits a few times within a minute while the balances may change: a page that shows them asks again. */
  readonly lateArrival$ = timer(2000, 20_000).pipe(
    take(4),
    takeWhile(() => Date.now() < this.balancesChangeUntil),
  );

  /** Key of the selected product, for `whilePicked`. */
  readonly picked$ = this.selected.current$.pipe(map((product) => product && productKey(product)));

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.defaultValuesProducts());
  }

  /** Sorts the given list and marks new lines in the given objects, because start-up then selects one of them. */
  setContractedProducts(products: ContractedProduct[], reply?: ProductInventoryResponse): void {
    products.sort((one, other) => (one.order ?? 0) - (other.order ?? 0));
    const isNewDischarge = reply?.additionalData?.[0]?.value === '0';
    for (const product of products) product.isNewDischarge = isNewDischarge;
    this.contractedProducts.store(products);
  }

  /**
   * True when the customer may have a product that `fits`. After a sign-in with a line's number the app does not know the
   * others.
   */
  mayHave(fits: (product: ContractedProduct) => boolean): boolean {
    return isSignedInByNumber(this.storage) || !!this.contractedProducts.current?.some(fits);
  }

  getSelectedProduct(): SelectedProduct | null {
    return this.selected.value;
  }

  /** Selects a product that the customer has picked, or that a flow needs. */
  setDataSelectedProduct(
    product: ContractedProduct | SelectedProduct,
    extras: ProductExtras = {},
  ): void {
    if (!isSameProduct(this.selected.current, product)) {
      // else the former product's cards would stay when the new ones cannot be loaded
      this.storeProductCards.remove();
      this.zelkoranCludProductCards.remove();
    }
    this.selected.store(buildSelectedProduct(product, extras));
  }

  /** Changes data of the selected product. Does nothing when `about` is no longer the selected product. */
  updateSelectedProduct(
    about: Keyed,
    changes: Partial<Omit<SelectedProduct, 'productID' | 'identifier'>>,
  ): void {
    const product = this.selected.current;
    if (product && productKey(product) === productKey(about))
      this.selected.store({ ...product, ...changes });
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

  /** Stores which of the home's cards the store page offers for this product. */
  setStoreProduct(product: SelectedProduct, widgets?: ProductWidget[] | null): void {
    const sellsStreaming = !!this.storage.getConfigDataKey('buyZunfo');
    this.storeProductCards.store(storeCards(product, widgets, sellsStreaming));
  }

  setZelkoranCludProduct(product: SelectedProduct, widgets?: ProductWidget[] | null): void {
    this.zelkoranCludProductCards.store(clubCards(product, widgets));
  }

  getWidgetsZelkoranClubs(): ProductWidget[] {
    return this.zelkoranCludProductCards.current ?? [];
  }

  setChangeServiceProduct(type: string, service: string, failures = 0): void {
    const services = this.serviceProductType.current ?? [];
    const changed = services.find((entry) => entry.type === type);
    if (changed) Object.assign(changed, { service, count: changed.count + failures });
    this.serviceProductType.store(services);
  }

  /**
   * Remembers the customer's product while a flow works on another one. With `keep` a flow stores `product`, unless one
   * is stored already. Without `keep` the home selects the stored product again, if the customer still has it.
   */
  verifyProductDefault(keep: boolean, product?: SelectedProduct | null): void {
    const stored = this.storage.getJsonData<SelectedProduct>(ASIDE, 'record');
    const products = this.contractedProducts.current ?? [];
    const aside =
      products.find((one) => isSameProduct(one, stored)) ??
      // a line is of another kind once it has joined Rodived, or has a monthly plan
      products.find((one) => one.identifier === stored?.identifier && one.status === 'active');
    if (keep) {
      if (!aside && product) this.storage.setJsonData(ASIDE, product);
      return;
    }
    if (aside && !isSameProduct(aside, this.selected.current)) this.setDataSelectedProduct(aside);
    this.storage.removeData(ASIDE);
  }

  /** Passes a balances reply to the cards that are listening now. The reply is not stored. */
  addSaldo(balances: unknown, gigabytes?: string): void {
    if (gigabytes) notePlanData(this.storage, gigabytes);
    this.saldos.next(balances);
  }

  getSaldos$() {
    return this.saldos.asObservable();
  }

  isJX(productID: number): boolean {
    return productID === 1;
  }

  isMobile(productID: number): boolean {
    return !isHome(productID);
  }

  /** Drops the stored answers, after another product was selected. */
  clearInfoServices(): void {
    clearAnswers(this.storage);
  }

  /** Call it after a payment or an order, also when its result is unknown: balances and debts are then loaded again. */
  forgetAnswers(): void {
    clearAnswers(this.storage, { isOrdered: true });
    const product = this.selected.current;
    if (product) this.updateSelectedProduct(product, NOTHING_KNOWN);
  }

  /**
   * Call it when an order or a payment may still arrive: for a quarter of an hour, balances and debts are then loaded
   * again each time the home shows.
   */
  expectChange(): void {
    this.changesUntil = Date.now() + LATE_ARRIVAL;
    this.expectBalances();
    this.forgetAnswers();
  }

  /** Call it when a payment has arrived after `expectChange`. */
  noteArrived(): void {
    this.changesUntil = 0;
    this.forgetAnswers();
  }

  /**
   * Call it after a top-up, or another purchase that may show in the balances a little later: for a quarter of an hour,
   * the pages that show them ask again in the background.
   */
  expectBalances(): void {
    this.balancesChangeUntil = Date.now() + LATE_ARRIVAL;
  }

  /** Called each time the home shows: drops the stored answers while a late order or payment may still arrive. */
  forgetUncertain(): void {
    if (Date.now() < this.changesUntil) this.forgetAnswers();
  }

  /** Resets all that is known of the customer in memory. The end of the session clears the storage. */
  defaultValuesProducts(): void {
    this.changesUntil = 0;
    this.balancesChangeUntil = 0;
    for (const value of this.storedValues) value.reset();
    this.isPendingServicesDebt.next(false);
    this.isPendingServicesBalance.next(false);
  }

  private stored<T>(key: string, initial: T | null = null): StoredValue<T> {
    const value = new StoredValue<T>(this.storage, key, initial);
    this.storedValues.push(value);
    return value;
  }
}
