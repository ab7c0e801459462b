import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { SessionEvents } from '../session/session-events';
import { StorageService } from '../storage/storage.service';
import { StoredValue } from '../storage/stored-value';

/** A page for the host of outside web pages. It is stored until the host is left. */
export interface ExternalPageRequest {
  title: string;
  url: string;
  /** "recargas": it tops up the line `phone_recharge`. */
  iframe_type?: string;
  phone_recharge?: string;
  /**
   * The customer has begun to pay on it, and perhaps has paid. Where a start finds this, the phone has ended the app
   * meanwhile, and the customer reads so in place of the form.
   */
  payment?: 'sent' | 'paid';
}

/** Key that is "true" where the web page is a bill that a link has opened: whoever leaves it starts the home anew. */
export const BILL_OF_LINK = 'deeplinkVerolis';

/** Shows a web page inside the app: the host behind `route` finds there what to show. */
@Injectable({ providedIn: 'root' })
export class HostedPageService {
  private readonly router = inject(Router);
  readonly externalUrl = new StoredValue<ExternalPageRequest>(
    inject(StorageService),
    'externalURL',
  );

  constructor() {
    // its address may open a page as the customer
    inject(SessionEvents).ended$.subscribe(() => this.externalUrl.reset());
  }

  /** `replaceUrl`: in place of the page that shows. */
  async open(route: string, page: ExternalPageRequest, replaceUrl = false): Promise<void> {
    this.setExternalUrl(page);
    await this.router.navigateByUrl(route, { replaceUrl });
  }

  /** Hands the web page to its host, for whoever opens that in another way. */
  setExternalUrl(page: ExternalPageRequest): void {
    this.externalUrl.store(page);
  }
}
