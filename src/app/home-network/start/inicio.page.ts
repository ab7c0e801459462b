import { Component, computed, inject, input, signal } from '@angular/core';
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
import { RebootModemComponent } from '../restart/reboot-modem.component';
import { getGestionMenuItems, scopeOf, serviceCard } from './gestion-menu';

/** "Gestión Hogar": modem, Wi-Fi and decoders of the selected home. */
@Component({
  selector: 'app-autogestion-inicio',
  imports: [HeaderComponent, IonButton, IonContent, RebootModemComponent, TileComponent],
  templateUrl: './inicio.page.html',
  styleUrl: './inicio.page.scss',
  host: { class: 'ion-page' },
})
export class AutogestionInicioPage {
  /** From the route: a link restarts the modem, once. */
  readonly isRestart = input(false);

  private readonly navigation = inject(RouterService);
  private readonly record = inject(FaultRecordService);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly product = toSignal(inject(ProductService).selectedProduct.current$);
  private isLinkDone = false;

  protected readonly back = backTo(`/${MainRoutes.home}`);
  protected readonly isRestarting = signal(false);
  protected readonly menu = computed(() => {
    const product = this.product();
    if (!product) return null;
    const scope = scopeOf(product);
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
      if (!this.isRestart()) this.tell('home_gestiona_hogar');
      else if (!this.isLinkDone) this.isRestarting.set(true);
      this.isLinkDone = true;
      return { unsubscribe: () => this.isRestarting.set(false) };
    });
  }

  protected open({ target, label, event }: Record<'target' | 'label' | 'event', string>): void {
    this.tell(event);
    void this.navigation.navigateValidatingSuspension([target], label);
  }

  protected openDevices(): void {
    const target = `${HOME_NETWORK}/dispositivos-wifi`;
    this.open({ target, label: 'Dispositivos Wifi', event: 'gestiona_hogar_disp_click' });
  }

  protected restartModem(): void {
    this.isRestarting.set(true);
    this.tell('gestiona_hogar_reiniciar_modem_click');
  }

  protected restartDecoders(): void {
    this.tell('gestiona_hogar_reiniciar_deco_click');
    void this.navigation.navigate([`${HOME_NETWORK}/refresh-decos`]);
  }

  private tell(event: string): void {
    this.tagFirebase.setFirebaseAnalytics(event);
  }
}
