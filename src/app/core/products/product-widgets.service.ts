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

/** Which cards the back end gives a product, on the home, in the store and in the club. */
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
      map((reply) => listOf(reply?.widgetList).filter(({ name }) => name)), // nothing is known of another one
    );
  }

  /** The list of this product, once it has come. An empty one is asked for again. */
  kept(product: Product): ProductWidget[] | null {
    const { owner, list } = this.storage.getJsonData<Kept>(WIDGETS, 'record') ?? {};
    return owner === productKey(product) && list?.length ? list : null;
  }

  keep(product: Product, list: readonly ProductWidget[]): void {
    this.storage.setJsonData(WIDGETS, { owner: productKey(product), list });
  }

  /** Nothing could be made of it. */
  forget(): void {
    this.storage.removeData(WIDGETS);
  }

  /** Notes which cards show for the selected product; what they tell is asked for anew. */
  show(product: Product, list: readonly ProductWidget[]): SelectedProduct {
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
   * The selected product with its widgets. A link or a quick tap may have left the home before they
   * came: then they are asked for here.
   */
  ofSelected(): Observable<SelectedProduct> {
    const product = this.productService.selectedProduct.current!;
    if (product.widgets) return of(product);
    return this.getInfoProductWidget(product).pipe(
      tap((list) => this.keep(product, list)),
      map((list) => this.show(product, list)),
      whilePicked(this.productService.picked$),
    );
  }
}

/** Gigabytes are passed on by lines that stand alone, whatever the back end says of the bundle. */
function shownWidgets(product: Product, list: readonly ProductWidget[]): ProductWidget[] {
  const passes = (product.phonesList?.length ?? 0) <= 1;
  return list
    .map((widget) =>
      isBundleProduct(product) && widget.name === 'ServicePassGigabytesComponent'
        ? { ...widget, status: passes }
        : widget,
    )
    .filter(({ status }) => status === true);
}
