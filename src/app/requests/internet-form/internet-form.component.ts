import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, ValidatorFn } from '@angular/forms';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { CustomerService } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import {
  isBundleProduct,
  isOfBundle,
  isQostInternetProduct,
  OriginSystems,
} from '../../core/products/product-types';
import { acceptedNow, TermsAnswer, TermsService } from '../../core/terms.service';
import { EmailFieldComponent } from '../../shared/inputs/email-field.component';
import { validateEmailFormat } from '../../shared/inputs/email-validators';
import { PhoneFieldComponent } from '../../shared/inputs/phone-field.component';
import { TermsBoxComponent } from '../../shared/inputs/terms-box.component';
import { InfoComponent } from '../../shared/notices/info.component';
import {
  OptionsSelectComponent,
  OptionsSelectItem,
} from '../../shared/select/options-select.component';
import { cancellationRequest, suspensionRequest } from '../build-request';
import { SuspensionDatesFieldComponent } from '../calendar/suspension-dates-field.component';
import { countDays, DateRange, RangeRules } from '../calendar/suspension-range';
import { asReason } from '../common-reasons';
import { RequestAnalyticsService } from '../request-analytics.service';
import { InternetFormType } from '../request-kinds';
import { RequestRecordsService, Scope } from '../request-records.service';
import { scopeDimension, tipoBaja } from '../scope-labels';
import { cancelledService, suspendedService } from '../service-label';
import { requestReasons } from './reasons';

/** Form to suspend or cancel a service with internet: the dates, the reason, the contact and the terms. */
@Component({
  selector: 'app-internet-form',
  imports: [
    EmailFieldComponent,
    InfoComponent,
    IonButton,
    IonContent,
    IonFooter,
    OptionsSelectComponent,
    PhoneFieldComponent,
    ReactiveFormsModule,
    SuspensionDatesFieldComponent,
    TermsBoxComponent,
  ],
  templateUrl: './internet-form.component.html',
  styleUrl: '../request-form.scss',
})
export class InternetFormComponent implements OnInit {
  readonly type = input.required<InternetFormType>();
  readonly scope = input.required<Scope>();
  readonly product = input.required<SelectedProduct>();

  private readonly router = inject(Router);
  private readonly terms = inject(TermsService);
  private readonly records = inject(RequestRecordsService);
  private readonly analytics = inject(RequestAnalyticsService);
  private readonly customer = inject(CustomerService).selectedCustomer.current;

  protected readonly isSuspension = computed(() => this.type() === 'suspension');
  protected readonly isBundle = computed(() => isBundleProduct(this.product()));
  protected readonly isOfBundle = computed(() => isOfBundle(this.product()));
  protected readonly rules = computed((): RangeRules => ({
    blockedDays: 0,
    isStartFixed: this.product().originSystem !== OriginSystems.QOST,
    maxDays: 60,
  }));
  protected readonly service = computed(() =>
    this.isSuspension()
      ? suspendedService(this.product())
      : cancelledService(this.product(), this.scope()),
  );
  protected readonly reasons = computed(() =>
    requestReasons(isQostInternetProduct(this.product()), this.isSuspension()),
  );
  /** True when this form asks for e-mail and phone. For the suspension of a bundle the next page does. */
  protected readonly hasContact = computed(() => !this.isSuspension() || !this.isBundle());

  protected readonly range = signal<DateRange | null>(null);
  protected readonly accepted = signal<TermsAnswer | null>(null);
  protected readonly reason = new FormControl<OptionsSelectItem | null>(null);
  protected readonly email = new FormControl('', {
    nonNullable: true,
    validators: this.emailRule(),
  });
  protected readonly phone = new FormControl('', {
    nonNullable: true,
    validators: this.phoneRule(),
  });
  private readonly form = new FormGroup({
    reason: this.reason,
    email: this.email,
    phone: this.phone,
  });
  private readonly changes = toSignal(this.form.events);

  protected readonly isReady = computed(() => {
    this.changes();
    const hasRange = !this.isSuspension() || !!this.range();
    return this.form.valid && !!this.reason.value && hasRange && !!this.accepted()?.isAccepted;
  });

  ngOnInit(): void {
    const { email } = this.customer ?? {};
    if (this.isSuspension() && !this.isBundle() && email) this.email.setValue(email);
    this.form.updateValueAndValidity(); // the rules need the inputs, which are not set before
    this.email.updateValueAndValidity();
    this.phone.updateValueAndValidity();
    this.phone.valueChanges.subscribe(() => this.email.updateValueAndValidity());
    this.reason.valueChanges.subscribe((reason) => reason && this.reportReason(reason.label));
    this.reportView();
    if (this.isSuspension()) this.analytics.log('view_paso1_suspension');
  }

