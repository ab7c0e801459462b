import { Component, computed, inject, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { planSettings } from '../../../../environments/plans';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { ComponentType } from '../../../core/analytics/observability-attributes';
import { MainRoutes } from '../../../core/constants/main-routes';
import { focusSteps } from '../../../core/focus-steps';
import { goHome } from '../../../core/go-home';
import { orderForm } from '../../../orders/order-form';
import { OrderEnd } from '../../../orders/order.service';
import { EmailFieldComponent } from '../../../shared/inputs/email-field.component';
import { TermsBoxComponent } from '../../../shared/inputs/terms-box.component';
import { ResultComponent } from '../../../shared/result/result.component';
import { SelectDesignComponent } from '../../../shared/select/select-design.component';
import { setFlowName } from '../../parts/mobile-plan-events.service';
import { PenaltyNoticeComponent } from '../../parts/penalty-notice.component';
import { StopperService } from '../../stoppers/stopper.service';
import { OrderedMobileOffer } from '../mobile-offer';
import { PlanDetailsComponent } from '../parts/plan-details.component';
import { PlanSummaryComponent } from '../parts/plan-summary.component';
import { PenaltyService } from '../penalty.service';
import { PlanChange, planParameters } from '../plan-change';
import { MobileOrder, MobileOrderService } from './mobile-order.service';

const REASONS = [
  { id: '45', text: 'Económico' },
  { id: '46', text: 'Solicitud del cliente' },
  { id: '44', text: 'No deseo indicar' },
];

/** Questions for a plan with `forRetention`, before its summary and before its order. */
const QUESTIONS = {
  first: {
    title: '¿Aceptas cambiarte a un plan menor?',
    text: 'Al migrar a un plan menor <b>perderás tus descuentos y beneficios actuales.</b>',
    accept: 'Acepto',
    step: '1.2.1.2',
    caption: 'Acepto',
  },
  last: {
    title: '¿Estás seguro de perder tus descuentos y beneficios?',
    text: 'Recuerda que al migrar a un plan menor <b>perderás tus descuentos y beneficios actuales.</b>',
    accept: 'Sí, perder beneficios',
    step: '2.2',
    caption: 'Si, perder beneficios',
  },
} as const;

const EVENTS: Readonly<Record<string, string>> = {
  '2': 'capl_resumen_',
  '2.1': 'capl_tyc_',
  '2.2': 'capl_retencion_',
  '1.2.1.2': 'capl_retencion_',
};

/** Shows the chosen plan and the cost of the change, and orders the plan. */
@Component({
  selector: 'app-order-step',
  imports: [
    EmailFieldComponent,
    IonButton,
    IonContent,
    IonFooter,
    PenaltyNoticeComponent,
    PlanDetailsComponent,
    PlanSummaryComponent,
    ReactiveFormsModule,
    ResultComponent,
    SelectDesignComponent,
    TermsBoxComponent,
  ],
  templateUrl: './order-step.component.html',
  styleUrl: './order-step.component.scss',
})
export class OrderStepComponent {
  private readonly change = inject(PlanChange);
  private readonly router = inject(Router);
  private readonly orders = inject(MobileOrderService);
  private readonly stopperService = inject(StopperService);
  private readonly analytics = inject(AnalyticsService);
  private readonly goHome = goHome();
  protected readonly form = orderForm();

  protected readonly offer = this.change.chosen()!;
  protected readonly isSmaller = this.offer.typePlan === 'DOWN';
  /** Soles for leaving the old plan early; null while unknown. */
  protected readonly penalty = inject(PenaltyService).amount;
  protected readonly isExpanded = signal(false);
  protected readonly reasons = REASONS.map(({ text }) => text);
  protected readonly reason = signal(REASONS[0].text);
  protected readonly checkActived = this.form.isAccepted;
  protected readonly isPending = this.form.isPending;
  private readonly asked = signal<keyof typeof QUESTIONS | null>(
    this.offer.forRetention ? 'first' : null,
  );
  protected readonly question = computed(() => {
    const asked = this.asked();
    return asked && QUESTIONS[asked];
  });

  protected readonly isComplete = computed(() => this.form.hasEmail() && this.checkActived());

  constructor() {
    focusSteps(this.question);
    this.checkActived.set(!this.isSmaller);
    void this.analytics.report({
      adjust: planSettings.mobileEvents.orderOpened,
      swrve: 'pasofinal_capl',
      view: `pantalla capl p2 ${this.change.typeOffer()}`,
    });
    this.tell(this.question()?.step ?? '2');
    if (this.checkActived()) this.click('checkbox', 'CHECKBOX'); // monitoring counts a box that is ticked from the start, too
  }

  protected seeMore(): void {
    const isOpen = this.isExpanded();
    this.tell('2', 'boton', isOpen ? 'Ver menos' : 'Ver detalles');
    this.click(`ver ${isOpen ? 'menos' : 'detalles'}`, 'OTHER', '');
    this.isExpanded.set(!isOpen);
  }

  protected openTerms(): void {
    this.click('t&c', 'OTHER');
    this.tell('2', 'link', 'terminos y condiciones');
    this.tell('2.1');
    const wasTicked = this.checkActived();
    this.form.askTerms((isAccepted) => {
      if (isAccepted) this.tell('2.1', 'boton', 'Aceptar');
      if (isAccepted !== wasTicked) this.changed();
    });
    void this.router.navigate([MainRoutes.store, 'store-contract', 'upselling-postpago']);
  }

  protected tick(isTicked: boolean): void {
    this.checkActived.set(isTicked);
    this.changed();
  }

  /** Reports the state of the box for the terms, also after a change of the e-mail address. */
  protected changed(): void {
    this.tell('2', 'checkbox', this.checkActived() ? 'aceptar' : 'rechazar');
    this.click('checkbox', 'CHECKBOX');
  }

  protected onGenerateOrder(): void {
    if (this.isPending() || !this.isComplete()) return;
    void this.analytics.report({ adjust: planSettings.mobileEvents.orderRequested });
    this.tell('2', 'boton', 'Solicitar');
    this.click('solicitar', 'BUTTON');
    if (!this.offer.forRetention) return this.saveCaplMobile();
    this.asked.set('last');
    this.tell('2.2');
  }

  protected accept(): void {
    const { step, caption } = this.question()!;
    this.tell(step, 'boton', caption);
    if (this.asked() === 'last') return this.saveCaplMobile();
    this.asked.set(null);
    this.tell('2');
  }

  protected decline(): void {
    this.tell(this.question()!.step, 'boton', 'Volver al inicio');
    void this.goHome();
  }

  private saveCaplMobile(): void {
    if (this.isPending()) return;
    const { change } = this;
    const order: MobileOrder = {
      customer: change.customer!,
      line: change.line!,
      offer: this.offer,
      typeOffer: change.typeOffer(),
      email: this.form.email.value,
      reason: REASONS.find(({ text }) => text === this.reason())!,
    };
    this.isPending.set(true);
    this.form.send(
      () => this.orders.order(order),
      { flowName: this.orders.spinnerName(order.typeOffer) },
      (end) => this.follow(order, end),
    );
  }

  /** Opens the result in place of this page: back must not return to a sent order. */
  private follow(order: MobileOrder, end: OrderEnd): void {
    const offer: OrderedMobileOffer = {
      ...order.offer,
      line: order.line,
      typeOffer: order.typeOffer,
      contentReason: this.isSmaller ? order.reason.text : '',
      penaltyAmount: (this.isSmaller && this.penalty()) || 0,
    };
    if (end.as === 'taken') {
      this.stopperService.setTransactionInfo({ ...offer, uniqueCode: end.code });
      void this.router.navigateByUrl(
        '/intranet/store/transaction-confirmation-segment/capl-mobile',
        { replaceUrl: true },
      );
    } else if (end.as === 'unanswered' && end.inFlight)
      void this.stopperService.openMobileStopper('pending_migracion', {
        line: order.line,
        orders: [{ type: 3, uniqueCode: end.code }],
      });
    else
      void this.stopperService.openMobileStopper('error', {
        ...this.orders.failureOf(order, end),
        err: end.error,
        step: '3',
        offer: { ...offer, uniqueCode: end.as === 'failed' ? end.salesId : undefined },
      });
  }

  private tell(step: string, element?: string, caption?: string): void {
    const { offer, change } = this;
    const question = Object.values(QUESTIONS).find((row) => row.step === step);
    const penalty = this.penalty();
    change.tell(`${EVENTS[step]}${element ? 'click' : 'view'}`, {
      flow: `capl movil | ${setFlowName(offer)}`,
      step,
      ...planParameters(offer),
      ...(element && {
        element_type: element,
        element_cta: caption,
        ...(this.isSmaller && { motivo: this.reason() }),
      }),
      ...(question && { mensaje: question.title }),
      ...(this.isSmaller && penalty && { mensaje: 'Con penalidad', monto: penalty }),
      ...(this.isSmaller && penalty === 0 && { mensaje: 'Sin penalidad' }),
    });
  }

  private click(label: string, type: ComponentType, end = ` ${this.change.typeOffer()}`): void {
    const name = end ? `capl p2 ${label}${end}` : `capl p2 ${this.change.typeOffer()} ${label}`;
    void this.analytics.report({ click: [name, type] });
  }
}
