import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { SessionEvents } from '../session/session-events';
import { StorageService } from '../storage/storage.service';
import { StoredValue } from '../storage/stored-value';

/** A web page to show in a frame. This record is stored until the customer leaves the page. */
export interface ExternalPageRequest {
  title: string;
  url: string;
  /** "recargas" when the page tops up the line `phone_recharge`. */
  iframe_type?: string;
  phone_recharge?: string;
  /**
   * Set once the customer has begun to pay on the page. If a start finds "sent", the phone has ended the app during the
   * payment: the app then says that the payment may be under way, and does not show the form again.
   */
  payment?: 'sent' | 'paid';
}

/** Storage key that is "true" while the web page is a bill that a link has opened. Leaving it reloads the app. */
export const BILL_OF_LINK = 'deeplinkVerolis';

/** Shows a web page inside the app: stores what to show, and opens `route`, whose page reads it. */
@Injectable({ providedIn: 'root' })
export class HostedPageService {
  private readonly router = inject(Router);
  readonly externalUrl = new StoredValue<ExternalPageRequest>(
    inject(StorageService),
    'externalURL',
  );

  constructor() {
    // anybody who has the address could open the page as this customer
    inject(SessionEvents).ended$.subscribe(() => this.externalUrl.reset());
  }

  /** With `replaceUrl` the web page replaces the current page. */
  async open(route: string, page: ExternalPageRequest, replaceUrl = false): Promise<void> {
    this.setExternalUrl(page);
    await this.router.navigateByUrl(route, { replaceUrl });
  }

  /** Stores what to show, for callers that open the route by themselves. */
  setExternalUrl(page: ExternalPageRequest): void {
    this.externalUrl.store(page);
  }
}
