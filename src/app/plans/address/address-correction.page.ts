import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { finalize, takeUntil } from 'rxjs';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { isHandled } from '../../core/api/handled-error';
import { MainRoutes } from '../../core/constants/main-routes';
import { focusSteps } from '../../core/focus-steps';
import { goHome } from '../../core/go-home';
import { pageLeft, whileInView } from '../../core/in-view';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { RouterService } from '../../core/navigation/router.service';
import { cleanPlaceholderText, toTitleCase } from '../../core/texts';
import { ExternalService } from '../../orders/external.service';
import { FoundAddress } from '../../orders/site-address';
import { FactsComponent } from '../../shared/facts/facts.component';
import { GeoCatalog } from '../../shared/geo/geo-catalog';
import { HeaderComponent } from '../../shared/header/header.component';
import { InputPatternDirective } from '../../shared/inputs/input-pattern.directive';
import { ResultComponent } from '../../shared/result/result.component';
import { campaignFilter } from '../home/campaigns';
import { HogarService } from '../home/hogar.service';
import { AddressEvents } from './address-events.service';
import {
  AddressField,
  AddressForm,
  checkContent,
  correctedAddress,
  EMPTY_FORM,
  formOf,
} from './address-form';
import { streetWord } from './address-text';
import { ServiceAddressService } from './service-address.service';

interface Stopper {
  img: string;
  title: string;
  label1: string;
  label2?: string;
  event: string;
}

const PAGE = 'intranet/store/store-upselling-update-address';
const CANCELLED = 'assets/icon/ico stopper suspension.svg';
const RETRY = 'Inténtalo nuevamente';
const STOPPERS = {
  otherArea: {
    img: CANCELLED,
    title: 'Dirección no válida',
    label1: 'Tu nueva dirección esta en un departamento diferente.',
    label2:
      'Para cambiarte de departamento, provincia o distrito debe solicitar un traslado de servicio.',
    event: 'stopper_dirección_diferente',
  },
  noStreet: {
    img: CANCELLED,
    title: 'No se encontraron direcciones',
    label1: RETRY,
    event: 'stopper_dirección_error',
  },
  none: {
    img: CANCELLED,
    title: 'No se encontraron direcciones',
    label1: RETRY,
    event: 'stopper_sin_dirección_error',
  },
  failed: {
    img: 'assets/quorvandix/generics-pages/white-dog-error.svg',
    title: '¡Oh no, algo sucedió!',
    label1: RETRY,
    event: 'verifica_error',
  },
} satisfies Record<string, Stopper>;

/** Fields in the order of the page. `REPORTED` has their names in analytics, where these differ. */
const FIELDS: readonly {
  name: Exclude<AddressField, 'housingComplexType' | 'housingComplex'>;
  label: string;
  example: string;
  length: number;
  digits?: true;
}[] = [
  { name: 'door', label: 'Número de puerta', example: 'EJ: 230', length: 5, digits: true },
  { name: 'block', label: 'Bloque', example: 'EJ: A1', length: 4 },
  { name: 'mz', label: 'Manzana', example: 'Ej:Mz K', length: 5 },
  { name: 'lot', label: 'Lote', example: 'Ej:1', length: 3 },
  { name: 'int', label: 'Interior', example: 'Ej:B', length: 3 },
  { name: 'floor', label: 'Piso', example: 'Ej:3', length: 2, digits: true },
];
const REPORTED: Partial<Record<AddressField, string>> = {
  block: 'bloque',
  housingComplexType: 'Conjunto Habitacional',
  housingComplex: 'Nombre del conjunto habitacional',
};

/** Lets the customer search for the home's address, and fill in missing parts. */
@Component({
  selector: 'app-store-upselling-update-address',
  imports: [
    FactsComponent,
    HeaderComponent,
    InputPatternDirective,
    IonButton,
    IonContent,
    IonFooter,
    ResultComponent,
  ],
  templateUrl: './address-correction.page.html',
  styleUrl: './address-correction.page.scss',
  host: { class: 'ion-page' },
})
export class AddressCorrectionPage implements OnInit {
  /** Query parameter: the campaign that the address is corrected for. */
  readonly filter = input<string>();

