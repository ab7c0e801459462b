import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import {
  exhaustMap,
  filter,
  finalize,
  fromEvent,
  merge,
  startWith,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { AppLinks } from '../../platform/app-links';
import { NetworkStatus } from '../../platform/network';
import { Phone } from '../../platform/phone';
import { MainRoutes } from '../constants/main-routes';
import { ModalOpenerService } from '../modal/modal-opener.service';
import { openAnew } from '../navigation/open-anew';
import { SendingService } from '../sending.service';
import { SessionEvents } from '../session/session-events';
import { StartUpService } from '../start-up/start-up.service';
import { isOwnLink, LinkOpenerService, pageOf } from './link-opener.service';

const COMPANION_PAGES = [
  '/intranet/deeplink/qpr-clubzelkoranpost',
  '/intranet/deeplink/qpr-clubzelkoranhogar',
];

/** The start and the sign-in: a link waits until they are over. */
const BEFORE = /^\/($|support|offline|maintenance|login|auth-tobe|auth\/(?!profile))/;

const OFFLINE = `/${MainRoutes.no_connection}`;

/** Hears of a tap before the page does, which may lead on by it. */
const CAPTURE = { capture: true };

/** Links with a key of the web app are not counted. */
const WEB_APP = /\/app-mi-zelkoran\/?$/;

/**
 * Follows the links that come from outside: what the phone hands to the app, and what a push message holds.
 * Whoever follows one begins anew, and reads first how what he has sent has ended.
 */
@Injectable({ providedIn: 'root' })
export class DeeplinkService {
  private readonly router = inject(Router);
  private readonly phone = inject(Phone);
  private readonly network = inject(NetworkStatus);
  private readonly links = inject(LinkOpenerService);
  private readonly modals = inject(ModalOpenerService);
  private readonly openAnew = openAnew();
  private readonly injector = inject(Injector);
  /** Somebody has followed a link, and has done nothing on its page yet. */
  isWaiting = false;

  constructor() {
    const sending = inject(SendingService);
    const startUp = inject(StartUpService);
    const errors = inject(ErrorHandler);
    const { isAwake } = this.phone;
    const isSignedIn = () => !BEFORE.test(this.router.url);
    // one that waits for the sign-in is not the former customer's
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
            tap(() => (isOpen &&= this.router.url !== OFFLINE)),
            filter(() => !isOpen && isSignedIn() && !sending.holdsLinks && !startUp.isOutdated),
            exhaustMap(async () => {
              // the next one opens all the same
              await this.follow(link).catch((error: unknown) => errors.handleError(error));
              await new Promise<void>((arrived) => sending.onceArrived(arrived));
              // a missing network, or a session that could not be renewed: the link waits once more
              isOpen = isSignedIn();
            }),
            takeUntil(merge(forgotten$, acts$.pipe(filter(() => isOpen)))),
            finalize(() => (this.isWaiting = false)),
          );
        }),
      )
      .subscribe();
  }

  private async follow(link: string): Promise<void> {
    const page = pageOf(link);
    const address = this.links.addressOf(link)!;
    await this.modals.closeAll(); // the page would open below
    if (!this.network.connected)
      return void (await this.router.navigateByUrl(MainRoutes.no_connection, { replaceUrl: true }));
    if (address !== page) return void (await this.openAnew(address));
    if (link.includes('adj_adgroup=QPR') || COMPANION_PAGES.includes(page))
      await this.openForItsLine(page);
    else await this.openAnew(page);
  }

  private async openForItsLine(path: string): Promise<void> {
    const { QprChangeProductService } = await import('../companion/qpr-change-product.service');
    await this.injector.get(QprChangeProductService).analyzeChange(path);
  }

  /** The call service marks its links. Analytics learns of each, also where it opens nothing. */
  private async reportCompanion(link: string): Promise<void> {
    if (!this.phone.isAndroid || !isOwnLink(link)) return;
    const { pathname, search } = new URL(link);
    if (search !== '?app=QPR' || WEB_APP.test(pathname)) return;
    const key = link.split('?')[0].split('/')[3] ?? ''; // after the host
    const label = { cplmovil: 'capl', pagosmovil: 'pagos' }[key] ?? key;
    const { AnalyticsService } = await import('../analytics/analytics.service');
    await this.injector.get(AnalyticsService).report({ gtm: ['qpr', 'view', label] });
  }
}
