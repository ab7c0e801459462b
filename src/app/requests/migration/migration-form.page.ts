import { Component, computed, inject, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { CustomerService } from '../../core/customer/customer.service';
import { pageLeft, whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { StorageService } from '../../core/storage/storage.service';
import { TermsAnswer, TermsService } from '../../core/terms.service';
import { ChosenPlanService } from '../../plans/postpaid/chosen-plan.service';
import { PlanRecomendadoService } from '../../plans/postpaid/plan-recomendado.service';
import { PrepaidEventsService } from '../../plans/postpaid/prepaid-events.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { EmailFieldComponent } from '../../shared/inputs/email-field.component';
import { validateEmailFormat } from '../../shared/inputs/email-validators';
import { TermsBoxComponent } from '../../shared/inputs/terms-box.component';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { OptionsSelectComponent } from '../../shared/select/options-select.component';
import { RequestAnalyticsService } from '../request-analytics.service';
import { REASONS } from '../second-form/reasons';
import { planTitle } from './migration-order';
import { MigrationService } from './migration.service';

const [ECONOMIC, BY_CUSTOMER] = REASONS;

/** The last step from prepaid to postpaid. What was bought with one tap is ordered at once. */
@Component({
  selector: 'app-migration-form',
  imports: [
    EmailFieldComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    OptionsSelectComponent,
    ReactiveFormsModule,
    SolesPipe,
    TermsBoxComponent,
  ],
  template: `
    <app-header [type]="7" title="Cambiar mi plan" [showBack]="true" [showBtn]="true" />
    <ion-content>
      <main class="mz-page">
        <section class="mz-card">
          <h2>Resumen del nuevo plan</h2>
          <dl>
            <div>
              <dt>Línea</dt>
              <dd>{{ line.identifier }}</dd>
            </div>
            <div>
              <dt>Plan actual</dt>
              <dd>Prepago Zelkoran</dd>
            </div>
            <div>
              <dt>Nuevo plan</dt>
              <dd>
                {{ title }}<br />
                {{ plan.price | soles }} / mes
              </dd>
            </div>
          </dl>
        </section>
        <section class="mz-card">
          <h2>¿Cuál es el motivo de la migración?</h2>
          <app-options-select
            label="Selecciona un motivo"
            [options]="reasons"
            [formControl]="reason"
          />
        </section>
        <section class="mz-card">
          <h2>El resumen de tu pedido será enviado a:</h2>
          <app-email-field [formControl]="email" />
          <small>
            Este correo será utilizado para toda la comunicación sobre tu cambio de plan
          </small>
        </section>
        <app-terms-box
          [isAccepted]="accepted()?.isAccepted ?? false"
          (ticked)="readTerms('acepto tyc')"
          (opened)="readTerms('tyc')"
        />
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="!isReady()" (click)="send()">Solicitar</ion-button>
      </div>
    </ion-footer>
  `,
  styleUrl: './migration.scss',
  host: { class: 'ion-page' },
})
export class MigrationFormPage implements OnInit {
  private readonly router = inject(Router);
  private readonly terms = inject(TermsService);
  private readonly migration = inject(MigrationService);
  private readonly chosenPlan = inject(ChosenPlanService);
  private readonly events = inject(PrepaidEventsService);
  private readonly analytics = inject(RequestAnalyticsService);
  private readonly customer = inject(CustomerService).selectedCustomer.current!;
  private readonly left = pageLeft();
  private readonly answered = takeUntilDestroyed<TermsAnswer>();
  private readonly oneClick = inject(PlanRecomendadoService).takeOneClick();

  protected readonly line = inject(ProductService).selectedProduct.current!;
  protected readonly plan = this.oneClick?.plan ?? this.chosenPlan.plan!;
  protected readonly title = planTitle(this.plan);
  protected readonly reasons = REASONS;
  protected readonly accepted = signal<TermsAnswer | null>(
    this.oneClick && { isAccepted: true, at: this.oneClick.acceptedAt },
  );
  protected readonly reason = new FormControl(this.oneClick ? ECONOMIC : BY_CUSTOMER, {
    nonNullable: true,
  });
  protected readonly email = new FormControl(inject(StorageService).getData('MSALemail') ?? '', {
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
    let isToOrder = !!this.oneClick;
    whileInView(() => {
      if (isToOrder && this.isReady()) this.send();
      isToOrder = false; // whoever comes back after a failure decides anew
      return undefined;
    });
  }

  ngOnInit(): void {
    this.analytics.pushWithOrigin('pageview', 'view', 'CAPL - Paso 2');
    this.tell('view');
  }

  /** The box follows the page of the terms alone. */
  protected readTerms(element_cta: string): void {
    this.tell('click', { element_type: 'link', element_cta, motivo: this.reason.value.label });
    this.terms
      .ask()
      .pipe(this.answered)
      .subscribe((answer) => this.accepted.set(answer));
    void this.router.navigateByUrl('/extranet/assistance-request-contract/migration2');
  }

  protected send(): void {
    const { id, label } = this.reason.value;
    this.migration.file(
      {
        customer: this.customer,
        line: this.line,
        plan: this.plan,
        reason: { motiveid: id, motivo: label },
        email: this.email.value,
        acceptedAt: this.accepted()!.at,
      },
      this.left,
    );
  }

  private tell(what: 'view' | 'click', more: Record<string, string> = {}): void {
    this.events.tell(`resumen_${what}`, {
      step: '2',
      flow: this.chosenPlan.flow,
      plan_nuevo: this.plan.name,
      cf_destino: this.plan.price,
      beneficio: this.plan.genericBenefitDescription ? 'si' : 'no',
      one_click: this.oneClick ? 'si' : 'no',
      ...more,
    });
  }
}
