import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { catchError, finalize, of } from 'rxjs';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { SwrveService } from '../../core/analytics/swrve.service';
import { whileInView } from '../../core/in-view';
import { RouterService } from '../../core/navigation/router.service';
import { SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct } from '../../core/products/product-types';
import { ProductWidgetsService } from '../../core/products/product-widgets.service';
import { ProductService } from '../../core/products/product.service';
import { belowHeader } from '../../core/spinner/below-header';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { contentPicture } from '../../shared/content-picture';
import { HeaderComponent } from '../../shared/header/header.component';
import { ClubAnalytics } from '../club-analytics.service';
import { partnerOf } from './partner-benefit';

interface BenefitCard {
  url: string;
  title1: string;
  title2: string;
  txtButton: string;
  open: () => Promise<void>;
}

const TITLE = 'Beneficios Zelkoran';
const picture = (name: string) => contentPicture(`appqv/beneficios/${name}.png`);

/** What the customer's plan includes at no extra cost. */
@Component({
  selector: 'app-benefits',
  imports: [HeaderComponent, IonButton, IonContent],
  template: `
    <app-header
      [type]="1"
      [title]="title"
      backButton="/intranet/summary"
      [showBack]="true"
      [showBtn]="true"
    />
    <ion-content>
      <main class="mz-page">
        <header>
          <h2 class="mz-display">Por ser parte de Zelkoran</h2>
          <p class="mz-lead">Disfruta de estos beneficios <b>sin costo adicional</b></p>
        </header>
        @for (card of cards(); track card.title2) {
          <article class="mz-card">
            <img [src]="card.url" alt="" />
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

    img {
      display: block;
      width: 100%;
      aspect-ratio: 358 / 150;
      object-fit: cover;
      background: var(--mz-action-soft);
    }

    article > div {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--mz-3);
      padding: var(--mz-4);
      font: var(--mz-small);
    }

    article b {
      font: var(--mz-strong);
    }

    ion-button {
      flex: none;
    }
  `,
  host: { class: 'ion-page' },
})
export class BenefitsComponent {
  private readonly router = inject(RouterService);
  private readonly productWidgets = inject(ProductWidgetsService);
  private readonly selectedProduct = inject(ProductService).selectedProduct;
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly swrveService = inject(SwrveService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly analytics = inject(ClubAnalytics);
  private readonly belowHeader = belowHeader();

  protected readonly title = TITLE;
  /** With its widgets. */
  private readonly product = signal<SelectedProduct | null>(null);
  protected readonly cards = computed((): BenefitCard[] => {
    const product = this.product();
    if (!product) return [];
    const partner = partnerOf(product);
    return [
      ...(partner
        ? [
            {
              url: picture(partner.picture),
              title1: 'Incluido en',
              title2: 'tu plan zelkoran',
              txtButton: 'Activar',
              open: () => this.openPartner(partner.name),
            },
          ]
        : []),
      {
        url: picture('benefits-banner'),
        title1: 'Descubre tus beneficios',
        title2: 'Ingresa aquí',
        txtButton: 'Ver más',
        open: () => this.openBonuses(product),
      },
    ];
  });

  constructor() {
    void this.analytics.tell('pageview', 'view', 'Listado beneficios');
    this.log('view_listado_beneficios');
    this.swrveService.event('pantallas_intermedia_combo');
    whileInView(() => this.load());
  }

  private load() {
    const selected = this.selectedProduct.current;
    if (!selected) return undefined;
    if (!selected.widgets) this.spinner.showExternalSpinner$(this.belowHeader());
    return this.productWidgets
      .ofSelected()
      .pipe(
        catchError(() => of(selected)), // the bonuses show without them
        finalize(() => this.spinner.hideExternalSpinner$()),
      )
      .subscribe((product) => this.product.set(product));
  }

  private async openPartner(destiny: string): Promise<void> {
    void this.analytics.tell('beneficios', 'click', `activar ${destiny}`);
    this.log('beneficios_click_activar_combo');
    const storages = { blockEmail: 'blockEmailTime', blockToken: 'blockTokenTime' };
    await this.router.navigateBlockedTokenEmail(
      ['/intranet/disney'],
      'disney benefits',
      { transactionType: 'other', isModal: false, destiny, storages },
      true,
    );
  }

  private async openBonuses(product: SelectedProduct): Promise<void> {
    void this.analytics.tell('beneficios', 'click', 'activar bono');
    this.log('beneficios_click_activar_bono');
    const page = isBundleProduct(product) ? 'view-jx-plan-blindaje' : 'benefits';
    await this.router.navigateValidatingSuspension([`/intranet/summary/${page}`], TITLE, {
      replaceUrl: true,
    });
  }

  private log(event: string): void {
    const product = this.selectedProduct.current;
    const tipo_producto = this.firebaseAnalytics.getProductType(product).trim();
    this.analytics.log(event, { tipo_producto });
  }
}
