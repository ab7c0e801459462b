import { inject } from '@angular/core';
import { defer, finalize, Observable } from 'rxjs';
import { belowHeader } from './below-header';
import { ExternalSpinnerProperties, ExternalSpinnerService } from './external-spinner.service';

/** An operator that covers the page while something loads, and leaves its header in use. */
export function coverBelowHeader() {
  const spinner = inject(ExternalSpinnerService);
  const top = belowHeader();
  return (properties: Partial<ExternalSpinnerProperties> = {}) =>
    <T>(work$: Observable<T>): Observable<T> =>
      defer(() => {
        spinner.showExternalSpinner$({ ...top(), ...properties });
        return work$;
      }).pipe(finalize(() => spinner.hideExternalSpinner$()));
}
