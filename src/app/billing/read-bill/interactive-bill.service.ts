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

/** Origin of the app's pages, for web pages that show in a window of their own. */
export const AppLocalOrigin = location.origin;

/** Addresses by which a bill in a window of its own leads back to the app. */
export interface BillExits {
  /** Addresses in the app that the bill opens when it is done, and for a payment. */
  callback: string;
  callbackPayment: string;
  /** Returns what to do when the bill opens an address; undefined when the window stays open. */
  exitTo: (address: string) => (() => unknown) | undefined;
}

/**
 * Shows a bill, which is a web page of the operator: inside the app or, on iPhones whose build has the plugin, in a
 * window above it. This service does what the bill in the window asks for; inside the app, `IframePageComponent` does.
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
