import { inject, Injectable, Type } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { SessionEvents } from '../session/session-events';
import { ContractedProduct, SelectedProduct } from './product-records';

type Product = ContractedProduct | SelectedProduct;

/** A web page that a widget names for its card. */
export interface DynamicLink {
  code: string;
  link: string;
}

/** Passes the picked product, the home's scroll position and its shortcut cards between pages and headers. */
@Injectable({ providedIn: 'root' })
export class HeaderScrollService {
  private readonly currentProduct = new BehaviorSubject<Product | null>(null);
  private readonly scrollToTop = new BehaviorSubject<number | false | null>(null);
  private readonly dynamicComponent = new BehaviorSubject<readonly Type<unknown>[] | null>(null);
  private readonly dynamicLinkElement = new BehaviorSubject<readonly DynamicLink[] | null>(null);
  /** True when the customer has picked the current product, false when the home has chosen it. */
  isChangeProduct = false;

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => {
      this.setCurrentProduct(null, false);
      this.dynamicComponent.next(null);
      this.dynamicLinkElement.next(null);
      this.scrollToTop.next(null);
    });
  }

  setCurrentProduct(product: Product | null, isChosenByCustomer: boolean): void {
    this.isChangeProduct = isChosenByCustomer;
    this.currentProduct.next(product);
  }

  getCurrentProduct() {
    return this.currentProduct.asObservable();
  }

  /** The home's shortcut cards, for the grid that shows them. */
  setDynamicComponent(cards: readonly Type<unknown>[]): void {
    this.dynamicComponent.next(cards);
  }

  getDynamicComponent() {
    return this.dynamicComponent.asObservable();
  }

  setDynamicLinkElement(links: readonly DynamicLink[]): void {
    this.dynamicLinkElement.next(links);
  }

  getDynamicLinkElement() {
    return this.dynamicLinkElement.asObservable();
  }

  /** Pixels that the home has scrolled; false at its top. */
  setScrollToTop(offset: number | false): void {
    this.scrollToTop.next(offset);
  }

  getScrollToTop() {
    return this.scrollToTop.asObservable();
  }
}
