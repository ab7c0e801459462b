import { inject, Injectable } from '@angular/core';
import { Router, UrlTree } from '@angular/router';
import { environment } from '../../../environments/environment';
import { Browser, WindowBar } from '../../platform/browser';

const { brand, dynamic, shortener } = environment.appLinkHosts;

/** Beginnings of links that lead into the app. The rest of the link is its key. */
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

/** Scheme of a link, such as "https:"; null when the link cannot be read. */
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

/** True for links with the app's own scheme, or to one of the hosts whose links lead into the app. */
export const isOwnLink = (link: string): boolean => {
  const scheme = isReadable(link) ? schemeOf(link) : null;
  if (scheme === 'zelkoran:') return true;
  return /^https?:$/.test(scheme ?? '') && [brand, dynamic, shortener].includes(new URL(link).host);
};

/**
 * Path of the signed-in page that a link into the app names; null when it names none. Parameters are left out: pages
 * take values from them, and anybody can write a link.
 */
export function pageOf(link: string): string | null {
  if (!isOwnLink(link)) return null;
  const { protocol, host, pathname } = new URL(link);
  // the path of "zelkoran://intranet/store" begins with the host; older web views have it all in `pathname`
  const whole = protocol === 'zelkoran:' ? `/${host}${pathname}`.replace(/^\/+/, '/') : pathname;
  const path = whole.replace(/;[^/]*/g, '');
  if (path === GAMES) return '/intranet/deeplink/jugar';
  return path.startsWith('/intranet/') ? path : null;
}

/** The link that a long dynamic link carries in "?link="; null when there is none. */
function wrappedLink(link: string): string | null {
  // `URL` would cut the inner link at its hash, which may not be encoded
  return new URLSearchParams(link.slice(link.indexOf('?') + 1)).get('link');
}

/** The only way to open a link from outside. Schemes that are not allowed open nothing. */
@Injectable({ providedIn: 'root' })
export class LinkOpenerService {
  private readonly browser = inject(Browser);
  private readonly router = inject(Router);

  open(link: string | null | undefined): void {
    if (!link || this.openInApp(link)) return;
    if (OUTSIDE.includes(schemeOf(link) ?? '')) this.browser.openOutside(link);
  }

  /** Opens a web page above the app. The customer closes it to return. */
  openInside(link: string | null | undefined, bar: WindowBar): void {
    if (!link || this.openInApp(link)) return;
    if (/^https?:$/.test(schemeOf(link) ?? '')) this.browser.openAbove(link, bar);
  }

  /** Opens the app's page for a link, above the current page. Returns false when the app has no page for the link. */
  openInApp(link: string): boolean {
    const address = this.keyAddress(link) ?? (schemeOf(link) === 'zelkoran:' ? pageOf(link) : null);
    if (address) void this.router.navigateByUrl(address);
    return !!address;
  }

  /** Address of the app's page for a link; null when the app has none, as for the operator's web site. */
  addressOf(link: string): UrlTree | string | null {
    if (!isOwnLink(link)) return null;
    return this.keyAddress(wrappedLink(link) ?? link) ?? pageOf(link);
  }

  /** Address for the link's key; null when the link has no key. */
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
