import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, ValidatorFn } from '@angular/forms';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { requestSettings } from '../../../environments/requests';
import { CustomerService } from '../../core/customer/customer.service';
import { whileInView } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { PageSetUpService } from '../../core/navigation/page-set-up.service';
import { spaceLines } from '../../core/products/product-labels';
import { SelectedProduct } from '../../core/products/product-records';
import {
  isPrepaidProduct,
  isQostInternetProduct,
  OriginSystems,
  ProductTypes,
} from '../../core/products/product-types';
import { identity } from '../../core/session/signed-in';
import { StorageService } from '../../core/storage/storage.service';
import { TermsAnswer, TermsService } from '../../core/terms.service';
import { ExternalService } from '../../orders/external.service';
import { EmailFieldComponent } from '../../shared/inputs/email-field.component';
import { validateEmailFormat } from '../../shared/inputs/email-validators';
import { TermsBoxComponent } from '../../shared/inputs/terms-box.component';
import {
  OptionsSelectComponent,
  OptionsSelectItem,
} from '../../shared/select/options-select.component';
import { errorOf, informationOn } from '../addresses';
import { AdviserCardComponent } from '../adviser-card.component';
import { suspensionRequest } from '../build-request';
import { SuspensionDatesFieldComponent } from '../calendar/suspension-dates-field.component';
import { countDays, DateRange, RangeRules } from '../calendar/suspension-range';
import { asReason, COMMON_REASONS } from '../common-reasons';
import { RequestAnalyticsService } from '../request-analytics.service';
import { FiledType, isOfOneLine, LineFormType, REQUEST_KINDS } from '../request-kinds';
import { RequestRecordsService } from '../request-records.service';
import { copiedService, lineFormLabel, lineFormService, serviceInWords } from '../service-label';
import { CancellationAlertComponent } from './cancellation-alert.component';
import { LineFormEvents } from './line-form-events';
import { LineFormFilingService } from './line-form-filing.service';
import { isOfferedAddOn, OFFERED_ADD_ONS } from './offered-add-ons';

/** Questions for the reason of a request; empty for requests that need no reason. */
const QUESTIONS: Readonly<Record<LineFormType, string>> = {
  suspension2: '¿Cuál es el motivo de la suspensión?',
  cancellation2: '¿Cuál es el motivo de la baja de tu servicio?',
  cancel_additional_service: '¿Cuál es el motivo para cancelar?',
  temporal_suspension: '',
  services_transfer: '',
  robbery_suspensions: '',
  chip_replacements: '',
  'bloque-de-canales': '',
  'decos-repetidores': '',
};

const { POSTPAGO, POSTPAGO_JX } = ProductTypes;

/** Form for lines, services without internet, add-ons and copies of records. */
@Component({
  selector: 'app-line-form',
  imports: [
    AdviserCardComponent,
    EmailFieldComponent,
    IonButton,
    IonContent,
    IonFooter,
    OptionsSelectComponent,
    ReactiveFormsModule,
    SuspensionDatesFieldComponent,
    TermsBoxComponent,
  ],
  templateUrl: './line-form.component.html',
  styleUrl: '../request-form.scss',
})
export class LineFormComponent implements OnInit {
  readonly type = input.required<LineFormType>();
  readonly scope = input('');
  /** Line of a bundle that was chosen, from the address. */
  readonly chosenLine = input('');
  /** Add-on to cancel, if the address names one. */
  readonly named = input('');
  readonly product = input.required<SelectedProduct>();

  private readonly router = inject(Router);
  private readonly links = inject(LinkOpenerService);
  private readonly modals = inject(ModalOpenerService);
  private readonly storage = inject(StorageService);
  private readonly terms = inject(TermsService);
  private readonly records = inject(RequestRecordsService);
  private readonly filing = inject(LineFormFilingService);
  private readonly events = new LineFormEvents(inject(RequestAnalyticsService), () =>
    this.product(),
  );
  private readonly customer = inject(CustomerService).selectedCustomer.current;
  private readonly setUp = inject(PageSetUpService);
  private readonly external = inject(ExternalService);
  private isAsking = false;
  private canBegin = false;

