import { inject } from '@angular/core';
import { defer, finalize, Observable } from 'rxjs';
import { PagesInView } from '../in-view';
import { ExternalSpinnerProperties, ExternalSpinnerService } from './external-spinner.service';

/** Measures where the header of the page in view ends, for a cover that begins there. */
export function belowHeader(): () => { top: number } {
  const { pages } = inject(PagesInView);
  return () => {
    const page = pages.value.at(-1) as Element | undefined;
    const header = page?.querySelector('ion-header, app-home-header');
    const bottom = header?.getBoundingClientRect().bottom ?? 0;
    // a page that is still sliding up is measured as if it had arrived; only a sheet stays below the window's top edge
    const moved = page?.closest('ion-modal') ? 0 : (page?.getBoundingClientRect().top ?? 0);
    return { top: Math.max(bottom - moved, 0) };
  };
}

/** Covers the page below its header while `work$` runs. With `hasFooter` the app's footer stays in use, too. */
export function coverBelowHeader({ hasFooter = false } = {}) {
  const spinner = inject(ExternalSpinnerService);
  const cover = belowHeader();
  return <T>(work$: Observable<T>, more?: Partial<ExternalSpinnerProperties>): Observable<T> =>
    defer(() => {
      spinner[hasFooter ? 'showAboveFooter$' : 'showExternalSpinner$']({ ...cover(), ...more });
      return work$.pipe(finalize(() => spinner.hideExternalSpinner$()));
    });
}
