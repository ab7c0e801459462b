import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { SessionEvents } from '../session/session-events';
import { ContractedProduct, SelectedProduct } from './product-records';

type Product = ContractedProduct | SelectedProduct;

/** Where the header, its product selector and the home meet. */
@Injectable({ providedIn: 'root' })
export class HeaderScrollService {
  private readonly currentProduct = new BehaviorSubject<Product | null>(null);
  private readonly scrollToTop = new BehaviorSubject<number | false | null>(null);
  /** Whether the customer chose the current product; the home's own choice is no pick. */
  isChangeProduct = false;

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.setCurrentProduct(null, false));
  }

  setCurrentProduct(product: Product | null, isChosenByCustomer: boolean): void {
    this.isChangeProduct = isChosenByCustomer;
    this.currentProduct.next(product);
  }

  getCurrentProduct() {
    return this.currentProduct.asObservable();
  }

  /** How far the home has scrolled, in pixels. */
  setScrollToTop(offset: number | false): void {
    this.scrollToTop.next(offset);
  }

  getScrollToTop() {
    return this.scrollToTop.asObservable();
  }
}
