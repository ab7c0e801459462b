import { Component, inject, input } from '@angular/core';
import { environment } from '../../../environments/environment';
import { links } from '../../../environments/links';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { query } from '../../core/api/query';
import { whileInView } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { FaultPages } from '../addresses';
import { backTo } from '../back-to';
import { FaultEventsService } from '../fault-events.service';
import { FaultRecordService } from '../fault-record.service';
import { serviceTitle } from '../service-titles';
import { AdviserViewComponent } from './adviser-view.component';

const problem = (service: string) =>
  `¡Hola! Vengo de la app Mi Zelkoran y tengo un problema con mi servicio ${service}. ¿Me ayudas? `;
const passedOn = (service: string, code: string) =>
  `¡Hola! Me derivaron de la app para que me ayuden a resolver una avería de ${service} en mi hogar. Mi código de atención es ${code}`;

/** First message of the chat, by service. */
const MESSAGES: Readonly<Record<string, string>> = {
  landline: problem('fijo'),
  mobile: problem('móvil'),
};
const MESSAGES_WITHOUT_DIAGNOSIS: Readonly<Record<string, string>> = {
  broadband: passedOn('internet', 'INT-104'),
  cableTv: passedOn('TV', 'TV-203'),
};

/** Offers an adviser where nothing can be diagnosed: with a landline, or while the diagnosis is closed. */
@Component({
  selector: 'app-assistence-otros',
  imports: [AdviserViewComponent],
  template: `
    <app-adviser-view
      [title]="isDiagnosisOff() ? title : 'Problemas con mis servicios'"
      [reason]="
        isDiagnosisOff()
          ? 'Por el momento el diagnóstico en línea no está disponible'
          : 'Por el momento tu servicio no puede ser solucionado en línea'
      "
      [back]="back"
      (chat)="onNavigateToWhatsapp()"
      (left)="setTagFirebaseButtonBack()"
    />
  `,
  host: { class: 'ion-page' },
})
export class OthersPage {
  /** True while the diagnosis is closed, from the route's data. */
  readonly isDiagnosisOff = input(false);

  private readonly events = inject(FaultEventsService);
  private readonly analytics = inject(AnalyticsService);
  private readonly links = inject(LinkOpenerService);
  private readonly service = inject(FaultRecordService).read('involvement') ?? '';

  protected readonly title = serviceTitle(this.service);
  protected readonly back = backTo(FaultPages.picker);

  constructor() {
    whileInView(() => {
      if (this.isDiagnosisOff())
        this.tell('Asistencia TV', 'view', 'Analisis - diagnostico no está disponible');
      else {
        void this.analytics.report({
          product: null,
          gtm: ['pageview', 'view', 'Asistencia - Stopper'],
          firebase: 'Averías_Derivacion_Fija',
        });
      }
    });
  }

  protected onNavigateToWhatsapp(): void {
    const isOff = this.isDiagnosisOff();
    if (isOff) this.tell('Analisis TV', 'click', 'DND-ir a whatsapp');
    else {
      void this.analytics.report({
        product: null,
        gtm: ['Asistencia', 'click', 'Stopper - Ir a whatsapp'],
        firebase: 'Averías_Derivacion_Fija_ir_wsp_click',
      });
    }
    const text = (isOff ? MESSAGES_WITHOUT_DIAGNOSIS : MESSAGES)[this.service];
    const { supportPhone: phone } = environment;
    this.links.open(
      `${links.whatsappSite}/send${text ? query({ phone, text }) : query({ phone })}`,
    );
  }

  protected setTagFirebaseButtonBack(): void {
    if (!this.isDiagnosisOff())
      void this.analytics.report({ firebase: 'Averías_Derivacion_Fija_volver_click' });
  }

  private tell(tvCategory: string, action: string, label: string): void {
    const { service, events } = this;
    if (service !== 'cableTv' && service !== 'broadband') return;
    const category =
      service === 'cableTv' ? tvCategory : events.internetCategory('Analisis Internet');
    events.tagManager(category, action, label, events.dimensions('report'));
  }
}
