import { Component, computed, inject, input, numberAttribute, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { stepTo } from '../../assistance/addresses';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { MainRoutes } from '../../core/constants/main-routes';
import { whileInView } from '../../core/in-view';
import { RouterService } from '../../core/navigation/router.service';
import { isMobileProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { TIPS, TIPS_MENU } from './tips';

const TITLES: Readonly<Record<number, string>> = {
  1: 'Cuidados de la fibra',
  2: 'Conexión WiFi',
};
const MARKERS = 'assets/img/assistance/support/support-menu-tips/menu-tips-opciones/';
const REPEATERS = `/${MainRoutes.store}/store-submenu/ServiceEquipmentComponent/Asistencia`;
/** Link to the same offers, which asks for the home while a line is selected. */
const REPEATERS_LINK = '/intranet/deeplink/decos';

/** Shows the tips on one topic. */
@Component({
  selector: 'app-support-tips',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter],
  templateUrl: './tips.page.html',
  styleUrl: './tips.page.scss',
  host: { class: 'ion-page' },
})
export class TipsPage {
  readonly id = input.required({ transform: numberAttribute });

  private readonly navigation = inject(RouterService);
  private readonly product = inject(ProductService).selectedProduct;
  private readonly analytics = inject(AnalyticsService);
  private readonly stepTo = stepTo();

  protected readonly menu = TIPS_MENU;
  protected readonly title = computed(() => TITLES[this.id()] ?? 'Equipo hogar');
  protected readonly views = computed(() => TIPS[this.id()] ?? []);
  private readonly slide = signal(0);
  protected readonly view = computed(() => this.views()[this.slide()]);
  protected readonly marker = (index: number) =>
    MARKERS + (this.view()?.isNumbered ? `tips-Item${index + 1}.svg` : 'icoCircle.svg');

  constructor() {
    whileInView(() => {
      this.slide.set(0);
      void this.analytics.report({ gtm: ['Tips Educativos', 'view', 'tips educativos'] });
      const { view = '', event } = this.view() ?? TIPS[3][0];
      this.tell('view', view, event);
    });
  }

  protected slideNext(slide: number): void {
    this.slide.set(slide);
    const { click = '', event } = this.views()[slide];
    this.tell('click', click, event);
  }

  protected backToMenu(): void {
    const view = this.view();
    if (view) this.tell('click', ...view.left);
    void this.stepTo(TIPS_MENU, true);
  }

  protected onNavigateTienda(): void {
    void this.analytics.report({ swrve: 'decosyrep_clicked' });
    this.tell('click', 'comprar aquí', 'conexion_wifi_comprar_click');
    const offers = isMobileProduct(this.product.current) ? REPEATERS_LINK : REPEATERS;
    void this.navigation.navigateValidatingSuspension([offers], 'decos y repetidores', {
      replaceUrl: true,
    });
  }

  private tell(action: string, label: string, event: string): void {
    void this.analytics.report({ gtm: ['tips educativos', action, label], firebase: event });
  }
}