  protected readonly isSuspension = computed(() => this.type() === 'suspension2');
  protected readonly isCancellation = computed(() => this.type() === 'cancellation2');
  /** Add-ons that the customer can ask for; null in the form for any other request. */
  protected readonly offered = computed(() => {
    const type = this.type();
    return isOfferedAddOn(type) ? OFFERED_ADD_ONS[type] : null;
  });
  protected readonly isAddOn = computed(
    () => this.type() === 'cancel_additional_service' || !!this.offered(),
  );
  protected readonly question = computed(() => QUESTIONS[this.type()]);
  protected readonly label = computed(() => lineFormLabel(this.type(), this.product()));
  /** Line that the request is about. In a bundle: the chosen one if the bundle has it, otherwise the first. */
  private readonly line = computed(() => {
    const { phonesList = [], identifier } = this.product();
    const line =
      phonesList.find((phone) => phone.identifier === this.chosenLine()) ?? phonesList[0];
    return line?.identifier ?? identifier;
  });
  protected readonly service = computed(() =>
    lineFormService(this.type(), this.product(), this.line()),
  );
  protected readonly hasAdviser = computed(
    () => this.isCancellation() && this.product().productID === POSTPAGO,
  );
  /** Add-ons to choose from. An add-on that the customer has twice is listed once. */
  protected readonly addOns = computed((): readonly OptionsSelectItem[] => {
    const offered = this.offered();
    if (offered) return offered.offers;
    const held = this.product().svaContracts.map((addOn) => addOn.nameAndDescription ?? '');
    const names = new Set([...held, this.named()].filter(Boolean));
    return [...names].map((name) => ({ id: name, label: name }));
  });

  protected readonly reasons = COMMON_REASONS;
  protected readonly rules = computed((): RangeRules => {
    const product = this.product();
    const isFree = product.originSystem === OriginSystems.QOST && !isQostInternetProduct(product);
    return {
      blockedDays: isFree ? 0 : 5,
      isStartFixed: false,
      maxDays: this.records.daysLeft.current || 60,
    };
  });
  protected readonly range = signal<DateRange | null>(null);
  protected readonly accepted = signal<TermsAnswer | null>(null);
  protected readonly reason = new FormControl(COMMON_REASONS[0], { nonNullable: true });
  protected readonly addOn = new FormControl<OptionsSelectItem | null>(null);
  protected readonly email = new FormControl('', {
    nonNullable: true,
    validators: this.emailRule(),
  });
  private readonly form = new FormGroup({
    reason: this.reason,
    addOn: this.addOn,
    email: this.email,
  });
  private readonly changes = toSignal(this.form.events);

  protected readonly isReady = computed(() => {
    this.changes();
    return (
      this.form.valid &&
      !!this.accepted()?.isAccepted &&
      (!this.isSuspension() || !!this.range()) &&
      (!this.isAddOn() || !!this.addOn.value)
    );
  });

  constructor() {
    // asks for a sale's id first: when the operator gives out none, it takes no cancellation either
    whileInView(() =>
      this.isCancellation() && !this.canBegin
        ? this.setUp
            .run(() => this.external.getSalesID(), errorOf('cancellation2', 'cancellation2'))
            .subscribe(() => (this.canBegin = true))
        : undefined,
    );
  }

  ngOnInit(): void {
    const type = this.type();
    const product = this.product();
    const email = identity(this.storage, 'email');
    if (!this.isCopy() && email?.includes('@')) this.email.setValue(email);
    this.email.updateValueAndValidity(); // its rule needs `type`, which is not set before
    if (this.isCancellation() && !this.email.value) this.email.markAsDirty(); // shows at once that it is required
    this.reason.valueChanges.subscribe(({ label }) =>
      this.events.reason(type, label, this.scope()),
    );
    this.addOn.valueChanges.subscribe((addOn) => addOn && this.events.addOn(type, addOn.label));
    this.events.view(type, this.scope());
    // set after the listeners, so that a preset choice is reported like the customer's own
    const named = this.addOns().find(({ id }) => id === this.named());
    if (named) this.addOn.setValue(named);
    const isByCustomer = isPrepaidProduct(product) || product.productID === POSTPAGO_JX;
    if (isByCustomer) this.reason.setValue(COMMON_REASONS[this.isCancellation() ? 0 : 1]);
  }