  private readonly nav = inject(NavController);
  private readonly router = inject(RouterService);
  private readonly goHome = goHome();
  private readonly externalService = inject(ExternalService);
  private readonly address = inject(ServiceAddressService);
  private readonly hogarService = inject(HogarService);
  private readonly observability = inject(ObservabilityService);
  private readonly modals = inject(ModalOpenerService);
  private readonly events = inject(AddressEvents);
  private readonly left = pageLeft();

  protected readonly record = this.address.current;
  protected readonly campaign = computed(() => campaignFilter(this.filter()));
  protected readonly check = `/${MainRoutes.store}/store-upselling-validate-address`;
  protected readonly area = this.record?.currentProcessedAddress.ubigeoResponse;

  protected readonly addressToSearch = signal('');
  protected readonly isSearching = signal(false);
  protected readonly options = signal<FoundAddress[]>([]);
  protected readonly selected = signal<FoundAddress | null>(null);
  protected readonly stopper = signal<Stopper | null>(null);
  protected readonly isTipShown = signal(false);

  protected readonly complexTypes = GeoCatalog.UrbanAreaTypes;
  protected readonly form = signal<AddressForm>(EMPTY_FORM);
  protected readonly checked = computed(() => checkContent(this.form()));
  /** True while the address has a door number but no housing complex: "Manzana" and "Lote" are hidden then. */
  private readonly hasNumberAlone = signal(false);
  protected readonly fields = computed(() => {
    const hidden = this.hasNumberAlone() ? this.checked().blocked : [];
    return FIELDS.filter(({ name }) => !hidden.includes(name));
  });
  protected readonly street = computed(() => {
    const { streetType, streetName = '' } = this.selected() ?? {};
    return `${streetWord(streetType, 'descEsp')} ${toTitleCase(streetName)}`.trim();
  });
  protected readonly canCheckCoverage = computed(
    () => !!this.selected() && !this.checked().missing.length,
  );

  constructor() {
    focusSteps(
      computed(() => this.stopper() ?? (this.selected() ? 'form' : this.options().length > 0)),
    );
    // no record: the page was opened by its URL, so there is nothing to correct yet
    whileInView(() => {
      if (!this.record) void this.nav.navigateForward(this.check, { replaceUrl: true });
    });
  }

  ngOnInit(): void {
    void this.events.tell('pageview', 'view', 'modifica_direccion');
    this.events.logStep('view_paso2_modifica_direccion');
    this.hogarService.setAdjustTag(this.campaign(), 'direccion2', 'view');
    this.log('verifica_p2');
  }

  protected async searchAddress(): Promise<void> {
    const { record } = this;
    if (!record || !this.addressToSearch() || this.isSearching()) return;
    this.isSearching.set(true);
    await this.events.tell('migras hogar', 'click', 'buscar');
    this.log('verifica_p2_buscar');
    this.hogarService.setAdjustTag(this.campaign(), 'direccion2', 'button');
    const { cityCode, stateOrProvince, neighborhoodCode, areaCode } = record.currentAddress;
    const start = performance.now();
    const report = (error?: unknown) =>
      this.observability.registerPageAction('Buscar direccion', performance.now() - start, error);
    this.externalService
      .geographicAddressValidation({
        validAddresses: [
          {
            address: cleanPlaceholderText(this.addressToSearch()),
            streetNr: '',
            streetName: '',
            streetType: '',
            cityCode,
            stateOrProvince,
            regionCode: '',
            coordinates: { latitude: '', longitude: '' },
            neighborhood: '',
            neighborhoodCode,
            block: '',
            lot: '',
            country: 'PE',
            areaCode,
          },
        ],
      })
      .pipe(
        takeUntil(this.left),
        finalize(() => this.isSearching.set(false)),
      )
      .subscribe({
        next: ({ body }) => {
          report();
          const found = Array.isArray(body?.Addresses) ? body.Addresses : [];
          if (found.length < 2) return this.choose(found[0]);
          this.log('verifica_p3');
          this.options.set(found);
        },
        error: (error: unknown) => {
          report(error);
          if (!isHandled(error)) this.stop(STOPPERS.failed);
        },
      });
  }

