import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { catchError, EMPTY, finalize, map, Observable, of, switchMap, takeUntil } from 'rxjs';
import { stepTo } from '../../assistance/addresses';
import { getUseCaseWhatsappLink } from '../../assistance/adviser-links';
import { readVerdict, verdictImage } from '../../assistance/ends/verdict';
import { FaultRecordService } from '../../assistance/fault-record.service';
import { FaultTicketService } from '../../assistance/tickets/fault-ticket.service';
import { nullIfFailed } from '../../assistance/tickets/null-if-failed';
import { TicketState } from '../../assistance/tickets/ticket-records';
import { isInFlight, nextTicketState, TicketStatus } from '../../assistance/tickets/ticket-status';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { onBackKey } from '../../core/back-key';
import { pageLeft, whileInView } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { rowOf } from '../../core/row-of';
import { HeaderComponent } from '../../shared/header/header.component';
import { SpinnerComponent } from '../../shared/loading/spinner.component';
import { ResultComponent } from '../../shared/result/result.component';
import { HOME_NETWORK } from '../hand-off';

const TITLES: Readonly<Record<string, string>> = {
  CREDENTIAL: 'En este momento no podemos obtener la información de tus redes wifi',
  DEVICES: 'En este momento no podemos obtener la información de tus dispositivos conectados',
  UPDATE_CREDENTIAL: 'En este momento no podemos actualizar tus credenciales',
  RESET: 'En este momento no podemos restaurar a modo de fábrica tu módem',
  REBOOT: 'En este momento no podemos reiniciar tu módem',
};

/** True when the ticket was solved meanwhile. A failed one still needs the adviser. */
const isOver = (status = '') => status === TicketStatus.OK || status.endsWith('SOLVED');

/** Leads to an adviser after a failed operation on the modem or a decoder. */
@Component({
  selector: 'app-autogestion-whatsapp',
  imports: [HeaderComponent, IonButton, ResultComponent, SpinnerComponent],
  template: `
    @if (isBusy()) {
      <app-header title="Autogestión" [backTo]="null" (back)="leave()" />
      <app-spinner />
    } @else {
      <app-result [picture]="screen().picture" [heading]="screen().title" [lines]="[screen().body]">
        <app-header title="Autogestión" [backTo]="null" (back)="leave()" />
        <ng-container ngProjectAs="ion-button">
          @if (screen().link) {
            <ion-button (click)="leave(screen().link)">
              <img
                slot="start"
                class="mz-icon"
                src="assets/icon/svg/traza/asistencia_whatsapp.svg"
                alt=""
              />
              {{ screen().button }}
            </ion-button>
          }
        </ng-container>
      </app-result>
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class AutogestionWhatsappPage {
  readonly ticketId = input.required<string>();
  readonly useCase = input.required<string>();

  private readonly tickets = inject(FaultTicketService);
  private readonly links = inject(LinkOpenerService);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly record = inject(FaultRecordService);
  private readonly stepTo = stepTo();
  private readonly left = pageLeft();

  protected readonly isBusy = signal(true);
  private readonly ticket = signal<TicketState | null>(null);
  private status: string | undefined;

  protected readonly screen = computed(() => {
    const ticket = this.ticket();
    const isDecided = !isInFlight(ticket?.ticketStatus);
    const verdict = readVerdict((isDecided && ticket?.additionalData) || []);
    if (verdict.TITLE || verdict.BODY)
      return {
        title: verdict.TITLE,
        body: verdict.BODY,
        picture: verdictImage(verdict.IMAGE),
        button: verdict.BUTTON,
        link: verdict.WINDOW === 'whatsapp' ? verdict.ACTION_BUTTON : '',
      };
    return {
      title: rowOf(TITLES, this.useCase()) ?? 'Tu problema no puede ser solucionado en línea',
      body: 'Para continuar con la atención, escríbenos a WhatsApp',
      picture: verdictImage('whatsapp'),
      button: 'Chatea con un asesor',
      link: getUseCaseWhatsappLink('GESTION_HOGAR'),
    };
  });

  constructor() {
    onBackKey(() => this.leave());
    whileInView(() => {
      this.tell('deriv_wapp_gestion_view');
      return this.load()
        .pipe(finalize(() => this.isBusy.set(false)))
        .subscribe();
    });
  }

  /**
   * Leaves the page, and opens the chat when `link` is given. The ticket is always updated, but only the chat waits for
   * that.
   */
  protected leave(link?: string): void {
    const update = this.update();
    if (!link) {
      update.subscribe();
      return void this.stepTo(HOME_NETWORK, true);
    }
    if (this.isBusy()) return;
    this.isBusy.set(true);
    this.tell('deriv_wapp_gestion_click');
    update.pipe(takeUntil(this.left)).subscribe({
      complete: () => {
        this.links.open(link);
        void this.stepTo(HOME_NETWORK, true);
      },
    });
  }

  private load(): Observable<unknown> {
    const id = this.ticketId();
    if (id === 'null') return of(null);
    return this.tickets.getTicketStatusAverias(id).pipe(
      switchMap((ticket) => {
        this.status = ticket.ticketStatus;
        if (nextTicketState(ticket.ticketStatus)) {
          this.ticket.set(ticket);
          return this.update();
        }
        if (!isOver(ticket.ticketStatus)) return of(null);
        void this.stepTo(HOME_NETWORK, true);
        return EMPTY;
      }),
      catchError(() => of(null)),
    );
  }

  private update(): Observable<unknown> {
    const next = nextTicketState(this.status);
    if (!next) return of(null);
    return this.tickets.actualizarTicketAverias(this.ticketId(), next).pipe(
      map(({ ticketStatus }) => (this.status = ticketStatus)),
      nullIfFailed(),
    );
  }

  private tell(event: string): void {
    const tipo_averia = this.record.getUseCaseLabel();
    this.tagFirebase.setFirebaseAnalytics(event, { flow: 'gestion_hogar', tipo_averia });
  }
}
