import { Component, computed, effect, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { streamingSites } from '../../../../environments/streaming';
import { inLima, localDay } from '../../../core/dates';
import { Browser } from '../../../platform/browser';
import { Fact, FactsComponent } from '../../../shared/facts/facts.component';
import { inSoles, isAmount } from '../../../shared/pipes/soles.pipe';
import { accountQueryStep } from '../account/account-query-step';
import { addOnCancellation } from '../add-on-cancellation';
import { InternetPlanComponent } from '../internet-plan.component';
import { streamingQuestions } from '../questions';
import { ZunfoStepEvent } from '../step-events';
import { StreamingAnalytics } from '../streaming-analytics.service';
import { getTypeOfProduct } from '../streaming-line';
import { isOneSession, STREAMING_LOGO, StreamingOffer } from '../streaming-offer';

/**
 * Case that the page shows. "held": bought earlier, with an account. "replace": an older account has to be deleted
 * first.
 */
export type StreamingEnd = 'bought' | 'held' | 'registered' | 'replace';

type Control = 'tvApp' | 'help' | 'questions';
/** Names of an event: the tag manager's label, Firebase's event, and the tag manager's category. */
type EventNames = readonly [label: string, event?: string, category?: string];

/** Events of the page, and of its controls. */
const EVENTS: Readonly<
  Record<StreamingEnd, { view: EventNames } & Partial<Record<Control, EventNames>>>
> = {
  registered: {
    view: ['p7_zelkoranapp', 'view_p7_zelkoranapp'],
    tvApp: ['ir a zelkoran tv app', 'click_ir_zelkoran_tv_app', 'zelkoranapp'],
    help: ['centro de ayuda zelkoran tv app p7', 'click_centro_de_ayuda_ztvapp_p7'],
    questions: ['preguntas frecuentes p7'],
  },
  bought: {
    view: ['p3_zelkoranapp', 'view_p3_zelkoranapp'],
    help: ['preguntas frecuentes p3', 'click_centro_de_ayuda_ztvapp_p3'],
    questions: ['preguntas frecuentes p3', 'click_preguntas_frecuentes_p3'],
  },
  replace: { view: ['p4_zelkoranapp', 'view_p4_zelkoranapp'] },
  held: {
    view: ['detalle_compra', 'view_detalle_compra_zelapp'],
    tvApp: ['ir a zelkoran tv app-detalle', 'click_zelkoran_tv_app_detalle'],
    questions: ['preguntas frecuentes detalle', 'click_preguntas_frecuentes_detalle'],
  },
};

/** Date and time in Lima, short: "24/12/26 03:05 PM". */
function shortMoment(moment: Date): string {
  const date = inLima(moment);
  const day = localDay(date).slice(2).split('-').reverse().join('/');
  const two = (part: number) => String(part).padStart(2, '0');
  const hours = date.getHours();
  return `${day} ${two(hours % 12 || 12)}:${two(date.getMinutes())} ${hours < 12 ? 'AM' : 'PM'}`;
}

/** Shows how the streaming flow has ended. After a purchase it leads on to the registration. */
@Component({
  selector: 'app-zunfo-confirmation',
  imports: [FactsComponent, InternetPlanComponent, IonButton, IonContent, IonFooter],
  templateUrl: './confirmation.component.html',
  styleUrl: './confirmation.component.scss',
  host: { class: 'mz-plain' },
})
export class ZunfoConfirmationComponent {
  readonly end = input.required<StreamingEnd>();
  readonly offer = input.required<StreamingOffer>();
  /** Address of the account that was just registered, or of the older one that has to be deleted. */
  readonly email = input('');
  readonly stepperEvent = output<ZunfoStepEvent>();

  private readonly browser = inject(Browser);
  private readonly analytics = inject(StreamingAnalytics);
  private readonly queryAccount = accountQueryStep();
  protected readonly cancellation = addOnCancellation(this.offer);
  protected readonly openQuestions = streamingQuestions();
  protected readonly logo = STREAMING_LOGO;
  protected readonly isOneSession = isOneSession;
  protected readonly date = shortMoment(new Date());
  /** Rows with the details of the offer and the account. */
  protected readonly facts = computed((): readonly Fact[] => {
    const { isBenefits, productPriceWithTax, free, mount, duration, email } = this.offer();
    const price = isAmount(productPriceWithTax) ? inSoles(productPriceWithTax) : '';
    // price of the first months: "S/14.95 x3 meses", "Sin costo por 2 meses"
    const paid = mount ? `${mount} x${duration}` : free || null;
    const isPaid = !isBenefits && !!productPriceWithTax;
    return {
      bought: isBenefits
        ? [
            ['Fecha registro:', this.date],
            ['Incluye:', isOneSession(this.offer()) && '01 sesión en simultaneo'],
          ]
        : [
            ['Pago:', paid ?? `${price} al mes`],
            ['Fecha de compra:', this.date],
          ],
      held: [
        ['Correo:', email],
        ['Pago mensual:', isPaid && (paid ?? `${price} al mes`)],
        ['Precio regular:', isPaid && paid && `${price} al mes`],
      ],
      registered: [
        ['Correo:', this.email()],
        ['Fecha de registro:', this.date],
        ['Pago mensual:', isPaid && (paid ?? price)],
      ],
      replace: [],
    }[this.end()] as Fact[];
  });

  protected get line() {
    return getTypeOfProduct(this.offer().line);
  }

  constructor() {
    let isNew = true;
    effect(() => {
      const { view } = EVENTS[this.end()];
      this.report(view, 'pageview', 'view');
      // the reports count this view twice where the page opens with it
      if (isNew && this.end() === 'replace') this.report(view, 'pageview', 'view');
      isNew = false;
    });
  }

  /** Goes on to the registration, unless an older account has to be deleted first. */
  protected goRegister(): void {
    const log = (event: string, more = {}) => this.analytics.log(event, this.offer(), more);
    log('spinner_p3_zelkoranapp');
    this.report(['ir a registro p3', 'click_ir_registro_p3_zelkoranapp']);
    this.queryAccount(
      this.offer(),
      (event) => this.stepperEvent.emit(event),
      (tiempo_carga) => log('time_p3_zelkoranapp', { origen: 'p3', tiempo_carga }),
    );
  }

  protected deleteAccount(): void {
    this.report(['ir a registro p4', 'click_ir_registro_p4']);
    this.stepperEvent.emit('deleteAccount');
  }

  protected goZTVapp(): void {
    this.report(EVENTS[this.end()].tvApp);
    this.browser.openOutside(streamingSites.tvApp);
  }

  protected externalLinks(): void {
    const [label, event] = EVENTS[this.end()].help ?? [];
    if (label) this.report([label]);
    if (event) this.analytics.log(event, this.offer()); // without the e-mail address
    this.browser.openOutside(streamingSites.helpCentre);
  }

  protected goToQuestions(): void {
    this.report(EVENTS[this.end()].questions);
    this.openQuestions?.(this.offer());
  }

  protected navigateToRegulatory(): void {
    this.report(['dar de baja-detalle', 'click_dar_baja-_detalle']);
    this.cancellation()?.();
  }

  private report(names?: EventNames, category = 'zelkoran app', action = 'click'): void {
    if (!names) return;
    const [label, event, ownCategory = category] = names;
    const email = this.end() === 'registered' ? this.email() : undefined;
    this.analytics.report(event, [ownCategory, action, label], this.offer(), email);
  }
}
