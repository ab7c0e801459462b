import { HttpErrorResponse } from '@angular/common/http';
import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { EMPTY, switchMap } from 'rxjs';
import { SwrveService } from '../../../core/analytics/swrve.service';
import { MainRoutes } from '../../../core/constants/main-routes';
import { goHome } from '../../../core/go-home';
import { whileInView } from '../../../core/in-view';
import { ProductService } from '../../../core/products/product.service';
import { HeaderComponent } from '../../../shared/header/header.component';
import { ResultComponent } from '../../../shared/result/result.component';
import { streamingLookUp } from '../look-up';
import { soles } from '../offer-texts';
import { StreamingAnalytics } from '../streaming-analytics.service';
import { canBuyStreaming } from '../streaming-line';
import { StreamingOffer } from '../streaming-offer';
import { StreamingService } from '../streaming.service';
import {
  StreamingFailure,
  StreamingOffersService,
  StreamingStep,
} from './streaming-offers.service';

/** Details of a failed search for analytics: its page, its description, and the one for the tag manager. */
const FAILURES: Readonly<Record<StreamingStep, readonly [string, string?, string?]>> = {
  check: ['p0'],
  sales: ['p1', 'Retrieve sales error', 'retrievesales'],
  start: ['p1', 'Error servicios para consulta a motor'],
  availability: ['p1', 'Error service availability'],
  plan: ['p0', 'Error consulta order services', 'Error consulta a order services'],
  catalogue: ['p1', 'Error consulta motor', 'Error consulta a motor'],
};

/** Checks whether the customer can buy a streaming offer for the line, and lists the offers. */
@Component({
  selector: 'app-store-streaming',
  imports: [HeaderComponent, IonButton, IonContent, ResultComponent],
  template: `
    <app-header title="Streaming Zelkoran" backTo="/intranet/summary" />
    @if (offers()?.length === 0) {
      <app-result
        picture="assets/img/empty_sad_phone.svg"
        heading="Por el momento no tenemos ofertas disponibles"
      >
        <ion-button (click)="goHome()">Volver al inicio</ion-button>
      </app-result>
    } @else {
      <ion-content>
        <main class="mz-page">
          @for (offer of offers(); track offer) {
            <article class="mz-card">
              <img [src]="offer.imageURL" alt="" />
              <div>
                <h2>{{ offer.productName }}</h2>
                @if (offer.free) {
                  <p>
                    <span class="mz-badge" data-tone="gift">{{ offer.free }}</span>
                    @if (offer.mount) {
                      <span
                        ><b>{{ offer.mount }}</b> x {{ offer.duration }}</span
                      >
                    }
                  </p>
                }
                <footer>
                  <p class="mz-lead">
                    @if (offer.isBenefits) {
                      Por ser cliente Zelkoran TV
                    } @else {
                      Precio regular:
                      @if (offer.free) {
                        <s>{{ price(offer.productPriceWithTax) }}</s>
                      } @else {
                        <b>{{ price(offer.productPriceWithTax) }}</b>
                      }
                    }
                  </p>
                  <ion-button
                    size="small"
                    fill="outline"
                    [attr.aria-label]="'Ver detalle: ' + offer.productName"
                    (click)="onNavigate(offer)"
                  >
                    Ver detalle
                  </ion-button>
                </footer>
              </div>
            </article>
          }
        </main>
      </ion-content>
    }
  `,
  styles: `
    article {
      padding: 0;
      overflow: hidden;
    }

    article > img {
      display: block;
      width: 100%;
      aspect-ratio: 358 / 150;
      object-fit: cover;
      background: var(--mz-action-soft);
    }

    article > div {
      display: grid;
      gap: var(--mz-2);
      padding: var(--mz-4);
    }

    h2 {
      font: var(--mz-title);
    }

    p {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--mz-1) var(--mz-2);
    }

    footer {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--mz-3);
    }

    footer p {
      flex: 1 1 9rem;
      font: var(--mz-small);
    }
  `,
  host: { class: 'ion-page' },
})
export class StoreStreamingPage {
  private readonly lookUp = streamingLookUp('p0');
  private readonly search = inject(StreamingOffersService);
  private readonly streamingService = inject(StreamingService);
  private readonly productService = inject(ProductService);
  private readonly swrve = inject(SwrveService);
  private readonly analytics = inject(StreamingAnalytics);
  protected readonly goHome = goHome();

  protected readonly offers = signal<StreamingOffer[] | null>(null);
  protected readonly price = soles;

  constructor() {
    whileInView(() => {
      // loaded each time: another line has other offers, and an ordered one is no longer for sale
      this.offers.set(null);
      return this.load();
    });
  }

  protected onNavigate(offer: StreamingOffer): void {
    const { productName = '', productPriceWithTax } = offer;
    this.analytics.log(`zelkoran_tv_app_click_${productName}`, null, {
      producto: productName,
      precio: productPriceWithTax,
    });
    this.analytics.tell(['zelkoran app', 'click oferta', 'Ver detalle']);
    void this.streamingService.open(offer);
  }

  private load() {
    const product = this.productService.selectedProduct.current;
    if (!product || !canBuyStreaming(product)) return void this.offers.set([]);
    this.swrve.event('zunfo');
    this.analytics.report('view_spinner_p0_zelapp', ['pageview', 'view', 'spinner_p0_zelkoranapp']);
    const offers = (tellTime: () => void) =>
      this.search.check().pipe(
        switchMap((stopper) => {
          // the reports have no load times for lines with add-ons
          const available = product.svaExternals.length ? undefined : tellTime;
          if (!stopper) return this.search.search('streaming', available);
          this.lookUp.goOn(`/${MainRoutes.store}/store-streaming/stopper-zunfo/${stopper}`);
          return EMPTY;
        }),
      );
    const report = (error: unknown) => {
      if (error instanceof StreamingFailure) this.report(error);
    };
    return this.lookUp
      .run(offers, report, { flowName: 'Spinner streaming zelkoran' })
      .subscribe((offers) => this.show(offers));
  }

  private show(offers: StreamingOffer[]): void {
    this.analytics.report('view_p1_zelkoranapp', ['pageview', 'view', 'p1_zelkoranapp']);
    for (const offer of offers) {
      const event = `zelkoran_tv_app_view_${offer.productName}`;
      this.analytics.report(event, ['pageview', 'view', event]);
    }
    this.offers.set(offers);
  }

  private report({ step, message, cause }: StreamingFailure): void {
    // the reports count an unreadable list of sales as no failure
    if (step === 'sales' && !(cause instanceof HttpErrorResponse)) return;
    const [error_origen, known, gtmDescription] = FAILURES[step];
    const error_descripcion = known ?? message;
    this.analytics.log('error_streaming_zelkoran_p0', null, { error_descripcion, error_origen });
    this.analytics.tell(['zelkoran app', 'error', 'error inespereado p0'], null, {
      dimension4: gtmDescription ?? error_descripcion,
    });
  }
}
