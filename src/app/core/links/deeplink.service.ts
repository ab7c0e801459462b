import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { exhaustMap, filter, finalize, startWith, switchMap, takeUntil, takeWhile } from 'rxjs';
import { AppLinks } from '../../platform/app-links';
import { NetworkStatus } from '../../platform/network';
import { Phone } from '../../platform/phone';
import { MainRoutes } from '../constants/main-routes';
import { ModalOpenerService } from '../modal/modal-opener.service';
import { openAnew } from '../navigation/open-anew';
import { SendingService } from '../sending.service';
import { SessionEvents } from '../session/session-events';
import { StartUpService } from '../start-up/start-up.service';
import { LinkOpenerService, pageOf } from './link-opener.service';

const COMPANION_PAGES = [
  '/intranet/deeplink/qpr-clubzelkoranpost',
  '/intranet/deeplink/qpr-clubzelkoranhogar',
];

/** The start and the sign-in: a link waits until they are over. */
const BEFORE = /^\/($|support|offline|maintenance|login|auth-tobe|auth\/(?!profile))/;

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
  /** Somebody has followed a link, and has not seen its page yet. */
  isWaiting = false;

  constructor() {
    const sending = inject(SendingService);
    const startUp = inject(StartUpService);
    const errors = inject(ErrorHandler);
    const isSignedIn = () => !BEFORE.test(this.router.url);
    const free$ = sending.moved$.pipe(
      startWith(null),
      filter(() => isSignedIn() && !sending.holdsLinks && !startUp.isOutdated),
    );
    // one that waits for the sign-in is not the former customer's
    const forgotten$ = inject(SessionEvents).ended$.pipe(filter(isSignedIn));
    inject(AppLinks)
      .opened$.pipe(
        filter((link) => !!this.links.addressOf(link)),
        switchMap((link) => {
          this.isWaiting = true;
          return free$.pipe(
            exhaustMap(async () => {
              // the next one opens all the same
              await this.follow(link).catch((error: unknown) => errors.handleError(error));
              await new Promise<void>((arrived) => sending.onceArrived(arrived));
            }),
            // a missing network, or a session that could not be renewed: the link waits once more
            takeWhile(() => !isSignedIn()),
            takeUntil(forgotten$),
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
    if (this.phone.isAndroid && new URL(link).search === '?app=QPR')
      void this.reportCompanion(link);
    if (link.includes('adj_adgroup=QPR') || COMPANION_PAGES.includes(page))
      await this.openForItsLine(page);
    else await this.openAnew(page);
  }

  private async openForItsLine(path: string): Promise<void> {
    const { QprChangeProductService } = await import('../companion/qpr-change-product.service');
    await this.injector.get(QprChangeProductService).analyzeChange(path);
  }

  private async reportCompanion(link: string): Promise<void> {
    const key = link.split(/[/?]/)[3] ?? ''; // after the host
    const label = { cplmovil: 'capl', pagosmovil: 'pagos' }[key] ?? key;
    const { AnalyticsService } = await import('../analytics/analytics.service');
    await this.injector.get(AnalyticsService).report({ gtm: ['qpr', 'view', label] });
  }
}
