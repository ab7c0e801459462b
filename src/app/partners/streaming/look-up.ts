import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, defer, EMPTY, Observable, takeUntil } from 'rxjs';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import { isHandled } from '../../core/api/handled-error';
import { MainRoutes } from '../../core/constants/main-routes';
import { customerLeaves } from '../../core/navigation/customer-leaves';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { StreamingAnalytics } from './streaming-analytics.service';

const ERROR_PAGE = `/${MainRoutes.store}/store-error/streaming`;

/**
 * For the pages that lead into the streaming flow: runs their requests until the customer leaves, and opens the next
 * page. `place` is the page's number in the reports, and `dimensions` are reported with the loading time.
 */
export function streamingLookUp(place: 'p0' | 'p1', dimensions?: () => GtmDimensions) {
  const nav = inject(NavController);
  const analytics = inject(StreamingAnalytics);
  const leaves$ = customerLeaves();
  const cover = coverBelowHeader();
  /** Opens an address in place of the page, so that going back does not repeat its checks. */
  const goOn = (address: string): void => void nav.navigateForward(address, { replaceUrl: true });
  return {
    goOn,
    goToError: () => goOn(ERROR_PAGE),
    /**
     * Runs the work below a loader. `tellTime` reports how long it took. A failure is reported, and the error page
     * opens in place of this one.
     */
    run<T>(
      work: (tellTime: () => void) => Observable<T>,
      report: (error: unknown) => void,
      more?: { flowName: string },
    ): Observable<T> {
      const timed$ = defer(() => {
        const [event, section] = [`view_spinner_${place}_zelapp`, `zelkoranapp ${place}`];
        const clock = analytics.clock(event, section, undefined, dimensions);
        const tellTime = () => clock();
        return work(tellTime).pipe(
          catchError((error: unknown) => {
            if (isHandled(error)) return EMPTY;
            tellTime();
            report(error);
            goOn(ERROR_PAGE);
            return EMPTY;
          }),
          takeUntil(leaves$),
        );
      });
      return cover(timed$, more);
    },
  };
}
