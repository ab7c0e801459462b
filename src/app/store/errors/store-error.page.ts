import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { onBackKey } from '../../core/back-key';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { PageStateService } from '../../core/page-state.service';
import { getOriginSystem } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { rowOf } from '../../core/row-of';
import { StorageService } from '../../core/storage/storage.service';
import { vreltaFlagText } from '../../plans/home/offer-texts';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';

const HOME = `/${MainRoutes.home}`;
const TITLES: Readonly<Record<string, string>> = {
  upselling: 'Cambiar mi plan',
  streaming: 'Streaming Zelkoran',
  'Star+': 'Star+',
  'ZEVOD+': 'ZEVOD+',
};
/** Their customers always go home. */
const PARTNERS = ['streaming', 'Star+', 'ZEVOD+'];

/** Category and dimension 4 of the view. */
const VIEWS: Readonly<Record<string, readonly [string, string]>> = {
  sva: ['Bloques Hogar', 'Bloques de Canales'],
  device: ['Equipos Hogar', 'Decos y repetidores'],
  upselling: ['Equipos Hogar', 'Cambiar mi plan'],
};

const pageBefore = (url: string) => (!url || url.includes('/intranet/deeplink') ? HOME : url);

/** A flow of the store has failed. Leads back to where the customer entered it. */
@Component({
  selector: 'app-store-error',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/error_2.png"
      heading="¡Oh no, algo sucedió!"
      [lines]="['Inténtalo nuevamente']"
    >
      <app-header [title]="title()" [backTo]="back" quiet />
      @if (code()) {
        <p class="mz-lead">Tipo: {{ code() }}</p>
      }
      <ion-button (click)="acceptClick()">Entendido</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page' },
})
export class StoreErrorPage implements OnInit {
  /** The flow that has failed. */
  readonly type = input('');
  readonly code = input('');

  private readonly nav = inject(NavController);
  private readonly product = inject(ProductService).selectedProduct.current;
  private readonly analytics = inject(AnalyticsService);
  private readonly storage = inject(StorageService);
  private readonly goHome = goHome();

  /** A link's page has nothing to go back to. */
  protected readonly back = pageBefore(inject(PageStateService).getPreviusPage());

  protected readonly title = computed(() => rowOf(TITLES, this.type()) ?? 'Tienda');

  constructor() {
    onBackKey(() => this.leave());
  }

  ngOnInit(): void {
    void this.tellView();
  }

  protected acceptClick(): void {
    const dimension8 = getOriginSystem(this.product);
    void this.analytics.report({ gtm: ['Ups', 'click', 'Entendido', { dimension8 }] });
    this.leave();
  }

  private leave(): void {
    const isHome = PARTNERS.includes(this.type()) || this.back === HOME;
    if (isHome) void this.goHome();
    else void this.nav.navigateForward(this.back, { replaceUrl: true, animationDirection: 'back' });
  }

  /** One after the other: each event is followed by its own dimensions. */
  private async tellView(): Promise<void> {
    if (this.type() === 'upselling') {
      const dimensions = { dimension4: 'Migracion', dimension5: this.product?.productName };
      const flow = { tecnologia_origen: true, zona_vrelta: vreltaFlagText(this.storage) };
      await this.analytics.report({
        gtm: ['pageview', 'view', 'Oh no algo sucedió', dimensions],
        firebaseFlow: ['view_error_generico_total_tienda', flow],
      });
    }
    const [category, dimension4] = rowOf(VIEWS, this.type()) ?? [];
    const dimension8 = getOriginSystem(this.product);
    if (category)
      await this.analytics.report({
        gtm: [category, 'view', 'Ups algo salió mal', { dimension4, dimension8 }],
      });
  }
}
