import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Unsubscribable } from 'rxjs';
import { requestSettings } from '../../../environments/requests';
import { CustomerService } from '../../core/customer/customer.service';
import { whileInView } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { PageSetUpService } from '../../core/navigation/page-set-up.service';
import { spaceLines } from '../../core/products/product-labels';
import { isMobileProduct, isPrepaidProduct, ProductTypes } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { identity } from '../../core/session/signed-in';
import { StorageService } from '../../core/storage/storage.service';
import { TermsAnswer, TermsService } from '../../core/terms.service';
import { ExternalService } from '../../orders/external.service';
import { PenaltyService } from '../../plans/mobile/penalty.service';
import { PenaltyNoticeComponent } from '../../plans/parts/penalty-notice.component';
import { ChosenPlan, isDatabasePlan } from '../../plans/postpaid/chosen-plan.service';
import { EmailFieldComponent } from '../../shared/inputs/email-field.component';
import { validateEmailFormat } from '../../shared/inputs/email-validators';
import { TermsBoxComponent } from '../../shared/inputs/terms-box.component';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { OptionsSelectComponent } from '../../shared/select/options-select.component';
import { errorOf } from '../addresses';
import { AdviserCardComponent } from '../adviser-card.component';
import { asReason, COMMON_REASONS } from '../common-reasons';
import { HomePlanChangeComponent } from './home-plan-change.component';
import { MigrationEvents } from './migration-events.service';
import { planTitle } from './migration-order';
import { MigrationService } from './migration.service';

export interface PlanRequest {
  plan: ChosenPlan;
  /** Time at which the terms were accepted, for a plan bought with one tap: its order is sent at once. */
  acceptedAt?: string;
}

const [ECONOMIC, BY_CUSTOMER] = COMMON_REASONS;
/** Prepaid plans. They are always smaller, but their names hold no price to compare. */
const PREPAID_PLANS = ['Diduzu vudad', 'Rodived'];
/** Ids of plans whose form also offers an adviser. */
const WITH_ADVISER = ['14', '15'];

/** Shows the new plan beside the present one, asks for the customer's reason, and sends the request. */
@Component({
  selector: 'app-migration-form',
  imports: [
    AdviserCardComponent,
    EmailFieldComponent,
    HomePlanChangeComponent,
    IonButton,
    IonContent,
    IonFooter,
    OptionsSelectComponent,
    PenaltyNoticeComponent,
    ReactiveFormsModule,
    SolesPipe,
    TermsBoxComponent,
  ],
  templateUrl: './migration-form.component.html',
  styleUrl: '../request-form.scss',
})
export class MigrationFormComponent implements OnInit {
  readonly request = input.required<PlanRequest>();

  private readonly router = inject(Router);
  private readonly terms = inject(TermsService);
  private readonly links = inject(LinkOpenerService);
  private readonly migration = inject(MigrationService);
  private readonly events = inject(MigrationEvents);
  private readonly penalties = inject(PenaltyService);
  private readonly customer = inject(CustomerService).selectedCustomer.current!;
  private readonly signInEmail = identity(inject(StorageService), 'email');
  private readonly setUp = inject(PageSetUpService);
  private readonly external = inject(ExternalService);
  private readonly ended = takeUntilDestroyed<unknown>();

  private salesID?: string;

  protected readonly product = inject(ProductService).selectedProduct.current!;
  protected readonly number = spaceLines(this.product.identifier);
  protected readonly isPrepaid = isPrepaidProduct(this.product);
  protected readonly isMobile = isMobileProduct(this.product);
  protected readonly button = this.isPrepaid
    ? 'Solicitar'
    : this.isMobile
      ? 'Cambiar mi plan'
      : 'Contratar';
  protected readonly plan = computed(() => this.request().plan);
  protected readonly title = computed(() => planTitle(this.plan()));
  protected readonly homePlan = computed(() => {
    const plan = this.plan();
    return !this.isMobile && isDatabasePlan(plan) ? plan : null;
  });
  protected readonly hasAdviser = computed(() => {
    const plan = this.plan();
    return isDatabasePlan(plan) && WITH_ADVISER.includes(String(plan.correlationId));
  });
  /** True when a postpaid line moves to a smaller plan, or to prepaid: that may cost a penalty. */
  protected readonly isSmallerLine = computed(
    () =>
      this.product.productID === ProductTypes.POSTPAGO &&
      (Number(this.product.totalPriceWithTax) > this.plan().price ||
        PREPAID_PLANS.includes(this.title())),
  );
  protected readonly penalty = this.penalties.amount;
  protected readonly reasons = COMMON_REASONS;
  protected readonly accepted = signal<TermsAnswer | null>(null);
  protected readonly reason = new FormControl(ECONOMIC, { nonNullable: true });
  protected readonly email = new FormControl(this.knownEmail(), {
    nonNullable: true,
    validators: [Validators.required, validateEmailFormat],
  });
  private readonly emailStatus = toSignal(this.email.statusChanges, {
    initialValue: this.email.status,
  });
  protected readonly isReady = computed(
    () => this.emailStatus() === 'VALID' && !!this.accepted()?.isAccepted,
  );

  constructor() {
    let isNew = true;
    whileInView(() => {
      const isOrdered = isNew && !!this.request().acceptedAt && this.isReady();
      isNew = false; // not sent again by itself when the customer comes back after a failure
      if (isOrdered) this.send();
      return isOrdered || !this.isPrepaid || this.salesID ? undefined : this.beginSale();
    });
  }

  ngOnInit(): void {
    const { plan, acceptedAt } = this.request();
    if (acceptedAt) this.accepted.set({ isAccepted: true, at: acceptedAt });
    if (this.isSmallerLine()) this.penalties.load(this.product).pipe(this.ended).subscribe();
    if (!this.email.value) this.email.markAsDirty(); // shows at once that it is required
    this.events.view(plan, !!acceptedAt);
    this.reason.valueChanges.subscribe(() => this.events.reason(plan, this.reason.value.label));
    // set after the listener, so that a preset reason is reported like the customer's own
    if (!acceptedAt && this.isMobile && this.product.productID !== ProductTypes.POSTPAGO)
      this.reason.setValue(BY_CUSTOMER);
  }

  /** Opens the terms. Only their page ticks the box. */
  protected readTerms(from: 'checkbox' | 't&c'): void {
    const { plan, acceptedAt } = this.request();
    this.events.terms(plan, from, this.reason.value.label, !!acceptedAt);
    this.terms.ask().subscribe((answer) => this.accepted.set(answer));
    void this.router.navigateByUrl('/extranet/assistance-request-contract/migration2');
  }

  protected goToWhatsapp(): void {
    this.links.openInside(requestSettings.adviserChat, { closeCaption: 'Regresar' });
  }

  protected send(): void {
    const { salesID } = this;
    this.salesID = undefined; // an order uses up its id, also when it is refused
    this.events.send(this.plan());
    this.migration.file({
      customer: this.customer,
      line: this.product,
      plan: this.plan(),
      reason: asReason(this.reason.value),
      email: this.email.value,
      acceptedAt: this.accepted()!.at,
      isOneClick: !!this.request().acceptedAt,
      salesID,
    });
  }

  private beginSale(): Unsubscribable {
    return this.setUp
      .run(() => this.external.getSalesID(), errorOf('migration2'))
      .subscribe((sale) => (this.salesID = sale?.uniqueCode));
  }

  /** First value of the e-mail field. The customer may have signed in without an e-mail address. */
  private knownEmail(): string {
    const known = [this.customer.email, this.signInEmail];
    return known.find((email) => email?.includes('@')) ?? '';
  }
}
