import { inject } from '@angular/core';
import { defer, EMPTY, finalize, Observable, shareReplay, switchMap, take } from 'rxjs';
import { inView } from '../core/in-view';
import {
  ExternalSpinnerProperties,
  ExternalSpinnerService,
} from '../core/spinner/external-spinner.service';
import type { OrderEnd } from './order.service';

/** What a page does with an order of its own. */
export type OrderingPage = (
  order$: Observable<OrderEnd>,
  cover: Partial<ExternalSpinnerProperties>,
) => Observable<OrderEnd>;

/**
 * Covers the page that has sent an order, and gives it the end. Whoever follows a link meanwhile learns it
 * on the way back: the order goes on, and the page must not offer to send it again.
 */
export function orderUnderWay(): OrderingPage {
  const spinner = inject(ExternalSpinnerService);
  const inView$ = inView();
  return (order$, cover) => {
    const end$ = order$.pipe(shareReplay(1));
    const covered$ = defer(() => {
      spinner.showExternalSpinner$(cover);
      return end$.pipe(finalize(() => spinner.hideExternalSpinner$()));
    });
    return inView$.pipe(
      switchMap((isInView) => (isInView ? covered$ : EMPTY)),
      take(1),
    );
  };
}
