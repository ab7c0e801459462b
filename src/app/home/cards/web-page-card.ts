import { Directive, inject } from '@angular/core';
import { finalize, map, Observable, takeUntil } from 'rxjs';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import { isHandled } from '../../core/api/handled-error';
import { whilePicked } from '../../core/last-pick';
import { HostedPageService } from '../../core/links/hosted-page.service';
import { HomeServiceCard } from './home-service-card';

/** A card that opens a web page which the operator makes for the customer's line. */
@Directive()
export abstract class WebPageCard extends HomeServiceCard {
  protected readonly hostedPage = inject(HostedPageService);

  /** `dimensions` are for the event of a failure. */
  protected openWebPage(
    title: string,
    route: string,
    reply$: Observable<{ url?: string } | null>,
    dimensions: GtmDimensions,
  ): void {
    this.coverCards();
    reply$
      .pipe(
        map((reply) => {
          if (!reply?.url) throw new Error(`${title}: no address`);
          return reply.url;
        }),
        whilePicked(this.productService.picked$),
        takeUntil(this.left),
        finalize(() => this.spinner.hideExternalSpinner$()),
      )
      .subscribe({
        next: (url) => void this.hostedPage.open(route, { title, url }, this.isDeeplink),
        error: (error: unknown) => {
          if (!isHandled(error)) this.openErrorModal(dimensions);
        },
      });
  }
}
