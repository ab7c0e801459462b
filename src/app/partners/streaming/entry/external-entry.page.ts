import { Component, inject, input } from '@angular/core';
import { EMPTY, catchError, defer, of, switchMap, tap } from 'rxjs';
import { linkKeys } from '../../../../environments/link-keys';
import { MainRoutes } from '../../../core/constants/main-routes';
import { goHome } from '../../../core/go-home';
import { whileInView } from '../../../core/in-view';
import { productKey, ProductService } from '../../../core/products/product.service';
import { isSignedInByNumber } from '../../../core/session/by-number';
import { StartUpService } from '../../../core/start-up/start-up.service';
import { StorageService } from '../../../core/storage/storage.service';
import { HeaderComponent } from '../../../shared/header/header.component';
import { AccountCheckFailure } from '../account/account-check.service';
import { streamingLookUp } from '../look-up';
import { StreamingFailure, StreamingStep } from '../offers/streaming-offers.service';
import { StreamingAnalytics } from '../streaming-analytics.service';
import { StreamingOffer } from '../streaming-offer';
import { StreamingService } from '../streaming.service';
import { ExternalEntryService } from './external-entry.service';
import { desencryptParamsDeeplinks } from './link-params';

const FAILURES: Partial<Record<StreamingStep, string>> = {
  sales: 'retrieve_sales',
  start: 'services_pre_offering',
  availability: 'service_availability',
  catalogue: 'motor_ofertas',
};

/** Leads from a link outside the app into the streaming flow. Shows only its header. */
@Component({
  selector: 'app-zunfo-redirect-external',
  imports: [HeaderComponent],
  template: '<app-header title="Streaming Zelkoran" backTo="/intranet/summary" />',
  host: { class: 'ion-page' },
})
export class StreamingExternalEntryPage {
  readonly encryptedParam = input('');

  private readonly lookUp = streamingLookUp('p1', () => this.named);
  private readonly productService = inject(ProductService);
  private readonly streamingService = inject(StreamingService);
  private readonly entry = inject(ExternalEntryService);
  private readonly storage = inject(StorageService);
  private readonly analytics = inject(StreamingAnalytics);
  private readonly goHome = goHome();
  /** Name of the offer in the link, for the reports. */
  private named: { dimension5?: string } = {};

  constructor() {
    const startUp = inject(StartUpService);
    whileInView(() => {
      if (this.productService.selectedProduct.current) return this.follow();
      return void startUp.open();
    });
  }

  private follow() {
    const offer$ = defer(() => desencryptParamsDeeplinks(this.encryptedParam(), linkKeys)).pipe(
      catchError(() => of(null)), // a link that cannot be read leads home, without a message
      switchMap((link) => {
        if (!link) {
          void this.goHome();
          return EMPTY;
        }
        this.named = { dimension5: link.productName };
        const line = this.line;
        if (!this.entry.takeLine(link)) return of('foreign' as const);
        // the reports count the start twice when the link has selected another line
        if (this.line !== line) this.tellStart();
        this.tellStart();
        return this.entry.find(link);
      }),
    );
    return this.lookUp
      .run(
        (tellTime) => offer$.pipe(tap(tellTime)),
        (error) => this.report(describe(error)),
      )
      .subscribe((offer) => this.open(offer));
  }

  private get line(): string {
    return productKey(this.productService.selectedProduct.current!);
  }

  private open(offer: StreamingOffer | 'foreign' | null): void {
    if (offer === 'foreign') {
      this.report('Error de identifiacion');
      // after a sign-in with the number of a line the app does not know the home of the link, and says so
      return isSignedInByNumber(this.storage)
        ? this.lookUp.goOn(`/${MainRoutes.store}/store-streaming`)
        : void this.goHome();
    }
    if (!offer) {
      this.report('no_offer_match');
      return this.lookUp.goToError();
    }
    this.streamingService.setStreamingProduct(offer);
    this.lookUp.goOn('/intranet/zunfo');
  }

  private tellStart(): void {
    this.analytics.log('view_spinner_p1_zelapp');
    this.analytics.tell(['pageview', 'view', 'spinner_p1_zelkoranapp'], null, this.named);
  }

  private report(error_descripcion: string): void {
    this.analytics.log('view_error_spinner_zunfo', null, {
      error_origen: 'spinner_p1',
      error_descripcion,
    });
  }
}

function describe(error: unknown): string {
  if (error instanceof AccountCheckFailure) return `info_104_${error.query}`;
  return (error instanceof StreamingFailure && FAILURES[error.step]) || '';
}
