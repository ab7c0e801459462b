import { Component, computed, effect, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { streamingSites } from '../../../../environments/streaming';
import { inLima, localDay } from '../../../core/dates';
import { Browser } from '../../../platform/browser';
import { SolesPipe } from '../../../shared/pipes/soles.pipe';
import { accountQueryStep } from '../account/account-query-step';
import { addOnCancellation } from '../add-on-cancellation';
import { InternetPlanComponent } from '../internet-plan.component';
import { streamingQuestions } from '../questions';
import { ZunfoStepEvent } from '../step-events';
import { StreamingAnalytics } from '../streaming-analytics.service';
import { getTypeOfProduct } from '../streaming-line';
import { isOneSession, STREAMING_LOGO, StreamingOffer } from '../streaming-offer';

/** Just bought; held and registered; just registered; or an older account that has to go first. */
export type StreamingEnd = 'bought' | 'held' | 'registered' | 'replace';

interface Events {
  /** Of the page: for the tag manager, and for analytics. */
  view: readonly [string, string];
  /** How the events of its controls end. */
  tvApp?: readonly [category: string, label: string, event: string];
  help?: readonly [label: string, event: string];
  questions?: readonly [label: string, event?: string];
}

const EVENTS: Readonly<Record<StreamingEnd, Events>> = {
  registered: {
    view: ['p7_zelkoranapp', 'view_p7_zelkoranapp'],
    tvApp: ['zelkoranapp', 'ir a zelkoran tv app', 'click_ir_zelkoran_tv_app'],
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
    tvApp: ['zelkoran app', 'ir a zelkoran tv app-detalle', 'click_zelkoran_tv_app_detalle'],
    questions: ['preguntas frecuentes detalle', 'click_preguntas_frecuentes_detalle'],
  },
};

/** "24/12/26 03:05 PM" */
function shortMoment(moment: Date): string {
  const date = inLima(moment);
  const day = localDay(date).slice(2).split('-').reverse().join('/');
  const two = (part: number) => String(part).padStart(2, '0');
  const hours = date.getHours();
  return `${day} ${two(hours % 12 || 12)}:${two(date.getMinutes())} ${hours < 12 ? 'AM' : 'PM'}`;
}

/** Where the streaming flow ends, and where the registration begins. */
@Component({
  selector: 'app-zunfo-confirmation',
  imports: [InternetPlanComponent, IonButton, IonContent, IonFooter, SolesPipe],
  templateUrl: './confirmation.component.html',
  styleUrl: './confirmation.component.scss',
  host: { class: 'mz-plain' },
})
export class ZunfoConfirmationComponent {
  readonly end = input.required<StreamingEnd>();
  readonly offer = input.required<StreamingOffer>();
  /** Of the account that is registered now, or of the one that has to go. */
  readonly email = input('');
  readonly stepperEvent = output<ZunfoStepEvent>();

  private readonly browser = inject(Browser);
  private readonly analytics = inject(StreamingAnalytics);
  private readonly queryAccount = accountQueryStep();
  protected readonly cancellation = addOnCancellation();
  protected readonly openQuestions = streamingQuestions();
  protected readonly logo = STREAMING_LOGO;
  protected readonly isOneSession = isOneSession;
  protected readonly date = shortMoment(new Date());
  /** What is paid at first, in the words of the button that has ordered it. */
  protected readonly discounted = computed(() => {
    const { mount, duration } = this.offer();
    return mount ? `${mount} x${duration}` : null;
  });

  protected get line() {
    return getTypeOfProduct(this.offer().line);
  }

  constructor() {
    effect(() => {
      const [label, event] = EVENTS[this.end()].view;
      this.tell('pageview', 'view', label);
      this.log(event);
    });
  }

  /** An older account has to go first. */
  protected goRegister(): void {
    this.tell('zelkoran app', 'click', 'ir a registro p3');
    this.log('spinner_p3_zelkoranapp');
    this.log('click_ir_registro_p3_zelkoranapp');
    this.queryAccount(
      this.offer(),
      (event) => this.stepperEvent.emit(event),
      (tiempo_carga) => this.log('time_p3_zelkoranapp', { origen: 'p3', tiempo_carga }),
    );
  }

  protected deleteAccount(): void {
    this.tell('zelkoran app', 'click', 'ir a registro p4');
    this.log('click_ir_registro_p4');
    this.stepperEvent.emit('deleteAccount');
  }

  protected goZTVapp(): void {
    const { tvApp } = EVENTS[this.end()];
    if (tvApp) {
      this.tell(tvApp[0], 'click', tvApp[1]);
      this.log(tvApp[2]);
    }
    this.browser.openOutside(streamingSites.tvApp);
  }

  protected externalLinks(): void {
    this.reportClick(EVENTS[this.end()].help);
    this.browser.openOutside(streamingSites.helpCentre);
  }

  protected goToQuestions(): void {
    this.reportClick(EVENTS[this.end()].questions);
    this.openQuestions?.(this.offer());
  }

  protected navigateToRegulatory(): void {
    this.reportClick(['dar de baja-detalle', 'click_dar_baja-_detalle']);
    this.cancellation?.();
  }

  private reportClick(told?: readonly [label: string, event?: string]): void {
    if (!told) return;
    this.tell('zelkoran app', 'click', told[0]);
    if (told[1]) this.log(told[1]);
  }

  private log(event: string, more?: object): void {
    const isNew = this.end() === 'registered';
    this.analytics.log(event, this.offer(), { ...more, ...(isNew && { email: this.email() }) });
  }

  private tell(category: string, action: string, label: string): void {
    const isNew = this.end() === 'registered';
    this.analytics.tell(
      [category, action, label],
      this.offer(),
      isNew ? { dimension7: this.email() } : {},
    );
  }
}
