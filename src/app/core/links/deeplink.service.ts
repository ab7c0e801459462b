import { inject, Injectable, Injector } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, map, startWith, switchMap, take } from 'rxjs';
import { AppLinks } from '../../platform/app-links';
import { Phone } from '../../platform/phone';
import { ModalOpenerService } from '../modal/modal-opener.service';
import { isOwnLink, LinkOpenerService } from './link-opener.service';

const GAMES = '/extranet/to-play/iframe/to-play';
const COMPANION_PAGES = [
  '/intranet/deeplink/qpr-clubzelkoranpost',
  '/intranet/deeplink/qpr-clubzelkoranhogar',
];

/** The start and the sign-in: a link waits until they are over. */
const BEFORE = /^\/($|support|offline|maintenance|login|auth-tobe|auth\/(?!profile))/;

/** Follows the links that the phone hands to the app. */
@Injectable({ providedIn: 'root' })
export class DeeplinkService {
  private readonly router = inject(Router);
  private readonly phone = inject(Phone);
  private readonly links = inject(LinkOpenerService);
  private readonly modals = inject(ModalOpenerService);
  private readonly injector = inject(Injector);

  constructor() {
    const signedIn$ = this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      startWith(null),
      filter(() => !BEFORE.test(this.router.url)),
    );
    inject(AppLinks)
      // a link that starts the app waits until the start, and perhaps a sign-in, is over
      .opened$.pipe(
        switchMap((link) =>
          signedIn$.pipe(
            take(1),
            map(() => link),
          ),
        ),
      )
      .subscribe((link) => void this.follow(link));
  }

  private async follow(link: string): Promise<void> {
    if (!isOwnLink(link)) return;
    await this.modals.closeAll(); // the page would open below
    if (this.links.openInApp(wrappedLink(link) ?? link)) return;
    const { protocol, host, pathname, search } = new URL(link);
    // in the app's own scheme the path begins where other links have their host
    const whole = protocol === 'zelkoran:' && host ? `/${host}${pathname}` : pathname;
    // pages take values from their address: a link from outside names a page, and no more
    const path = whole.replace(/;[^/]*/g, '');
    if (this.phone.isAndroid && search === '?app=QPR') void this.reportCompanion(pathname);
    if (path === GAMES) void this.router.navigateByUrl('/intranet/deeplink/jugar');
    else if (link.includes('adj_adgroup=QPR') || COMPANION_PAGES.includes(path))
      void this.openForItsLine(path);
    else if (path.startsWith('/intranet/')) void this.router.navigateByUrl(path);
  }

  private async openForItsLine(path: string): Promise<void> {
    const { QprChangeProductService } = await import('../companion/qpr-change-product.service');
    await this.injector.get(QprChangeProductService).analyzeChange(path);
  }

  private async reportCompanion(path: string): Promise<void> {
    const key = path.split('/')[1] ?? '';
    const label = { cplmovil: 'capl', pagosmovil: 'pagos' }[key] ?? key;
    const { AnalyticsService } = await import('../analytics/analytics.service');
    await this.injector.get(AnalyticsService).report({ gtm: ['qpr', 'view', label] });
  }
}

/** A dynamic link in its long form carries the link that it stands for. */
function wrappedLink(link: string): string | null {
  // the whole rest is read: the wrapped link may have a hash, unencoded
  return new URLSearchParams(link.slice(link.indexOf('?') + 1)).get('link');
}