  /** Shows a found address in the form. An address in another district is refused: the service would have to move. */
  protected choose(found: FoundAddress | undefined): void {
    const isOneOfSeveral = this.options().length > 0;
    if (isOneOfSeveral) this.log('verifica_p3_consultar');
    if (!found) return this.stop(STOPPERS.none);
    if (found.areaCode !== this.record?.currentAddress.areaCode)
      return this.stop(STOPPERS.otherArea);
    if (!found.streetName) return this.stop(STOPPERS.noStreet);
    this.log('verifica_p4');
    if (!isOneOfSeveral) this.hogarService.setAdjustTag(this.campaign(), 'direccion3', 'view');
    this.options.set([]);
    this.selected.set(found);
    const form = formOf(found);
    this.hasNumberAlone.set(!!form.door && !form.housingComplexType && !form.housingComplex);
    this.fill(form);
  }

  protected type(field: AddressField, text: string): void {
    this.fill({ ...this.form(), [field]: text });
  }

  /** Splits "AV LOS OLIVOS 120 - SURQUILLO - LIMA" into the street, then the department and the district. */
  protected optionText({ address = '' }: FoundAddress): readonly [string, string] {
    const [street, district, department] = address.split(' - ');
    return [street, [department, district].filter(Boolean).join(' - ')];
  }

  protected async checkCoverage(): Promise<void> {
    const [selected, record] = [this.selected(), this.record];
    if (!selected || !record || !this.canCheckCoverage()) return;
    const { form } = this.checked();
    await this.events.tell('migras hogar', 'click', 'consultar cobertura');
    this.log('verifica_p4_consultar');
    this.hogarService.setAdjustTag(this.campaign(), 'direccion3', 'button');
    this.address.begin({
      ...record,
      newAddress: correctedAddress(selected, form, record.currentAddress),
    });
    // in place of this page, so that the form cannot be sent twice
    await this.router.navigate(
      [MainRoutes.store, 'store-upselling-update-address-success'],
      { queryParams: this.query, replaceUrl: true },
      { name: 'consultar cobertura', origin: PAGE, type: 'BUTTON' },
    );
  }

  protected async showModal(): Promise<void> {
    this.log('verifica_p4_encontrar');
    const { AddressTipComponent } = await import('./address-tip.component');
    const title = '¿Dónde encontrar mi dirección exacta?';
    await this.modals.open(title, AddressTipComponent, {}, { cssClass: 'mz-sheet' });
  }

  protected retry(): void {
    this.log('invalida_reintentar');
    void this.events.tell('migras hogar', 'click', 'regresar direccion');
    this.events.logStep('modifica_direccion_click_regresar');
    this.stopper.set(null);
    this.options.set([]);
    this.selected.set(null);
    this.form.set(EMPTY_FORM);
  }

  protected leave(): void {
    this.log('invalida_volver');
    void this.goHome();
  }

  private get query() {
    const filter = this.campaign();
    return { filter: filter === 'upselling' ? undefined : filter };
  }

  /** Stores the form, and reports each missing field: analytics expect that after every change. */
  private fill(form: AddressForm): void {
    this.form.set(checkContent(form).form);
    if (!this.checked().blocked.includes('mz')) this.hasNumberAlone.set(false);
    for (const field of this.checked().missing)
      this.log('verifica_campo_oblig', { campo: REPORTED[field] ?? field });
  }

  private stop(stopper: Stopper): void {
    this.stopper.set(stopper);
    this.log(stopper.event);
  }

  private log(step: string, extras?: Readonly<Record<string, unknown>>): void {
    this.events.log(step, this.campaign(), { flow: this.record?.flowName, ...extras });
  }
}
