import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { catchError, map, of, switchMap } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { whileInView } from '../../core/in-view';
import { RouterService } from '../../core/navigation/router.service';
import { SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct } from '../../core/products/product-types';
import { ProductWidgetsService } from '../../core/products/product-widgets.service';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { BENEFIT_BLOCK } from '../../partners/codes/code-flow';
import { StreamingBenefitService } from '../../partners/streaming/offers/streaming-benefit.service';
import { StreamingOffer } from '../../partners/streaming/streaming-offer';
import { StreamingService } from '../../partners/streaming/streaming.service';
import { contentPicture } from '../../shared/content-picture';
import { HeaderComponent } from '../../shared/header/header.component';
import { partnerOf } from './partner-benefit';

interface BenefitCard {
  url: string;
  /** Words on the picture. */
  note?: string;
  title1: string;
  title2: string;
  txtButton: string;
  open: () => Promise<void>;
}

const TITLE = 'Beneficios Zelkoran';
const picture = (name: string) => contentPicture(`appqv/beneficios/${name}.png`);

/** Lists what the customer's plan includes at no extra cost. */
@Component({
  selector: 'app-benefits',
  imports: [HeaderComponent, IonButton, IonContent],
  template: `
    <app-header [title]="title" backTo="/intranet/summary" />
    <ion-content>
      <main class="mz-page">
        <header>
          <h2 class="mz-display">Por ser parte de Zelkoran</h2>
          <p class="mz-lead">Disfruta de estos beneficios <b>sin costo adicional</b></p>
        </header>
        @for (card of cards(); track card.title2) {
          <article class="mz-card">
            <figure>
              <img [src]="card.url" alt="" />
              @if (card.note) {
                <figcaption class="mz-badge" data-tone="gift">{{ card.note }}</figcaption>
              }
            </figure>
            <div>
              <p>
                {{ card.title1 }}<br /><b>{{ card.title2 }}</b>
              </p>
              <ion-button size="small" (click)="card.open()">{{ card.txtButton }}</ion-button>
            </div>
          </article>
        }
      </main>
    </ion-content>
  `,
  styles: `
    header {
      display: grid;
      gap: var(--mz-2);
      padding-bottom: var(--mz-3);
      text-align: center;
    }

    article {
      padding: 0;
      overflow: hidden;
    }

    figure {
      position: relative;
    }

    figcaption {
      position: absolute;
      left: var(--mz-4);
      bottom: var(--mz-3);
    }

    img {
      display: block;
      width: 100%;
      aspect-ratio: 358 / 150;
      object-fit: cover;
      background: var(--mz-action-soft);
    }

    article > div {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: var(--mz-3);
      padding: var(--mz-4);
      font: var(--mz-small);
    }

    article b {
      font: var(--mz-strong);
    }

    article p {
      flex: 1 1 6rem;
    }

    ion-button {
      flex: none;
      margin-inline-start: auto;
    }
  `,
  host: { class: 'ion-page' },
})
export class BenefitsComponent {
  private readonly router = inject(RouterService);
  private readonly streaming = inject(StreamingBenefitService);
  private readonly streamingService = inject(StreamingService);
  private readonly productWidgets = inject(ProductWidgetsService);
  private readonly selectedProduct = inject(ProductService).selectedProduct;
  private readonly analytics = inject(AnalyticsService);
  private readonly cover = coverBelowHeader();

  protected readonly title = TITLE;
  /** Selected product with its widgets; null until they have come. */
  private readonly product = signal<SelectedProduct | null>(null);
  /** Offer of the brand's own streaming service, which the plan includes. */
  private readonly offer = signal<StreamingOffer | null>(null);
  protected readonly cards = computed((): BenefitCard[] => {
    const product = this.product();
    if (!product) return [];
    const partner = partnerOf(product);
    const offer = this.offer();
    const cards: (BenefitCard | null | undefined)[] = [
      partner && {
        url: picture(partner.picture),
        title1: 'Incluido en',
        title2: 'tu plan zelkoran',
        txtButton: 'Activar',
        open: () => this.openPartner(partner.name),
      },
      offer && {
        url: offer.imageURL ?? '',
        note: '1 reproducción en simultaneo',
        title1: 'Disfruta de ZTV App',
        title2: 'Por ser cliente Zelkoran',
        txtButton: 'Ver detalle',
        open: () => this.openStreaming(offer),
      },
      {
        url: picture('benefits-banner'),
        title1: 'Descubre tus beneficios',
        title2: 'Ingresa aquí',
        txtButton: 'Ver más',
        open: () => this.openBonuses(product),
      },
    ];
    return cards.filter((card) => !!card);
  });

  constructor() {
    void this.analytics.report({
      gtm: ['pageview', 'view', 'Listado beneficios'],
      firebaseBasic: 'view_listado_beneficios',
      swrve: 'pantallas_intermedia_combo',
    });
    whileInView(() => this.load());
  }

  private load() {
    const selected = this.selectedProduct.current;
    if (!selected) return undefined;
    const found$ = this.productWidgets.ofSelected().pipe(
      catchError(() => of(selected)), // the bonuses show without the widgets
      switchMap((product) =>
        (this.streaming.isSoldTo(product) ? this.streaming.find() : of(null)).pipe(
          map((offer) => ({ product, offer })),
        ),
      ),
    );
    const takesTime = !selected.widgets || this.streaming.isSoldTo(selected);
    return (takesTime ? this.cover(found$) : found$).subscribe({
      next: ({ product, offer }) => {
        this.offer.set(offer);
        this.product.set(product);
      },
      error: () => undefined, // the customer reads about the missing network
    });
  }

  private async openStreaming(offer: StreamingOffer): Promise<void> {
    void this.analytics.report({
      gtm: ['beneficios', 'click', 'activar zelkoran tv'],
      firebaseBasic: 'beneficios_click_activar_zunfo',
    });
    await this.streamingService.open(offer);
  }

  private async openPartner(destiny: string): Promise<void> {
    void this.analytics.report({
      gtm: ['beneficios', 'click', `activar ${destiny}`],
      firebaseBasic: 'beneficios_click_activar_combo',
    });
    await this.router.navigateBlockedTokenEmail(
      ['/intranet/disney'],
      'disney benefits',
      { transactionType: 'other', isModal: false, destiny, storages: BENEFIT_BLOCK },
      true,
    );
  }

  private async openBonuses(product: SelectedProduct): Promise<void> {
    void this.analytics.report({
      gtm: ['beneficios', 'click', 'activar bono'],
      firebaseBasic: 'beneficios_click_activar_bono',
    });
    const page = isBundleProduct(product) ? 'view-jx-plan-blindaje' : 'benefits';
    await this.router.navigateValidatingSuspension([`/intranet/summary/${page}`], TITLE, {
      replaceUrl: true,
    });
  }
}
