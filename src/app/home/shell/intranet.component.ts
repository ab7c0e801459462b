import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { GtmService } from '../../core/analytics/gtm.service';
import { ProductService } from '../../core/products/product.service';
import { isPrepaidProduct } from '../../core/products/product-types';
import { FOOTER_HIDE_LIST } from './footer-hide-list';

interface FooterTab {
  name: string;
  /** The whole address that marks the tab. */
  target: string;
  icon: string;
  event: string;
}

const TABS: readonly FooterTab[] = [
  { name: 'Inicio', target: '/intranet/summary', icon: 'home', event: 'inicio_footer_click' },
  { name: 'Recibo', target: '/intranet/up-to-date', icon: 'recibo', event: 'recibo_footer_click' },
  {
    name: 'Soporte',
    target: '/intranet/assistance-traza',
    icon: 'soporte',
    event: 'soporte_footer_click',
  },
  { name: 'Tienda', target: '/intranet/store', icon: 'store', event: 'tienda_footer_click' },
  {
    name: 'Beneficios',
    target: '/intranet/zelkoran-club',
    icon: 'beneficios',
    event: 'beneficios_footer_clik',
  },
];

/** In the place of "Recibo" for lines without a bill. */
const TOP_UP: FooterTab = {
  name: 'Recarga',
  target: '/intranet/recharge',
  icon: 'recarga',
  event: 'recarga_footer_click',
};

/** The footer of the signed-in pages. It is no page: the app root places it beside the outlet. */
@Component({
  selector: 'app-intranet',
  imports: [IonLabel, IonTabBar, IonTabButton],
  template: `
    <ion-tab-bar>
      @for (tab of tabs(); track $index) {
        <ion-tab-button
          [tab]="tab.target"
          [href]="tab.target"
          [selected]="activeTab() === $index"
          (click)="onSelectedTab(tab, $index)"
        >
          <img
            [src]="
              'assets/quorvandix/footer/ico_' +
              tab.icon +
              (activeTab() === $index ? '_active' : '') +
              '.svg'
            "
            alt=""
          />
          <ion-label>{{ tab.name }}</ion-label>
        </ion-tab-button>
      }
    </ion-tab-bar>
  `,
  host: { '[class.away]': '!showFooter()' },
})
export class IntranetComponent {
  private readonly router = inject(Router);
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly product = toSignal(inject(ProductService).selectedProduct.current$);

  protected readonly tabs = computed(() =>
    isPrepaidProduct(this.product()) ? TABS.with(1, TOP_UP) : TABS,
  );

  /** As it was asked for, before redirects. A signal: the navigation that placed the footer has ended. */
  private readonly url = computed(
    () => this.router.lastSuccessfulNavigation()?.extractedUrl.toString() ?? '',
  );
  /** Addresses without a tab of their own belong to the home. */
  protected readonly activeTab = computed(() =>
    Math.max(
      0,
      TABS.findIndex(({ target }) => target === this.url()),
    ),
  );
  protected readonly showFooter = computed(
    () => !FOOTER_HIDE_LIST.some((part) => this.url().includes(part)),
  );

  protected onSelectedTab({ name, target, event }: FooterTab, index: number): void {
    if (index === this.activeTab()) return;
    this.firebaseAnalytics.setFirebaseNewDimensions(event);
    void this.gtmService.pushGTM('footer', 'click', name, this.gtmService.customerDimensions());
    void this.router.navigateByUrl(target);
  }
}
