import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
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

const OUTSIDE = ['http:', 'https:', 'tel:', 'mailto:', 'zelkoran:'];

/** Links come from replies, content files and messages. Only some schemes lead anywhere. */
export function schemeOf(link: string): string | null {
  return URL.canParse(link) ? new URL(link).protocol : null;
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

  /** Shows what the link's key stands for; false when it is none of the app's own links. */
  openInApp(link: string): boolean {
    const prefix = DeepLinkPrefixes.find((start) => link.startsWith(start));
    if (!prefix) return false;
    const rest = link.replace(prefix, '');
    const [path = ''] = rest.split('?');
    const segments = path.split('/');
    const last = segments.pop() + rest.slice(path.length); // the query stays with its key
    void this.router.navigate(['/intranet/deeplink', ...segments, last]);
    return true;
  }
}
