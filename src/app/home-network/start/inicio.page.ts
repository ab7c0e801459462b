import { Component, computed, inject, input, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { backTo } from '../../assistance/back-to';
import { FaultRecordService } from '../../assistance/fault-record.service';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { MainRoutes } from '../../core/constants/main-routes';
import { whileInView } from '../../core/in-view';
import { RouterService } from '../../core/navigation/router.service';
import { ProductService } from '../../core/products/product.service';
import { TileComponent } from '../../shared/cards/tile.component';
import { HeaderComponent } from '../../shared/header/header.component';
import { HOME_NETWORK } from '../hand-off';
import { RestartsComponent } from '../restart/restarts.component';
import { RestartableDevice } from '../restart/restarts.service';
import { scopeOf } from '../service-scope';
import { whenLinked } from '../when-linked';
import { getGestionMenuItems, serviceCard } from './gestion-menu';

/** "Gestión Hogar": leads to the modem, Wi-Fi and decoders of the selected home. */
@Component({
  selector: 'app-autogestion-inicio',
  imports: [HeaderComponent, IonButton, IonContent, RestartsComponent, TileComponent],
  templateUrl: './inicio.page.html',
  styleUrl: './inicio.page.scss',
  host: { class: 'ion-page' },
})
export class AutogestionInicioPage {
  /** Device that a link restarts, from the route's data. */
  readonly restarts = input<RestartableDevice>();

  private readonly navigation = inject(RouterService);
  private readonly record = inject(FaultRecordService);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly product = toSignal(inject(ProductService).selectedProduct.current$);

  protected readonly back = backTo(`/${MainRoutes.home}`);
  private readonly sheets = viewChild.required(RestartsComponent);
  protected readonly menu = computed(() => {
    const product = this.product();
    if (!product) return null;
    const scope = scopeOf(product) ?? 'TV_RED';
    const television = product.subProducts?.find(({ productType }) => productType === 'cableTv');
    return {
      card: serviceCard(product, scope),
      items: getGestionMenuItems(scope),
      hasModem: scope !== 'ONLY_TV',
      hasDecoders: scope !== 'ONLY_RED',
      decoders: television?.svaDecos?.length ?? 0,
    };
  });

  constructor() {
    whileInView(() => {
      this.record.write('usecase', null);
      if (!this.restarts()) this.tell('home_gestiona_hogar');
    });
    whenLinked(
      () => !!this.restarts(),
      () => this.sheets().restart(this.restarts()!),
    );
  }

  protected open({ target, label, event }: Record<'target' | 'label' | 'event', string>): void {
    this.tell(event);
    void this.navigation.navigateValidatingSuspension([target], label);
  }

  protected openDevices(): void {
    const target = `${HOME_NETWORK}/dispositivos-wifi`;
    this.open({ target, label: 'Dispositivos Wifi', event: 'gestiona_hogar_disp_click' });
  }

  protected restart(device: RestartableDevice): void {
    this.sheets().restart(device);
    this.tell(`gestiona_hogar_reiniciar_${device === 'modem' ? device : 'deco'}_click`);
  }

  protected tell(event: string): void {
    this.tagFirebase.setFirebaseAnalytics(event);
  }
}
