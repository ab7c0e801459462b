import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Browser } from '../../platform/browser';

const OUTSIDE = ['http:', 'https:', 'tel:', 'mailto:'];
const OWN_SCHEME = 'zelkoran:';

/** Links come from replies, content files and messages. Only these schemes lead anywhere. */
export function schemeOf(link: string): string | null {
  return URL.canParse(link) ? new URL(link).protocol : null;
}

/** The one way to follow a link that comes from outside: any other scheme opens nothing. */
@Injectable({ providedIn: 'root' })
export class LinkOpenerService {
  private readonly browser = inject(Browser);
  private readonly router = inject(Router);

  open(link: string | null | undefined): void {
    const scheme = schemeOf(link ?? '');
    if (!link || !scheme) return;
    if (OUTSIDE.includes(scheme)) this.browser.openOutside(link);
    else if (scheme === OWN_SCHEME) this.openInApp(link);
  }

  /** "zelkoran://…?route=key" shows what the key stands for. */
  private openInApp(link: string): void {
    const route = new URL(link).searchParams.get('route') ?? '';
    void this.router.navigate(['/intranet/deeplink', ...route.split('/')]);
  }
}
