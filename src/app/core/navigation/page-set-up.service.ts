import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, defer, EMPTY, finalize, Observable } from 'rxjs';
import { isHandled } from '../api/handled-error';
import { belowHeader } from '../spinner/below-header';
import { ExternalSpinnerService, SEE_THROUGH } from '../spinner/external-spinner.service';

/** Finds out what a page cannot do without, under a cover that leaves its header in use. */
@Injectable({ providedIn: 'root' })
export class PageSetUpService {
  private readonly router = inject(Router);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly belowHeader = belowHeader();

  /** A failure gives the page's place to `failed`. */
  run<T>(work: () => Observable<T>, failed: readonly string[]): Observable<T> {
    return defer(() => {
      this.spinner.showExternalSpinner$({ ...this.belowHeader(), opacity: SEE_THROUGH });
      return work();
    }).pipe(
      finalize(() => this.spinner.hideExternalSpinner$()),
      catchError((error: unknown) => {
        if (!isHandled(error)) void this.router.navigate([...failed], { replaceUrl: true });
        return EMPTY;
      }),
    );
  }
}
