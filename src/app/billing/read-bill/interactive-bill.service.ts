import { inject, Injectable } from '@angular/core';
import { Subscription, takeUntil } from 'rxjs';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { query } from '../../core/api/query';
import { MainRoutes } from '../../core/constants/main-routes';
import { HostedPageService } from '../../core/links/hosted-page.service';
import { SessionEvents } from '../../core/session/session-events';
import { Browser } from '../../platform/browser';
import { Files } from '../../platform/files';
import { hasEmbeddedBrowser } from '../../platform/operator-plugins';
import { Phone } from '../../platform/phone';

/** Origin under which web pages in a window of their own reach the app's pages. */
export const AppLocalOrigin = location.origin;

/** Ways out of a bill that shows in a window of its own. */
export interface BillExits {
  /** Addresses in the app that the bill opens when it is done, and for a payment. */
  callback: string;
  callbackPayment: string;
  /** What follows when the bill opens an address; undefined where it stays in the window. */
  exitTo: (address: string) => (() => unknown) | undefined;
}

/**
 * Shows a bill as the operator's web page draws it: inside the app, and on iPhones in a window above it, where
 * the build has one. The host of web pages does by itself what the bill asks for; the window is told.
 */
@Injectable({ providedIn: 'root' })
export class InteractiveBillService {
  private readonly phone = inject(Phone);
  private readonly files = inject(Files);
  private readonly browser = inject(Browser);
  private readonly hostedPage = inject(HostedPageService);
  private readonly sessionEvents = inject(SessionEvents);
  private readonly observabilityService = inject(ObservabilityService);
  private window?: Subscription;

  /** Shows the bill. Its `url` has a query already. */
  async open(url: string, { exitTo, ...callbacks }: BillExits, replaceUrl = false): Promise<void> {
    if (!this.phone.isIos || !hasEmbeddedBrowser()) {
      const page = { title: 'Mi recibo', url };
      return this.hostedPage.open(`/${MainRoutes.home}/receipt/detail`, page, replaceUrl);
    }
    this.window?.unsubscribe();
    this.window = this.browser
      .openFollowed(url + query({ origen: 1, ...callbacks }).replace('?', '&'))
      .pipe(takeUntil(this.sessionEvents.ended$))
      .subscribe(({ type, url: address = '', data }) => {
        if (type === 'message') void this.saveAndOpenPdf(data);
        const exit = type === 'loadStart' ? exitTo(address) : undefined;
        if (!exit) return;
        this.window?.unsubscribe();
        exit();
      });
  }

  private async saveAndOpenPdf(message: unknown): Promise<void> {
    const { event_id, data } = (message ?? {}) as {
      event_id?: string;
      data?: { base64?: string; fileName?: string };
    };
    if (event_id !== 'DescargaPdf') return;
    try {
      const { fileName = '', base64 = '' } = data ?? {};
      const uri = await this.files.save(fileName, base64, 'application/pdf');
      if (uri) await this.files.open(uri);
    } catch (cause) {
      this.observabilityService.recordError(new Error('Bill not saved', { cause }));
    }
  }
}
