import { Component, computed, inject, input, OnInit, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { backTo } from '../../assistance/back-to';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { RouterService } from '../../core/navigation/router.service';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { HOME_NETWORK } from '../hand-off';
import { portWarning } from '../ports/nateo-puerto-modal.component';
import { scopeOf } from '../service-scope';
import { whenLinked } from '../when-linked';
import { RestartsComponent } from './restarts.component';
import { RestartableDevice } from './restarts.service';

/** Menu of the operations on the modem and the decoders. */
@Component({
  selector: 'app-router-decos-menu',
  imports: [HeaderComponent, IonContent, RestartsComponent],
  templateUrl: './router-decos.page.html',
  host: { class: 'ion-page' },
})
export class RouterDecosPage implements OnInit {
  /** True on the route of a link that leads on to the port rules. */
  readonly opensPorts = input(false);

  private readonly navigation = inject(RouterService);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly product = toSignal(inject(ProductService).selectedProduct.current$);
  private readonly warnOfPorts = portWarning();
  private readonly sheets = viewChild.required(RestartsComponent);

  protected readonly back = backTo(HOME_NETWORK);
  protected readonly folder = 'assets/quorvandix/autogestion-hogar/roter-deco/autogestion-';
  protected readonly scope = computed(() => scopeOf(this.product() ?? { productID: 0 }));

  constructor() {
    whenLinked(this.opensPorts, () => void this.warnOfPorts());
  }

  ngOnInit(): void {
    // reported once, not each time the customer comes back from a page of this menu
    if (!this.opensPorts()) this.tell('home_router_y_decos');
  }

  protected restart(device: RestartableDevice): void {
    this.tell(`router_y_decos_reiniciar_${device === 'modem' ? 'router' : 'deco'}_click`);
    this.sheets().restart(device);
  }

  protected reset(): void {
    this.tell('router_y_decos_restaurar_click');
    void this.navigation.navigateValidatingSuspension(
      [`${HOME_NETWORK}/reset-factory`],
      'reset-factory',
      { replaceUrl: true },
    );
  }

  protected openPorts(): void {
    this.tell('router_y_decos_nateo_click');
    void this.warnOfPorts();
  }

  private tell(event: string): void {
    this.tagFirebase.setFirebaseAnalytics(event);
  }
}
