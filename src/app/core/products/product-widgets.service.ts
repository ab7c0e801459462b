import { inject, Injectable } from '@angular/core';
import { map, Observable, of, tap } from 'rxjs';
import { ApiService } from '../api/api.service';
import { readAzure } from '../api/azure-read';
import { listOf, recordReply } from '../api/record-reply';
import { whilePicked } from '../last-pick';
import { StorageService } from '../storage/storage.service';
import { ContractedProduct, ProductWidget, SelectedProduct } from './product-records';
import { isBundleProduct } from './product-types';
import { NOTHING_KNOWN, productKey, ProductService } from './product.service';

type Product = ContractedProduct | SelectedProduct;

const WIDGETS = 'infoServiceProductWidget';

interface Kept {
  owner: string;
  list: ProductWidget[];
}

/** Loads and stores a product's list of widgets: its cards on the home, in the store and in the club. */
@Injectable({ providedIn: 'root' })
export class ProductWidgetsService {
  private readonly apiService = inject(ApiService);
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);

  getInfoProductWidget(product: {
    productID: number;
    productPS?: string;
  }): Observable<ProductWidget[]> {
    const { productID, productPS } = product;
    return readAzure<ProductWidget[] | { widgetList?: ProductWidget[] } | null>(
      this.apiService,
      'api-ne-customermanagement-supportconvergent-oc/v2/widgets',
      { productID, productPS },
    ).pipe(
      map((reply) => (Array.isArray(reply) ? { widgetList: reply } : reply)),
      recordReply({ asIs: ['elementCode'], numbers: ['widgetID'] }),
      map((reply) => listOf(reply?.widgetList).filter(({ name }) => name)), // a widget without a name cannot be shown
    );
  }

  /** The stored list of this product; null when none is stored, or an empty one, which has to be loaded again. */
  kept(product: Product): ProductWidget[] | null {
    const { owner, list } = this.storage.getJsonData<Kept>(WIDGETS, 'record') ?? {};
    return owner === productKey(product) && list?.length ? list : null;
  }

  keep(product: Product, list: readonly ProductWidget[]): void {
    this.storage.setJsonData(WIDGETS, { owner: productKey(product), list });
  }

  /** Drops a list from which the home could not be built. */
  forget(): void {
    this.storage.removeData(WIDGETS);
  }

  /** Stores which cards the selected product has, and drops its balances and debts, so that they are loaded again. */
  setCards(product: Product, list: readonly ProductWidget[]): SelectedProduct {
    const widgets = shownWidgets(product, list);
    this.productService.updateSelectedProduct(product, {
      valorDeuda: false,
      widgets: widgets.length ? widgets : null,
      ...NOTHING_KNOWN,
    });
    const selected = this.productService.selectedProduct.current!;
    this.productService.setStoreProduct(selected, widgets);
    this.productService.setZelkoranCludProduct(selected, widgets);
    return selected;
  }

  /**
   * The selected product with its widgets. They are loaded here when a link or a quick tap has left the home before the
   * home had them.
   */
  ofSelected(): Observable<SelectedProduct> {
    const product = this.productService.selectedProduct.current!;
    if (product.widgets) return of(product);
    return this.getInfoProductWidget(product).pipe(
      tap((list) => this.keep(product, list)),
      map((list) => this.setCards(product, list)),
      whilePicked(this.productService.picked$),
    );
  }
}

/**
 * Cards that are switched on. The back end knows only the plan of a bundle, not how many mobile lines it has: gigabytes
 * are passed on from an only line, and without a line there is no phone to renew.
 */
function shownWidgets(product: Product, list: readonly ProductWidget[]): ProductWidget[] {
  const lines = product.phonesList?.length ?? 0;
  const isShown = ({ name, status }: ProductWidget) => {
    if (!isBundleProduct(product)) return status === true;
    if (name === 'ServicePassGigabytesComponent') return lines === 1;
    return status === true && (name !== 'CaeqComponent' || lines > 0);
  };
  return list.filter(isShown).map((widget) => ({ ...widget, status: true }));
}