  /** Opens the terms. Only their page ticks the box. */
  protected readTerms(from: 'checkbox' | 't&c'): void {
    this.events.terms(this.type(), from, this.scope(), this.addOn.value?.label);
    // not ended when the customer leaves: the answer comes while this page is hidden
    this.terms.ask().subscribe((answer) => this.accepted.set(answer));
    void this.router.navigate(['/extranet/assistance-request-contract', this.type()]);
  }

  protected goToWhatsapp(): void {
    this.links.openInside(requestSettings.adviserChat, { closeCaption: 'Regresar' });
  }

  protected async goOn(): Promise<void> {
    const type = this.type();
    if (type === 'suspension2') return this.sumUpSuspension();
    if (isOfferedAddOn(type))
      return void this.router.navigate([...informationOn(OFFERED_ADD_ONS[type].seller)]);
    if (type === 'cancellation2' && !(await this.isSure())) return;
    const addOn = this.addOn.value?.label;
    this.events.end(type, this.reason.value.label, addOn);
    this.filing.file({
      type,
      product: this.product(),
      scope: this.scope(),
      email: this.email.value,
      reason: asReason(this.reason.value),
      acceptedAt: this.accepted()!.at,
      service: this.nameOnConfirmation(type),
      line: isOfOneLine(type) ? this.line() : undefined,
      addOn,
    });
  }

  private nameOnConfirmation(type: FiledType): string {
    const product = this.product();
    if (this.isCopy()) return copiedService(type, product, this.line());
    // a bundle is named by its first line
    const [line] = (type === 'cancellation2' && product.phonesList) || [];
    return line ? spaceLines(line.identifier) : serviceInWords(product);
  }

  private sumUpSuspension(): void {
    const range = this.range()!;
    const reason = asReason(this.reason.value);
    const form = { reason, acceptedAt: this.accepted()!.at, email: this.email.value, phone: '' };
    this.records.summary.store({
      type: 'suspension2',
      scope: 'all',
      product: this.product(),
      reason,
      record: suspensionRequest(this.customer!, this.product(), form, range),
      contact: { email: form.email, phone: '' },
    });
    this.events.suspension(countDays(range));
    void this.router.navigate(['/extranet/assistance-request-summary', 'suspension2']);
  }

  /** Asks the customer to confirm. A second tap on the button opens no second question. */
  private async isSure(): Promise<boolean> {
    if (this.isAsking) return false;
    this.isAsking = true;
    try {
      this.events.question(this.scope());
      const modal = await this.modals.open(
        'Dar de baja',
        CancellationAlertComponent,
        {
          header: '¿Estas seguro de perder todos los beneficios?',
          imagen: 'assets/img/baja-icon.svg',
          body: 'Al selecionar "dar de baja" le darás la baja definitiva a tu servicio. Perderás los beneficios y promociones exclusivas.',
          bottomFirst: { name: 'Quiero más beneficios', value: 'benefits' },
          bottomSecond: { name: 'Dar de baja', value: 'downService' },
        },
        { cssClass: 'mz-sheet' },
      );
      const { data, role } = await modal.onDidDismiss<string>();
      if (data && role === 'benefits') this.goToWhatsapp();
      return !!data && role === 'downService';
    } finally {
      this.isAsking = false;
    }
  }

  private isCopy(): boolean {
    return 'copyOf' in REQUEST_KINDS[this.type()];
  }

  /** Rule of the e-mail field. The customer may empty it, except for a cancellation and a copy of records. */
  private emailRule(): ValidatorFn {
    return (control) => {
      if (control.value) return validateEmailFormat(control);
      const isNeeded = () => this.isCopy() || this.isCancellation() || !control.dirty;
      return this.form && isNeeded() ? { required: true } : null;
    };
  }
}
