import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { Unsubscribable } from 'rxjs';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { SendingService } from '../../core/sending.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { campaignFilter } from '../home/campaigns';
import { HogarService } from '../home/hogar.service';
import { StopperService } from '../stoppers/stopper.service';
import { AddressEvents } from './address-events.service';
import { AddressUpdateEnd, AddressUpdateService } from './address-update.service';
import { AfterAddressService } from './after-address.service';
import { ServiceAddressService } from './service-address.service';

const PAGE = 'intranet/store/store-upselling-update-address-success';

/** Updates the home's address, and says whether that went well. */
@Component({
  selector: 'app-store-upselling-update-address-success',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    @let isUpdated = end() === 'updated';
    <app-result
      [picture]="
        end() &&
        (isUpdated ? 'assets/icon/svg/ok order_2.svg' : 'assets/icon/ico stopper suspension.svg')
      "
      [heading]="end() && (isUpdated ? 'Dirección modificada' : 'Dirección no válida')"
      [lines]="
        end()
          ? [
              isUpdated
                ? 'Tu dirección de servicio se actualizó<br>correctamente'
                : 'Inténtalo nuevamente',
            ]
          : []
      "
    >
      <app-header
        [title]="end() === 'refused' ? 'Modifica tu dirección' : 'Confirmación'"
        [backTo]="home"
        quiet
      />
      <ng-container ngProjectAs="ion-button">
        @if (isUpdated) {
          <ion-button (click)="goToComercialFlux()">Continuar</ion-button>
        } @else if (end()) {
          <ion-button (click)="retry()">Reintentar</ion-button>
          <ion-button fill="outline" (click)="leave()">Volver al inicio</ion-button>
        }
      </ng-container>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class AddressUpdatedPage {
  /** Query parameter: the campaign that the address was corrected for. */
  readonly filter = input<string>();

  private readonly nav = inject(NavController);
  private readonly goHome = goHome();
  private readonly update = inject(AddressUpdateService);
  private readonly address = inject(ServiceAddressService);
  private readonly afterAddress = inject(AfterAddressService);
  private readonly stopperService = inject(StopperService);
  private readonly hogarService = inject(HogarService);
  private readonly events = inject(AddressEvents);
  private readonly sending = inject(SendingService);

  protected readonly home = `/${MainRoutes.home}`;
  protected readonly end = signal<'updated' | 'refused' | null>(null);
  private readonly campaign = computed(() => campaignFilter(this.filter()));

  constructor() {
    whileInView(() => (this.end() ? undefined : this.start()));
  }

  protected async goToComercialFlux(): Promise<void> {
    const filter = this.campaign();
    await this.events.tell('migras hogar', 'click', 'continuar_fin');
    this.log('verifica_p5_continuar');
    this.hogarService.setAdjustTag(filter, 'direccion4', 'button');
    this.log('spinner_verifica_migra');
    await this.afterAddress.open(filter, PAGE, 'modificar direccion continuar');
  }

  protected retry(): void {
    this.log('invalida_reintentar');
    void this.toCheck();
  }

  protected leave(): void {
    this.log('invalida_volver');
    void this.goHome();
  }

  private start(): Unsubscribable | undefined {
    const record = this.address.current;
    // no new address: the page was opened by its URL, and nothing was corrected
    if (!record?.newAddress) {
      void this.toCheck();
      return undefined;
    }
    this.hogarService.setAdjustTag(this.campaign(), 'direccion4', 'view');
    return this.sending
      .run(
        () => this.update.update(record),
        { text: 'Estamos validando la cobertura de tu dirección' },
        { isOrder: false },
      )
      .subscribe((end) => this.follow(end));
  }

  private follow(end: AddressUpdateEnd): void {
    if (end === 'updated' || end === 'refused') {
      this.end.set(end);
      if (end === 'updated') void this.events.tell('pageview', 'view', 'direccion_modificada');
      return this.log(end === 'updated' ? 'verifica_p5' : 'error_p5_400');
    }
    if ('error' in end) return;
    const filter = this.campaign();
    if (filter !== 'upselling') {
      this.log(end.failed);
      return void this.stopperService.openHomeStopper('error', filter);
    }
    void this.nav.navigateForward([`/${MainRoutes.store}`, 'store-error', filter], {
      replaceUrl: true,
    });
  }

  /** Opens the check of the address. It then leads to all plans, not to the campaign. */
  private toCheck(): Promise<boolean> {
    return this.nav.navigateForward([`/${MainRoutes.store}`, 'store-upselling-validate-address'], {
      replaceUrl: true,
    });
  }

  private log(step: string): void {
    this.events.log(step, this.campaign(), { flow: this.address.flowName });
  }
}
