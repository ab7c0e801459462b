import { Directive, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { LinkOpenerService } from '../../../core/links/link-opener.service';
import { HeaderScrollService } from '../../../core/products/header-scroll.service';

/**
 * Base of the cards that open an offer on a web page. The back end names the page; without one a tap does
 * nothing.
 */
@Directive()
export abstract class AcquireCard {
  /** Code under which the back end names the page. */
  protected abstract readonly code: string;
  protected abstract readonly event: string;

  private readonly links = inject(LinkOpenerService);
  private readonly analytics = inject(AnalyticsService);
  private readonly published = toSignal(
    inject(HeaderScrollService)
      .getDynamicLinkElement()
      .pipe(map((links) => links ?? [])),
  );

  protected abrirURL(): void {
    void this.analytics.report({ firebase: this.event });
    const link = this.published()?.find(({ code }) => code === this.code)?.link;
    this.links.openInside(link, { closeCaption: 'Regresar', barColor: '#0098D2' });
  }
}
