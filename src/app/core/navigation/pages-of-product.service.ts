import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { merge } from 'rxjs';
import { MainRoutes } from '../constants/main-routes';
import { goHome } from '../go-home';
import { PagesInView } from '../in-view';
import { ProductService, productKey } from '../products/product.service';
import { replacePages } from './replace-pages';

/**
 * Marks a navigation that opens an area, as a tab of the footer does. If the area's page is still open for another
 * product, a new page replaces it.
 */
export const OPENS_AREA = { info: 'opens' };

/**
 * Makes sure that the page in view is about the selected product. The customer may pick another product, for example
 * among the bills, while pages about the former product are still open below. When the customer goes back to such a
 * page, the home opens instead. When the customer opens the page's area, a new page replaces it.
 */
@Injectable({ providedIn: 'root' })
export class PagesOfProduct {
  private readonly inView = inject(PagesInView);
  private readonly productService = inject(ProductService);
  private readonly router = inject(Router);
  private readonly goHome = goHome();
  private readonly replacePages = replacePages();

  /** The product that was selected when a page was last in view, by page. */
  private readonly shownFor = new WeakMap<Node, string>();

  constructor() {
    this.inView.letsIn = (page) => {
      if (!this.isStale(page)) return true;
      void (this.opensArea ? this.replacePages(this.router.url) : this.goHome());
      return false;
    };
    // when the customer picks a product on a page, the page is about that product from then on
    merge(this.inView.pages, this.productService.picked$).subscribe(() => {
      const { picked } = this;
      if (picked) for (const page of this.inView.pages.value) this.shownFor.set(page, picked);
    });
  }

  private isStale(page: Node): boolean {
    const before = this.shownFor.get(page);
    const { picked } = this;
    if (!before || !picked || before === picked) return false;
    return this.router.url !== `/${MainRoutes.home}`;
  }

  private get opensArea(): boolean {
    const navigation = this.router.currentNavigation() ?? this.router.lastSuccessfulNavigation();
    return navigation?.extras.info === OPENS_AREA.info;
  }

  private get picked(): string | null {
    const product = this.productService.selectedProduct.current;
    return product && productKey(product);
  }
}
