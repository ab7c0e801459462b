import { HttpErrorResponse } from '@angular/common/http';
import { Component, inject, input, signal } from '@angular/core';
import { Unsubscribable } from 'rxjs';
import { requestSettings } from '../../environments/requests';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { isHandled } from '../core/api/handled-error';
import { goHome } from '../core/go-home';
import { whileInView } from '../core/in-view';
import { LinkOpenerService } from '../core/links/link-opener.service';
import { ModalService, ModalType } from '../core/modal/modal.service';
import { isBundleProduct } from '../core/products/product-types';
import { ProductService } from '../core/products/product.service';
import { coverBelowHeader } from '../core/spinner/below-header';
import { titledBar } from '../platform/browser';
import { HeaderComponent } from '../shared/header/header.component';
import { WebPageDirective } from '../shared/iframe/web-page.directive';
import { SafePipe } from '../shared/pipes/safe.pipe';
import { RequestQueriesService } from './request-queries.service';

const TITLE = 'Renovar mi equipo';
/** Places from which the customer came, and the partner's names for them. */
const SECTIONS = new Map([
  ['Popup', 'Pop-up carrusel'],
  ['Carrusel', 'Carrusel en home'],
]);

/** Opens the partner's page for a new phone, or the brand's own shop for a line that the partner does not know. */
@Component({
  selector: 'app-dovrin',
  imports: [HeaderComponent, SafePipe, WebPageDirective],
  template: `
    <app-header [title]="title" control="close" backTo="/intranet/summary" quiet />
    @if (url()) {
      <iframe appWebPage [title]="title" [src]="url() | safe"></iframe>
    }
  `,
  styles: `
    iframe {
      flex: 1;
      width: 100%;
      border: 0;
      background: var(--mz-surface);
    }
  `,
  host: { class: 'ion-page' },
})
export class DeviceRenewalPage {
  /** Route parameter: where the customer came from. */
  readonly entrypoint = input.required<string>();

  private readonly requests = inject(RequestQueriesService);
  private readonly productService = inject(ProductService);
  private readonly modalService = inject(ModalService);
  private readonly links = inject(LinkOpenerService);
  private readonly analytics = inject(AnalyticsService);
  private readonly cover = coverBelowHeader();
  private readonly goHome = goHome();

  protected readonly title = TITLE;
  protected readonly url = signal('');

  constructor() {
    whileInView(() => (this.url() ? undefined : this.ask()));
  }

  private ask(): Unsubscribable | undefined {
    const { selectedProduct, selectedJxProduct } = this.productService;
    const product = selectedProduct.current;
    void this.analytics.report({
      firebaseBasic: 'view_cabecera_caeq',
      gtm: ['pageview', 'view', 'caeq cabecera', this.productDimension()],
    });
    // of a bundle the line in view, or else the first one, even when it is suspended: its phone may be lost
    const lines = isBundleProduct(product) ? (product?.phonesList ?? []) : [product];
    const inView = selectedJxProduct.current?.identifier;
    const line = lines.find((one) => one?.identifier === inView) ?? lines[0];
    if (!line) {
      void this.fail();
      return undefined;
    }
    const section = SECTIONS.get(this.entrypoint()) ?? this.entrypoint();
    const reply$ = this.requests.getDovrinWebView<{ data?: { key?: string }[] } | null>({
      msisdn: line.identifier,
      entrypoint: section,
    });
    return this.cover(reply$).subscribe({
      next: (reply) => {
        const address = reply?.data?.[0]?.key;
        if (!address) return void this.fail();
        this.url.set(address);
        void this.analytics.report({ gtm: [section, 'click', TITLE, this.productDimension()] });
      },
      error: (error: unknown) => {
        if (isHandled(error)) return;
        if (isUnknownLine(error)) this.openShop();
        else void this.fail();
      },
    });
  }

  private openShop(): void {
    this.report('view_url_caeq_404');
    this.links.openInside(requestSettings.phoneShop, titledBar(TITLE));
    void this.goHome();
  }

  private async fail(): Promise<void> {
    this.report('view_error_generico_caeq');
    await this.modalService.onOpenModal(ModalType.error, {
      gtm: ['pageview', 'view', 'oh no algo sucedio caeq', this.productDimension()],
    });
    await this.goHome();
  }

  private report(event: string): void {
    void this.analytics.report({ firebaseBasic: event });
  }

  private productDimension() {
    return { dimension5: this.analytics.productType() };
  }
}

/** True when the partner does not know the line: the body of the error has code 404, as a number or as text. */
function isUnknownLine(error: unknown): boolean {
  if (!(error instanceof HttpErrorResponse)) return false;
  const body = error.error as { error?: { errorCode?: unknown } } | null;
  return Number(body?.error?.errorCode) === 404;
}
