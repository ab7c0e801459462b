import { Component, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, defer, finalize, map, of, switchMap, takeUntil } from 'rxjs';
import { linkKeys } from '../../../../environments/link-keys';
import { isHandled } from '../../../core/api/handled-error';
import { MainRoutes } from '../../../core/constants/main-routes';
import { StoreRoutes } from '../../../core/constants/routes';
import { goHome } from '../../../core/go-home';
import { whileInView } from '../../../core/in-view';
import { customerLeaves } from '../../../core/navigation/customer-leaves';
import { ProductService } from '../../../core/products/product.service';
import { belowHeader } from '../../../core/spinner/below-header';
import { ExternalSpinnerService } from '../../../core/spinner/external-spinner.service';
import { StartUpService } from '../../../core/start-up/start-up.service';
import { HeaderComponent } from '../../../shared/header/header.component';
import { AccountCheckFailure } from '../account/account-check.service';
import { ExternalEntryService } from './external-entry.service';
import { desencryptParamsDeeplinks, StreamingDeepLinkParams } from './link-params';
import { StreamingAnalytics } from '../streaming-analytics.service';
import { StreamingOffer } from '../streaming-offer';
import { StreamingFailure, StreamingStep } from '../offers/streaming-offers.service';
import { StreamingService } from '../streaming.service';

const FAILURES: Partial<Record<StreamingStep, string>> = {
  sales: 'retrieve_sales',
  start: 'services_pre_offering',
  availability: 'service_availability',
  catalogue: 'motor_ofertas',
};

/** A link from outside leads into the streaming flow. Shows only its header. */
@Component({
  selector: 'app-zunfo-redirect-external',
  imports: [HeaderComponent],
  template: ` <app-header title="Streaming Zelkoran" backTo="/intranet/summary" /> `,
  host: { class: 'ion-page' },
})
export class StreamingExternalEntryPage {
  readonly encryptedParam = input('');

  private readonly nav = inject(NavController);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly productService = inject(ProductService);
  private readonly streamingService = inject(StreamingService);
  private readonly entry = inject(ExternalEntryService);
  private readonly analytics = inject(StreamingAnalytics);
  private readonly leaves$ = customerLeaves();
  private readonly belowHeader = belowHeader();
  private readonly goHome = goHome();

  constructor() {
    const startUp = inject(StartUpService);
    whileInView(() => {
      if (this.productService.selectedProduct.current) return this.follow();
      return void startUp.open();
    });
  }

  private follow() {
    this.spinner.showExternalSpinner$(this.belowHeader());
    const tellTime = this.analytics.clock('view_spinner_p1_zelapp', 'zelkoranapp p1');
    return defer(() => desencryptParamsDeeplinks(this.encryptedParam(), linkKeys))
      .pipe(
        catchError(() => of(null)), // nobody has to know what was wrong with it
        switchMap((link) => {
          if (!link) return of(null);
          if (!this.entry.takeLine(link)) {
            tellTime();
            this.report('Error de identifiacion');
            return of(null);
          }
          this.tellStart(link);
          return this.entry.find(link).pipe(map((offer) => ({ offer })));
        }),
        takeUntil(this.leaves$),
        finalize(() => this.spinner.hideExternalSpinner$()),
      )
      .subscribe({
        next: (found) => {
          if (!found) return void this.goHome();
          tellTime();
          this.open(found.offer);
        },
        error: (error: unknown) => {
          if (isHandled(error)) return;
          tellTime();
          this.report(describe(error));
          void this.replaceWith(`/${MainRoutes.store}/${StoreRoutes.storeError}/streaming`);
        },
      });
  }

  private open(offer: StreamingOffer | null): void {
    if (!offer) {
      this.report('no_offer_match');
      return void this.replaceWith(`/${MainRoutes.store}/${StoreRoutes.storeError}/streaming`);
    }
    this.streamingService.setStreamingProduct(offer);
    void this.replaceWith('/intranet/zunfo');
  }

  private tellStart({ productName }: StreamingDeepLinkParams): void {
    this.analytics.log('view_spinner_p1_zelapp');
    this.analytics.tell(['pageview', 'view', 'spinner_p1_zelkoranapp'], null, {
      dimension5: productName,
    });
  }

  private report(error_descripcion: string): void {
    this.analytics.log('view_error_spinner_zunfo', null, {
      error_origen: 'spinner_p1',
      error_descripcion,
    });
  }

  private replaceWith(address: string): Promise<boolean> {
    return this.nav.navigateForward(address, { replaceUrl: true });
  }
}

function describe(error: unknown): string {
  if (error instanceof AccountCheckFailure) return `info_104_${error.query}`;
  return (error instanceof StreamingFailure && FAILURES[error.step]) || '';
}
