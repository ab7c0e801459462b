import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { map, Unsubscribable } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { MainRoutes } from '../../core/constants/main-routes';
import { localTime } from '../../core/dates';
import { whileInView } from '../../core/in-view';
import { whilePicked } from '../../core/last-pick';
import { RouterService } from '../../core/navigation/router.service';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { ExternalService } from '../../orders/external.service';
import { Site } from '../../orders/site-address';
import { HeaderComponent } from '../../shared/header/header.component';
import { campaignFilter } from '../home/campaigns';
import { HogarService } from '../home/hogar.service';
import { StopperService } from '../stoppers/stopper.service';
import { getAreaObject } from './address-area';
import { AddressEvents } from './address-events.service';
import { addressLine } from './address-text';
import { AfterAddressService } from './after-address.service';
import { AddressFlow, AddressRecord, ServiceAddressService } from './service-address.service';

const PAGE = 'intranet/store/store-upselling-validate-address';

/** Lets the customer confirm or correct the home's address: fibre is not available in every street. */
@Component({
  selector: 'app-store-upselling-validate-address',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <app-header title="Verifica tu dirección" />
    <ion-content>
      <main class="mz-page" tabindex="0">
        @if (shown(); as shown) {
          <section class="mz-card">
            <h1>Verifica la dirección actual de tu servicio</h1>
            <dl>
              @for (row of rows(); track row[0]) {
                <dt>{{ row[0] }}</dt>
                <dd>{{ row[1] }}</dd>
              }
            </dl>
          </section>
          <p class="mz-notice">
            <img class="mz-icon" src="assets/icon/svg/icon-alert-info.svg" alt="" />
            <span>
              <b>Verifique que su dirección sea la actual,</b> para validar si se encuentra en
              nuestras zonas de cobertura para fibra óptica.
            </span>
          </p>
        }
      </main>
    </ion-content>
    @if (shown()) {
      <ion-footer>
        <div class="mz-actions">
          <ion-button (click)="navigateUpdateAddress()">Modificar dirección</ion-button>
          <ion-button fill="outline" (click)="goToComercialFlux()">Confirmar dirección</ion-button>
        </div>
      </ion-footer>
    }
  `,
  styles: `
    h1 {
      font: var(--mz-title);
    }

    dl {
      margin: var(--mz-4) 0 0;
    }

    dt {
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }

    dd {
      margin: 0 0 var(--mz-3);
      font: var(--mz-strong);
      overflow-wrap: anywhere;
    }
  `,
  host: { class: 'ion-page' },
})
export class AddressCheckPage {
  /** Query parameter: the campaign that the address is checked for. */
  readonly filter = input<string>();

  private readonly nav = inject(NavController);
  private readonly router = inject(RouterService);
  private readonly externalService = inject(ExternalService);
  private readonly productService = inject(ProductService);
  private readonly address = inject(ServiceAddressService);
  private readonly afterAddress = inject(AfterAddressService);
  private readonly stopperService = inject(StopperService);
  private readonly hogarService = inject(HogarService);
  private readonly events = inject(AddressEvents);
  private readonly cover = coverBelowHeader();

  protected readonly campaign = computed(() => campaignFilter(this.filter()));
  protected readonly shown = signal<{ record: AddressRecord; sites: Site[] } | null>(null);
  protected readonly rows = computed(() => {
    const { ubigeoResponse, currentDetailedAddress } = this.shown()!.record.currentProcessedAddress;
    return [
      ['Departamento:', ubigeoResponse.department],
      ['Provincia:', ubigeoResponse.province],
      ['Distrito:', ubigeoResponse.district],
      ['Dirección:', currentDetailedAddress],
    ];
  });

  constructor() {
    // loaded at each visit: the address may have been corrected, or another home selected
    whileInView(() => this.getSiteManagementEffects());
  }

  protected async navigateUpdateAddress(): Promise<void> {
    const filter = this.campaign();
    await this.events.tell('migras hogar', 'click', 'modificar direccion');
    this.events.log('verifica_p1_modificar', filter);
    this.hogarService.setAdjustTag(filter, 'direccion1', 'button');
    this.begin('modificar direccion');
    await this.router.navigate(
      [MainRoutes.store, 'store-upselling-update-address'],
      { queryParams: { filter: filter === 'upselling' ? undefined : filter } },
      { name: 'modificar direccion', origin: PAGE, type: 'BUTTON' },
    );
  }

  protected async goToComercialFlux(): Promise<void> {
    const shown = this.shown();
    if (!shown) return;
    const filter = this.campaign();
    await this.events.tell('migras hogar', 'click', 'saltar y continuar');
    this.begin('saltar y continuar');
    this.address.confirm(shown.record.place, shown.sites);
    this.events.log('verifica_p1_saltar', filter);
    await this.afterAddress.open(filter, PAGE, 'saltar y continuar');
  }

  /** Starts the record with the address of this page: another page may have replaced it. */
  private begin(flowName: AddressFlow): void {
    const shown = this.shown();
    if (shown) this.address.begin({ ...shown.record, flowName });
  }

  private getSiteManagementEffects(): Unsubscribable {
    this.shown.set(null);
    void this.events.tell('migra hogar verifica', 'hora inicio', localTime());
    this.events.logStep('view_spinner_verifica_direc');
    void this.events.tell('pageview', 'view', 'spinner migra hogar verifica');
    this.events.logStep('view_paso1_verifica_direccion');
    const place = this.productService.selectedProduct.current?.placeInstallID ?? '';
    return this.cover(this.externalService.getSiteManagment(place), { text: 'Cargando...' })
      .pipe(
        map((sites) => ({ record: recordOf(place, sites), sites: sites! })),
        whilePicked(this.productService.picked$),
      )
      .subscribe({
        next: (shown) => {
          this.address.begin(shown.record);
          this.shown.set(shown);
          this.events.log('verifica_p1', this.campaign());
        },
        error: (error: unknown) => {
          if (!isHandled(error)) this.leave();
        },
      });
  }

  /** Opens the next page in place of this one, which would fail again on the way back. */
  private leave(): void {
    const filter = this.campaign();
    if (filter === 'upselling')
      return void this.nav.navigateForward([`/${MainRoutes.store}`, 'oferta-contingente'], {
        replaceUrl: true,
      });
    this.events.log('servicio_direccion', filter);
    void this.stopperService.openHomeStopper('error', filter);
  }
}

function recordOf(place: string, sites: Site[] | null): AddressRecord {
  const currentAddress = Array.isArray(sites) ? sites[0]?.sites?.address : undefined;
  const ubigeoResponse = getAreaObject(currentAddress?.areaCode);
  if (!currentAddress || !ubigeoResponse) throw new Error('The address cannot be read.');
  const currentDetailedAddress = `${addressLine(currentAddress)}, ${ubigeoResponse.district}`;
  return {
    place,
    currentProcessedAddress: { ubigeoResponse, currentDetailedAddress },
    currentAddress,
  };
}
