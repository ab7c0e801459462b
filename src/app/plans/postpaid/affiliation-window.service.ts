import { inject, Injectable } from '@angular/core';
import { filter, forkJoin, map, Observable, take, timer } from 'rxjs';
import { links } from '../../../environments/links';
import { schemeOf } from '../../core/links/link-opener.service';
import { forgetLoaded } from '../../core/products/products-cache';
import { StartUpService } from '../../core/start-up/start-up.service';
import { StorageService } from '../../core/storage/storage.service';
import { Browser, titledBar } from '../../platform/browser';
import { Phone } from '../../platform/phone';
import { PlanRequestsService } from '../plan-requests.service';

/** Opens the operator's web page on which a prepaid line joins Rodived, or leaves it. */
@Injectable({ providedIn: 'root' })
export class AffiliationWindowService {
  private readonly planRequests = inject(PlanRequestsService);
  private readonly phone = inject(Phone);
  private readonly browser = inject(Browser);
  private readonly startUp = inject(StartUpService);
  private readonly storage = inject(StorageService);

  /** Loads the address of the page. Takes at least a second, so that the customer can read where the page leads. */
  addressFor(phone: string): Observable<string> {
    return forkJoin([
      this.planRequests.getUrlAfiliacionDesa<{ url: string }>({ phone, searchBy: 'affiliation' }),
      timer(1000),
    ]).pipe(
      map(([{ url }]) => {
        if (!/^https?:$/.test(schemeOf(url) ?? '')) throw new Error('This is no web page.');
        forgetLoaded(this.storage); // not every way to this page tells the app what the customer has done there
        return url;
      }),
    );
  }

  /**
   * Opens the page. When the customer has finished, the page leads to an address that does not load. The app then loads
   * the products again, because they may have changed.
   */
  open(url: string, title: string): void {
    this.browser
      .openFollowed(url, titledBar(title))
      .pipe(
        filter((event) => event.type === 'loadError'),
        filter((event) => this.phone.isIos || !!event.url?.startsWith(links.webViewRedirect)),
        take(1),
      )
      .subscribe(() => {
        this.startUp.asksProducts = true;
        this.startUp.open();
      });
  }
}