  /**
   * Handles a tap on the checkbox. The tap accepts the terms of a suspension. For a cancellation it opens the contract,
   * which the customer has to read.
   */
  protected tick(isTicked: boolean): void {
    if (!this.isSuspension()) {
      this.analytics.log('bajas_click_acepto', { tipo_baja: tipoBaja(this.scope()) });
      return this.readTerms();
    }
    if (isTicked) this.analytics.log('suspension_click_acepto');
    this.accepted.set(acceptedNow(isTicked));
  }

  protected readTerms(): void {
    if (this.isSuspension()) this.analytics.log('suspension_click_tyc');
    else this.analytics.log('bajas_click_contrato', { tipo_baja: tipoBaja(this.scope()) });
    // not ended when the customer leaves: the answer comes while this page is hidden
    this.terms.ask().subscribe((answer) => {
      this.accepted.set(answer);
      if (answer.isAccepted) this.reportView(); // the customer sees the form once more
    });
    void this.router.navigate(['/extranet/assistance-request-contract', this.type()]);
  }

  protected goOn(): void {
    const [type, scope, product, customer] = [
      this.type(),
      this.scope(),
      this.product(),
      this.customer,
    ];
    const range = this.range();
    if (!customer) return;
    const form = {
      reason: asReason(this.reason.value!),
      acceptedAt: this.accepted()!.at,
      email: this.email.value,
      phone: this.phone.value,
    };
    this.records.summary.store({
      type,
      scope,
      product,
      remaining: scope === 'partial' ? this.records.remaining.current : null,
      reason: form.reason,
      record: range
        ? suspensionRequest(customer, product, form, range)
        : cancellationRequest(customer, product, form, scope),
      contact: range ? {} : { email: form.email, phone: form.phone },
    });
    this.reportEnd(range);
    const next = range && this.isBundle() ? 'contact' : 'summary';
    void this.router.navigate([`/extranet/assistance-request-${next}`, type, scope]);
  }

  /** Rule of the e-mail field. It may be empty once the customer has typed in it, or in the field for the phone. */
  private emailRule(): ValidatorFn {
    return (control) => {
      if (control.value) return validateEmailFormat(control);
      const isWanted = this.form && !control.dirty && !this.phone.dirty && this.needsEmail();
      return isWanted ? { required: true } : null;
    };
  }

  private phoneRule(): ValidatorFn {
    return ({ value }) => {
      const isWanted = !!value || (!!this.form && !this.isSuspension() && this.isBundle());
      return isWanted && !/^\d{9}$/.test(String(value)) ? { length: true } : null;
    };
  }

  private needsEmail(): boolean {
    return this.isSuspension() !== this.isBundle();
  }

  private reportView(): void {
    if (this.isSuspension())
      this.analytics.pushWithOrigin('pageview', 'view', 'Suspension - Paso 1');
    else
      this.analytics.log('view_paso3_bajas_seleccionar_motivo', {
        tipo_baja: tipoBaja(this.scope()),
      });
  }

  private reportReason(reason: string): void {
    if (this.isSuspension()) {
      this.analytics.log(`suspension_click_${reason}`);
      this.analytics.pushWithOrigin('Suspension', 'click', reason);
      return;
    }
    this.analytics.log(`bajas_click_${reason}`, { tipo_baja: tipoBaja(this.scope()) });
    this.analytics.pushWithOrigin(this.category(), 'click', reason, scopeDimension(this.scope()));
  }

  private reportEnd(range: DateRange | null): void {
    if (range && this.isBundle())
      return this.analytics.pushWithOrigin('Suspension', 'click', 'Continuar'); // its days are reported on the next page
    if (range) {
      const periodo = `${countDays(range)} dias`;
      this.analytics.log('suspension_click_continuar_p1', { periodo });
      this.analytics.pushWithOrigin('Suspension', 'click', 'Continuar', { dimension11: periodo });
      return;
    }
    const scope = this.scope();
    const step = (this.isBundle() ? 3 : 2) + (scope === 'partial' ? 1 : 0);
    const label = this.isBundle() ? `Paso ${step} - Continuar` : `Paso ${step}-Continuar`;
    this.analytics.log('bajas_click_continuar_p3', { tipo_baja: tipoBaja(scope) });
    this.analytics.pushWithOrigin(this.category(), 'click', label, scopeDimension(scope));
  }

  private category(): string {
    return this.isBundle() ? 'Baja jx' : 'Baja hogar';
  }
}
