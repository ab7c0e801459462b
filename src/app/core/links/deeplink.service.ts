import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import {
  filter,
  finalize,
  fromEvent,
  merge,
  mergeMap,
  startWith,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';
import { AppLinks } from '../../platform/app-links';
import { NetworkStatus } from '../../platform/network';
import { Phone } from '../../platform/phone';
import { MainRoutes } from '../constants/main-routes';
import { ModalOpenerService } from '../modal/modal-opener.service';
import { replacePages } from '../navigation/replace-pages';
import { SendingService } from '../sending.service';
import { SessionEvents } from '../session/session-events';
import { StartUpService } from '../start-up/start-up.service';
import { isOwnLink, LinkOpenerService, pageOf } from './link-opener.service';

const COMPANION_PAGES = [
  '/intranet/deeplink/qpr-clubzelkoranpost',
  '/intranet/deeplink/qpr-clubzelkoranhogar',
];

/** Pages of the start and the sign-in: a link waits until the customer has left them. */
const SIGNED_OUT_PAGES = /^\/($|support|offline|maintenance|login|auth-tobe|auth\/(?!profile))/;

/** Makes a listener run before those of the page, which may open another page. */
const CAPTURE = { capture: true };

/** Path of links that have their key after a "#". These links are not reported. */
const KEY_BEHIND_HASH = /\/app-mi-zelkoran\/?$/;

/**
 * Opens links from outside: those that the phone hands to the app, and those in push messages. While an order is sent,
 * a link waits until the customer could read the result. Then the page of the link replaces all open pages.
 */
@Injectable({ providedIn: 'root' })
export class DeeplinkService {
  private readonly router = inject(Router);
  private readonly phone = inject(Phone);
  private readonly network = inject(NetworkStatus);
  private readonly links = inject(LinkOpenerService);
  private readonly modals = inject(ModalOpenerService);
  private readonly replacePages = replacePages();
  private readonly injector = inject(Injector);
  /** True from the moment a link comes until the customer does something on its page. */
  isWaiting = false;

  constructor() {
    const sending = inject(SendingService);
    const startUp = inject(StartUpService);
    const errors = inject(ErrorHandler);
    const { isAwake } = this.phone;
    const isSignedIn = () => !SIGNED_OUT_PAGES.test(this.router.url);
    // the end of a session drops a waiting link, but not one that waits for a sign-in
    const forgotten$ = inject(SessionEvents).ended$.pipe(filter(isSignedIn));
    const acts$ = merge(
      ...['pointerdown', 'keydown', 'backbutton'].map((event) =>
        fromEvent(document, event, CAPTURE),
      ),
      isAwake.pipe(filter((is) => !is)),
    );
    inject(AppLinks)
      .opened$.pipe(
        tap((link) => void this.reportCompanion(link)),
        filter((link) => !!this.links.addressOf(link)),
        switchMap((link) => {
          this.isWaiting = true;
          let isOpen = false;
          return sending.moved$.pipe(
            startWith(null),
            // the start, the sign-in or the offline page may open in place of the link's page: it opens again after them
            tap(() => (isOpen &&= isSignedIn())),
            filter(() => !isOpen && isSignedIn() && !sending.linksWait && !startUp.isOutdated),
            take(2), // some pages of links open the start by themselves
            mergeMap(async () => {
              isOpen = true;
              // a link that fails must not stop the next one
              await this.follow(link).catch((error: unknown) => errors.handleError(error));
            }),
            takeUntil(merge(forgotten$, acts$.pipe(filter(() => isOpen)))),
            finalize(() => (this.isWaiting = false)),
          );
        }),
      )
      .subscribe();
  }

  private async follow(link: string): Promise<unknown> {
    const page = pageOf(link);
    const address = this.links.addressOf(link)!;
    await this.modals.closeAll(); // else the page would open below them
    if (!this.network.connected)
      return this.router.navigateByUrl(MainRoutes.no_connection, { replaceUrl: true });
    if (address !== page) return this.replacePages(address);
    if (link.includes('adj_adgroup=QPR') || COMPANION_PAGES.includes(page))
      return this.openForItsLine(page);
    return this.replacePages(page);
  }

  private async openForItsLine(path: string): Promise<void> {
    const { QprChangeProductService } = await import('../companion/qpr-change-product.service');
    await this.injector.get(QprChangeProductService).analyzeChange(path);
  }

  /** Reports every link of the companion call service, even if it opens no page. These links end with "?app=QPR". */
  private async reportCompanion(link: string): Promise<void> {
    if (!this.phone.isAndroid || !isOwnLink(link)) return;
    const { pathname, search } = new URL(link);
    if (search !== '?app=QPR' || KEY_BEHIND_HASH.test(pathname)) return;
    const key = link.split('?')[0].split('/')[3] ?? ''; // after the host
    const label = { cplmovil: 'capl', pagosmovil: 'pagos' }[key] ?? key;
    const { AnalyticsService } = await import('../analytics/analytics.service');
    await this.injector.get(AnalyticsService).report({ gtm: ['qpr', 'view', label] });
  }
}
