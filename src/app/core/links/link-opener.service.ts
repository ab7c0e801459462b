import { inject, Injectable } from '@angular/core';
import { Router, UrlTree } from '@angular/router';
import { environment } from '../../../environments/environment';
import { Browser, WindowBar } from '../../platform/browser';

const { brand, dynamic, shortener } = environment.appLinkHosts;

/** What stands before the key in links that lead into the app. */
const DeepLinkPrefixes = [
  `zelkoran://${brand}/app-mi-zelkoran?route=`,
  `https://${brand}/app-mi-zelkoran/#`,
  `https://${brand}/app-mi-zelkoran#`,
  `https://${dynamic}/`,
  `https://${shortener}/`,
  `http://${shortener}/`,
];

const GAMES = '/extranet/to-play/iframe/to-play';

const OUTSIDE = ['http:', 'https:', 'tel:', 'mailto:', 'zelkoran:'];

/** Links come from replies, content files and messages. Only some schemes lead anywhere. */
export function schemeOf(link: string): string | null {
  try {
    return new URL(link).protocol;
  } catch {
    return null;
  }
}

function isReadable(link: string): boolean {
  try {
    return !!decodeURI(link);
  } catch {
    return false;
  }
}

/** The app's own scheme, and the hosts whose links lead into the app. Anybody can write any other. */
export const isOwnLink = (link: string): boolean => {
  const scheme = isReadable(link) ? schemeOf(link) : null;
  if (scheme === 'zelkoran:') return true;
  return /^https?:$/.test(scheme ?? '') && [brand, dynamic, shortener].includes(new URL(link).host);
};

/** The signed-in page that an own link names, and no more: pages take values from their address. */
export function pageOf(link: string): string | null {
  if (!isOwnLink(link)) return null;
  const { protocol, host, pathname } = new URL(link);
  // in the app's own scheme the path begins where other links have their host: older web views read it so
  const whole = protocol === 'zelkoran:' ? `/${host}${pathname}`.replace(/^\/+/, '/') : pathname;
  const path = whole.replace(/;[^/]*/g, '');
  if (path === GAMES) return '/intranet/deeplink/jugar';
  return path.startsWith('/intranet/') ? path : null;
}

/** A dynamic link in its long form carries the link that it stands for. */
function wrappedLink(link: string): string | null {
  // the whole rest is read: the wrapped link may have a hash, unencoded
  return new URLSearchParams(link.slice(link.indexOf('?') + 1)).get('link');
}

/** The one way to follow a link that comes from outside: any other scheme opens nothing. */
@Injectable({ providedIn: 'root' })
export class LinkOpenerService {
  private readonly browser = inject(Browser);
  private readonly router = inject(Router);

  open(link: string | null | undefined): void {
    if (!link || this.openInApp(link)) return;
    if (OUTSIDE.includes(schemeOf(link) ?? '')) this.browser.openOutside(link);
  }

  /** A web page shows above the app, and the customer closes it to return. */
  openInside(link: string | null | undefined, bar: WindowBar): void {
    if (!link || this.openInApp(link)) return;
    if (/^https?:$/.test(schemeOf(link) ?? '')) this.browser.openAbove(link, bar);
  }

  /** Opens a link into the app above the page that shows; false when it is none. */
  openInApp(link: string): boolean {
    const address = this.keyAddress(link) ?? (schemeOf(link) === 'zelkoran:' ? pageOf(link) : null);
    if (address) void this.router.navigateByUrl(address);
    return !!address;
  }

  /** The app's page for a link from outside; null when it leads elsewhere, be it to the operator's web site. */
  addressOf(link: string): UrlTree | string | null {
    if (!isOwnLink(link)) return null;
    return this.keyAddress(wrappedLink(link) ?? link) ?? pageOf(link);
  }

  /** Address that the link's key leads to; null when it has none. */
  private keyAddress(link: string): UrlTree | null {
    const prefix = DeepLinkPrefixes.find((start) => link.startsWith(start));
    if (!prefix) return null;
    const rest = link.replace(prefix, '');
    const [path = ''] = rest.split('?');
    const segments = path.split('/');
    const last = segments.pop() + rest.slice(path.length); // the query stays with its key
    return this.router.createUrlTree(['/intranet/deeplink', ...segments, last]);
  }
}
