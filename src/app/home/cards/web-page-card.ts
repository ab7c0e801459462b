import { Directive, inject } from '@angular/core';
import { Observable, takeUntil } from 'rxjs';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import { isHandled } from '../../core/api/handled-error';
import { whilePicked } from '../../core/last-pick';
import { HostedPageService } from '../../core/links/hosted-page.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { SEE_THROUGH } from '../../core/spinner/external-spinner.service';
import { LineServiceCard } from './line-service-card';

/** Base of the cards that open a web page which the operator makes for the customer's line. */
@Directive()
export abstract class WebPageCard extends LineServiceCard {
  protected readonly hostedPage = inject(HostedPageService);
  private readonly cover = coverBelowHeader({ hasFooter: true });

  /** Opens the page inside the app. `dimensions` go with the event of a failure. */
  protected openWebPage(
    title: string,
    route: string,
    url$: Observable<string>,
    dimensions: GtmDimensions,
  ): void {
    const show = (url: string) => {
      // the customer may buy something there, and the page does not tell the app
      this.productService.expectBalances();
      void this.hostedPage.open(route, { title, url }, this.isDeeplink);
    };
    this.askForPage(url$, show, dimensions);
  }

  /** Asks for the address of the page, with a loader over the cards. */
  protected askForPage(
    url$: Observable<string>,
    show: (url: string) => void,
    dimensions?: GtmDimensions,
  ): void {
    this.cover(url$, { opacity: SEE_THROUGH })
      .pipe(whilePicked(this.productService.picked$), takeUntil(this.left))
      .subscribe({
        next: show,
        error: (error: unknown) => {
          if (!isHandled(error)) this.openErrorModal(dimensions);
        },
      });
  }
}
