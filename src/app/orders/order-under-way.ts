import { ElementRef, inject } from '@angular/core';
import { defer, EMPTY, finalize, Observable, shareReplay, switchMap, take } from 'rxjs';
import { inView } from '../core/in-view';
import { PagesOfProduct } from '../core/navigation/pages-of-product.service';
import {
  ExternalSpinnerProperties,
  ExternalSpinnerService,
} from '../core/spinner/external-spinner.service';
import type { OrderEnd } from './order.service';

/** What a page does with an order of its own. */
export type OrderingPage = <T = OrderEnd>(
  order$: Observable<T>,
  cover: Partial<ExternalSpinnerProperties>,
) => Observable<T>;

/**
 * Covers the page that has sent an order, and gives it the end. Whoever follows a link meanwhile learns it
 * on the way back, whatever product was picked there: the order goes on, and the page must not offer to
 * send it again.
 */
export function orderUnderWay(): OrderingPage {
  const spinner = inject(ExternalSpinnerService);
  const pages = inject(PagesOfProduct);
  const element = inject<ElementRef<Node>>(ElementRef).nativeElement;
  const inView$ = inView();
  return (order$, cover) => {
    const end$ = order$.pipe(shareReplay(1));
    const covered$ = defer(() => {
      spinner.showExternalSpinner$(cover);
      return end$.pipe(finalize(() => spinner.hideExternalSpinner$()));
    });
    return defer(() => {
      const isTold = pages.keep(element);
      return inView$.pipe(
        switchMap((isInView) => (isInView ? covered$ : EMPTY)),
        take(1),
        finalize(isTold),
      );
    });
  };
}
