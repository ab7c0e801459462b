import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { distinctUntilChanged, merge } from 'rxjs';
import { MainRoutes } from '../constants/main-routes';
import { goHome } from '../go-home';
import { PagesInView } from '../in-view';
import { ProductService, productKey } from '../products/product.service';

/**
 * Whatever page shows is about the selected product. Pages live on while another one is picked above them,
 * among the bills say: a page that comes back after that gives way to the home.
 */
@Injectable({ providedIn: 'root' })
export class PagesOfProduct {
  private readonly inView = inject(PagesInView).pages;
  private readonly productService = inject(ProductService);
  private readonly router = inject(Router);
  private readonly goHome = goHome();

  /** Which product was selected when a page showed last. */
  private readonly shownFor = new WeakMap<Node, string>();
  private shown: readonly Node[] = [];
  /** Parts of pages that still have to tell how an order has ended. */
  private readonly waiting = new Set<Node>();

  constructor() {
    merge(this.inView, this.productService.picked$.pipe(distinctUntilChanged())).subscribe(() =>
      this.follow(),
    );
  }

  /** The page around this element stays until the work has ended, whatever is picked meanwhile. */
  keep(element: Node): () => void {
    this.waiting.add(element);
    return () => this.waiting.delete(element);
  }

  private follow(): void {
    const product = this.productService.selectedProduct.current;
    const pages = this.inView.value;
    const back = pages.filter((page) => !this.shown.includes(page));
    this.shown = pages;
    if (!product) return;
    const key = productKey(product);
    const isStale = (page: Node) =>
      (this.shownFor.get(page) ?? key) !== key &&
      ![...this.waiting].some((part) => page.contains(part));
    if (this.router.url !== `/${MainRoutes.home}` && back.some(isStale)) return void this.goHome();
    // a page on which the customer picks follows the pick
    for (const page of pages) this.shownFor.set(page, key);
  }
}
