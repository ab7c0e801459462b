import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ErrorPageRoutes } from '../../core/constants/error-page-routes';
import { toSlashedDay } from '../../core/date-formats';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { HeaderComponent } from '../../shared/header/header.component';
import { SpinnerComponent } from '../../shared/loading/spinner.component';
import { FaultPages, stepTo } from '../addresses';
import { backTo } from '../back-to';
import { FaultStopperReasons } from '../fault-codes';
import { FaultEventsService } from '../fault-events.service';
import { FaultRecordService } from '../fault-record.service';
import { FaultTicketService } from '../tickets/fault-ticket.service';
import { nullIfFailed } from '../tickets/null-if-failed';
import { entryOf, TicketState } from '../tickets/ticket-records';

const FOLDER = 'assets/icon/svg/traza/';
const SERVICES: Readonly<Record<string, { title: string; icon: string }>> = {
  broadband: { title: 'Internet no navega', icon: `${FOLDER}icon_internet_no_navega.svg` },
  cableTv: { title: 'Sin señal TV', icon: `${FOLDER}icon_sin_senal_tv.svg` },
};
const ICONS: Readonly<Record<string, string>> = {
  arreglar: `${FOLDER}icon_fix.svg`,
  timer: `${FOLDER}icon_48horas.svg`,
};
/** Texts for the television, for which the back end sends only the code. */
const TV = {
  SUBTITLE: 'Un técnico especializado le dará solución a tu avería registrada',
  SUBTITLE2: 'Tu servicio estará disponible en un máximo de 48 horas',
  ICON2: 'timer',
};

/** Says that a fault was registered: its code, its day, and what happens next. */
@Component({
  selector: 'app-assistance-fault-report',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter, SpinnerComponent],
  template: `
    <app-header title="Reporte" [backTo]="back" quiet />
    @if (report(); as report) {
      <ion-content>
        <main class="mz-page" tabindex="0">
          <h1 class="mz-display">Avería registrada</h1>
          <div class="mz-card mz-list">
            @if (service) {
              <div class="mz-row">
                <img class="mz-icon" [src]="service.icon" alt="" />
                <span>
                  <b>{{ service.title }}</b>
                  @if (report.first) {
                    <small>{{ report.first }}</small>
                  }
                </span>
              </div>
            }
            @if (report.second) {
              <div class="mz-row">
                @if (report.icon) {
                  <img class="mz-icon" [src]="report.icon" alt="" />
                }
                <span>{{ report.second }}</span>
              </div>
            }
            @if (report.code) {
              <div class="mz-row">
                <span>Código de atención</span>
                <b class="mz-amount">{{ report.code }}</b>
              </div>
            }
            @if (report.day) {
              <div class="mz-row">
                <span>Fecha de reporte</span>
                <b class="mz-amount">{{ report.day }}</b>
              </div>
            }
          </div>
          <p class="mz-notice">
            <img class="mz-icon" src="assets/icon/info_icon.svg" alt="" />
            En breve te enviaremos un SMS para que puedas seguir el estado de tu avería.
          </p>
        </main>
      </ion-content>
      <ion-footer>
        <div class="mz-actions">
          <ion-button (click)="goBack()">VOLVER A MI LÍNEA</ion-button>
        </div>
      </ion-footer>
    } @else {
      <app-spinner />
    }
  `,
  styles: `
    .mz-row > span:first-child {
      flex: 1;
    }
  `,
  host: { class: 'ion-page' },
})
export class FaultReportPage {
  readonly ticketId = input.required<string>();

  private readonly tickets = inject(FaultTicketService);
  private readonly events = inject(FaultEventsService);
  private readonly stepTo = stepTo();
  private readonly goHome = goHome();
  private readonly involvement = inject(FaultRecordService).read('involvement') ?? '';

  protected readonly back = backTo(FaultPages.picker);
  protected readonly service = SERVICES[this.involvement];
  private readonly ticket = signal<TicketState | null>(null);

  protected readonly report = computed(() => {
    const ticket = this.ticket();
    if (!ticket) return null;
    const { additionalData = [], creationDate } = ticket;
    const created = new Date(creationDate ?? '');
    const isTv = this.involvement === 'cableTv' && additionalData.length > 0;
    const text = (key: keyof typeof TV) =>
      isTv ? TV[key] : this.involvement === 'broadband' ? entryOf(additionalData, key) : '';
    return {
      code: entryOf(additionalData, 'COD_AVERIA'),
      day: isNaN(created.getTime()) ? '' : toSlashedDay(created),
      first: text('SUBTITLE'),
      second: text('SUBTITLE2'),
      icon: ICONS[text('ICON2') ?? ''],
    };
  });

  constructor() {
    whileInView(() =>
      this.tickets
        .readTicket(this.ticketId())
        .pipe(nullIfFailed())
        .subscribe((ticket) => {
          if (ticket?.additionalData) this.ticket.set(ticket);
          else void this.stepTo(`/intranet/error-page/${ErrorPageRoutes.consultar_reporte}`);
        }),
    );
  }

  protected goBack(): void {
    const isMassive =
      entryOf(this.ticket()?.additionalData, 'WINDOW2') === FaultStopperReasons.averia_ind_mas;
    const dimensions = this.events.dimensions('report');
    if (this.involvement === 'broadband')
      this.events.tagManager(
        this.events.internetCategory(),
        'click',
        isMassive ? 'AM - Volver' : 'AI - Volver',
        dimensions,
      );
    else if (this.involvement === 'cableTv')
      this.events.tagManager('Asistencia TV', 'click', 'AI - Volver', dimensions);
    void this.goHome();
  }
}
