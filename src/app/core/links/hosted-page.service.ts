import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { SessionEvents } from '../session/session-events';
import { StorageService } from '../storage/storage.service';
import { StoredValue } from '../storage/stored-value';

/**
 * How far a payment has come: `sent` until the page has said how it ended, `answered` once it has said so (a card may
 * have been refused, and the page lets the customer try again). From `sent` on, nothing leads back to the form before it.
 */
export type Payment = 'none' | 'sent' | 'answered' | 'paid';

/** A page for the host of outside web pages. */
export interface ExternalPageRequest {
  title: string;
  url: string;
  /** "recargas": it tops up the line `phone_recharge`. */
  iframe_type?: string;
  phone_recharge?: string;
  /** Kept for a phone that ends the app meanwhile, and opens the same address again. */
  payment?: Payment;
}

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
