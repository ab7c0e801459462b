import { Component, inject, input, signal } from '@angular/core';
import { finalize, map, Observable, of, switchMap, takeUntil } from 'rxjs';
import { goHome } from '../../core/go-home';
import { pageLeft, whileInView } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { SpinnerComponent } from '../../shared/loading/spinner.component';
import { FaultPages, stepTo } from '../addresses';
import { getUseCaseWhatsappLink } from '../adviser-links';
import { backTo } from '../back-to';
import { FaultEventsService } from '../fault-events.service';
import { FaultRecordService } from '../fault-record.service';
import { serviceTitle } from '../service-titles';
import { FaultTicketService } from '../tickets/fault-ticket.service';
import { nullIfFailed } from '../tickets/null-if-failed';
import { TicketStatus as T } from '../tickets/ticket-status';
import { TicketUseCase } from '../tickets/use-cases';
import { adviserEvent } from './adviser-events';
import { AdviserViewComponent } from './adviser-view.component';

/** Tells the ticket that an adviser takes over, and opens the chat. */
@Component({
  selector: 'app-assistance-whatsapp',
  imports: [AdviserViewComponent, HeaderComponent, SpinnerComponent],
  template: `
    @if (isBusy()) {
      <app-header [title]="title" [backTo]="back" quiet />
      <app-spinner />
    } @else {
      <app-adviser-view
        [title]="title"
        reason="Tu problema no puede ser solucionado en línea"
        [back]="back"
        (chat)="onClickWhatsapp()"
      />
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class WhatsappPage {
  readonly ticketId = input.required<string>();
  /** Route parameter: the reason why the diagnosis ends here. */
  readonly pantalla = input.required<string>();

  private readonly tickets = inject(FaultTicketService);
  private readonly events = inject(FaultEventsService);
  private readonly record = inject(FaultRecordService);
  private readonly links = inject(LinkOpenerService);
  private readonly stepTo = stepTo();
  private readonly goHome = goHome();
  private readonly left = pageLeft();

  private readonly service = this.record.read('involvement') ?? '';
  protected readonly title = serviceTitle(this.service);
  protected readonly back = backTo(FaultPages.picker);
  protected readonly isBusy = signal(true);
  /** Status of the ticket after this page has written that an adviser takes over. */
  private status = '';

  constructor() {
    whileInView(() => {
      // no service, or a landline, which has its own page: the picker asks again
      if (!this.title) return void this.stepTo(FaultPages.picker, true);
      this.tell(false);
      this.isBusy.set(true);
      return this.handOver()
        .pipe(finalize(() => this.isBusy.set(false)))
        .subscribe((status) => (this.status = status));
    });
  }

  protected onClickWhatsapp(): void {
    if (this.isBusy()) return;
    this.isBusy.set(true);
    this.tell(true);
    const status = this.status === T.WA_DEFAULT ? T.WA_DEFAULT_SOLVED : T.WA_SOLVED;
    this.tickets
      .actualizarTicketAverias(this.ticketId(), status)
      .pipe(
        nullIfFailed(),
        takeUntil(this.left),
        finalize(() => this.isBusy.set(false)),
      )
      .subscribe(() => {
        this.links.open(this.link());
        void this.goHome();
      });
  }

  /** Address of the chat with an adviser. All operations of the home network share one chat. */
  private link(): string {
    return (
      getUseCaseWhatsappLink(this.record.read('usecase'), this.service) ||
      getUseCaseWhatsappLink(TicketUseCase.GESTION_HOGAR)
    );
  }

  private handOver(): Observable<string> {
    const id = this.ticketId();
    return this.tickets.readTicket(id).pipe(
      nullIfFailed(),
      switchMap((ticket) => {
        const { ticketStatus: status = '' } = ticket ?? { ticketStatus: T.WA_DEFAULT };
        const next = handOverStatus(this.service, status, this.record.isIptvFault);
        if (!next) return of(status);
        return this.tickets.actualizarTicketAverias(id, next).pipe(
          nullIfFailed(),
          map((reply) => (reply ? next : T.WA_DEFAULT)),
        );
      }),
    );
  }

  private tell(isPressed: boolean): void {
    const { service } = this;
    const category =
      service === 'broadband'
        ? this.events.internetCategory('Analisis Internet')
        : service === 'cableTv'
          ? 'Analisis TV'
          : 'Asistencia Movil';
    this.events.send(
      category,
      isPressed ? 'click' : 'view',
      adviserEvent(isPressed, service, this.pantalla()),
      this.events.dimensions('verdict'),
      { useCase: this.record.isIptvFault ? TicketUseCase.CABLEIPTV : undefined },
    );
  }
}

/**
 * Status to write when an adviser takes over: WA_DEFAULT when the diagnosis or its reset has not ended, WHATSAPP when
 * the reset did not help. Null when the status stays as it is.
 */
export function handOverStatus(service: string, status: string, isIptv: boolean): string | null {
  const [unsolved, solved]: readonly string[] =
    service === 'mobile'
      ? ['', T.RESET_TOTAL]
      : service === 'cableTv' && !isIptv
        ? [T.REFRESH, T.REFRESH_SOLVED]
        : [T.RESET, T.RESET_SOLVED];
  const open: readonly string[] = [T.CREATED, T.IN_PROGRESS, T.WA_DEFAULT];
  if ([...open, unsolved, T.RESET_VELOCIDAD, T.RESET_WIFI].includes(status)) return T.WA_DEFAULT;
  return [solved, T.RESET_LENTITUD, T.RESET_WIFI_SOLVED].includes(status) ? T.WHATSAPP : null;
}
