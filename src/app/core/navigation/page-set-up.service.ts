import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, defer, EMPTY, Observable } from 'rxjs';
import { isHandled } from '../api/handled-error';
import { coverBelowHeader } from '../spinner/below-header';
import { SEE_THROUGH } from '../spinner/external-spinner.service';

/** Loads the data that a page needs. Meanwhile a transparent cover blocks the page, but not its header. */
@Injectable({ providedIn: 'root' })
export class PageSetUpService {
  private readonly router = inject(Router);
  private readonly cover = coverBelowHeader();

  /** After a failure the page at `failed` replaces this one. */
  run<T>(work: () => Observable<T>, failed: readonly string[]): Observable<T> {
    return this.cover(defer(work), { opacity: SEE_THROUGH }).pipe(
      catchError((error: unknown) => {
        if (!isHandled(error)) void this.router.navigate([...failed], { replaceUrl: true });
        return EMPTY;
      }),
    );
  }
}
