import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { catchError, EMPTY, finalize, map, Observable, of, switchMap, takeUntil } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { goHome } from '../../core/go-home';
import { pageLeft, whileInView } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { SpinnerComponent } from '../../shared/loading/spinner.component';
import { FaultPages, stepTo } from '../addresses';
import { backTo } from '../back-to';
import { WorkedQuestionComponent } from '../diagnosis/worked-question.component';
import { FaultCardService } from '../fault-card/fault-card.service';
import { FaultModalScreen } from '../fault-card/fault-texts';
import { FaultStopperReasons as W } from '../fault-codes';
import { FaultErrorKind } from '../fault-errors';
import { FaultRecordService } from '../fault-record.service';
import { serviceTitle } from '../service-titles';
import { FaultTicketService } from '../tickets/fault-ticket.service';
import { nullIfFailed } from '../tickets/null-if-failed';
import { isEmptyState, TicketState } from '../tickets/ticket-records';
import { TicketStatus } from '../tickets/ticket-status';
import {
  ASKING_VERDICTS,
  closingStatus,
  hasNoText,
  nextStep,
  readVerdict,
  TO_PAY,
  Verdict,
  verdictIcon,
  verdictImage,
  WITH_HOME,
} from './verdict';
import { VerdictEventsService } from './verdict-events.service';

const TONES: Readonly<Record<string, string>> = { alerta: 'soon', error: 'late' };

/** Shows the result of a diagnosis, with the buttons that the back end gives it. */
@Component({
  selector: 'app-assistance-fault',
  imports: [
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    SpinnerComponent,
    WorkedQuestionComponent,
  ],
  templateUrl: './fault.page.html',
  styles: `
    h1 {
      font: var(--mz-strong);
      align-items: center;
      text-align: start;
    }

    .mz-result {
      padding-inline: 0;
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class FaultPage {
  readonly ticketId = input.required<string>();

  private readonly tickets = inject(FaultTicketService);
  private readonly events = inject(VerdictEventsService);
  private readonly card = inject(FaultCardService);
  private readonly links = inject(LinkOpenerService);
  private readonly stepTo = stepTo();
  private readonly goHome = goHome();
  private readonly left = pageLeft();

  private readonly service = inject(FaultRecordService).read('involvement') ?? '';
  protected readonly title = serviceTitle(this.service);
  protected readonly back = backTo(FaultPages.picker);

  private readonly ticket = signal<TicketState | null>(null);
  protected readonly isBusy = signal(false);
  /** True once the customer has gone on to a payment. */
  private mayHavePaid = false;
  protected readonly verdict = computed(() => {
    const entries = this.ticket()?.additionalData;
    return entries ? readVerdict(entries) : null;
  });
  protected readonly icon = verdictIcon;
  protected readonly image = verdictImage;
  protected readonly tone = (icon: string) => TONES[icon] ?? null;
  protected readonly asks = ({ WINDOW }: Verdict) => !!ASKING_VERDICTS[WINDOW];
  protected readonly isChat = ({ WINDOW }: Verdict) => WINDOW === W.whatsapp;
  /** True when the back end has sent a label and a target for the main button. */
  protected readonly hasLink = ({ BUTTON, ACTION_BUTTON }: Verdict) => !!BUTTON && !!ACTION_BUTTON;
  protected readonly hasHome = (verdict: Verdict) =>
    WITH_HOME.includes(verdict.WINDOW) || (this.isChat(verdict) && !this.hasLink(verdict));
  protected readonly hasChatIcon = (verdict: Verdict) =>
    verdict.WINDOW === W.masiva &&
    this.service === 'broadband' &&
    this.hasLink(verdict) &&
    verdict.ACTION_BUTTON !== 'home';

  constructor() {
    whileInView(() => {
      if (this.mayHavePaid) return void this.goHome(); // the result would still claim the payment
      return this.load().subscribe((ticket) => {
        if (!ticket) return;
        this.ticket.set(ticket);
        this.events.tell('view', this.verdict()!);
        this.closeToPay();
      });
    });
  }

  /** Handles a tap on the main button, on the call, and on "SÍ". */
  protected sendNextView(verdict: Verdict, link = verdict.ACTION_BUTTON): void {
    if (this.isBusy()) return;
    const { WINDOW } = verdict;
    this.events.tellAction(verdict);
    if (TO_PAY.includes(WINDOW)) return this.goOn(verdict, link); // closed already
    this.isBusy.set(true);
    const status = closingStatus(WINDOW, this.ticket()?.type);
    if (this.asks(verdict)) {
      this.tickets.closeLater(this.ticketId(), status);
      return this.goOn(verdict, link);
    }
    this.tickets
      .actualizarTicketAverias(this.ticketId(), status)
      .pipe(
        nullIfFailed(),
        takeUntil(this.left),
        finalize(() => this.isBusy.set(false)),
      )
      .subscribe(() => this.goOn(verdict, link));
  }

  protected call(verdict: Verdict): void {
    this.sendNextView(verdict, `tel:${verdict.ACTION_BUTTON2}`);
  }

  protected onClickWhatsapp(verdict: Verdict): void {
    this.events.tell('no', verdict);
    void this.stepTo(FaultPages.adviser(this.ticketId(), ASKING_VERDICTS[verdict.WINDOW]!));
  }

  protected viewHome(verdict: Verdict): void {
    this.events.tell('home', verdict);
    void this.goHome();
  }

  /**
   * Closes a ticket about a debt as soon as it shows: the customer may also pay in another app, and the next diagnosis
   * must not bring this result again.
   */
  private closeToPay(): void {
    const { WINDOW = '' } = this.verdict() ?? {};
    if (TO_PAY.includes(WINDOW))
      this.tickets.closeLater(this.ticketId(), closingStatus(WINDOW, this.ticket()?.type));
  }

  /** Says on a card that the chat needs a message with the customer's code, then opens the chat. */
  protected async openModalWhatsapp({ ACTION_BUTTON, WINDOW }: Verdict): Promise<void> {
    if (this.isBusy()) return;
    this.isBusy.set(true);
    this.events.tellChat();
    const exit = await this.card.open({
      footer: 'Envía el mensaje y código de atención que aparecerá en el chat de WhatsApp',
      bottom: 'CONTINUAR',
      pantalla: FaultModalScreen.PANTALLA_DINAMICA,
    });
    if (exit !== 'main') return this.isBusy.set(false);
    this.tickets
      .actualizarTicketAverias(this.ticketId(), closingStatus(WINDOW, this.ticket()?.type))
      .pipe(
        map(() => true),
        nullIfFailed(),
        takeUntil(this.left),
        finalize(() => this.isBusy.set(false)),
      )
      .subscribe((isWritten) => {
        if (isWritten) this.events.tellContinued();
        this.leaveFor(ACTION_BUTTON);
      });
  }

  private goOn(verdict: Verdict, link: string): void {
    switch (nextStep(verdict.WINDOW, this.service, link)) {
      case 'confirmation':
        this.events.tell('yes', verdict);
        return void this.stepTo(FaultPages.confirmation(ASKING_VERDICTS[verdict.WINDOW]!));
      case 'report':
        return void this.stepTo(FaultPages.report(this.ticketId()));
      case 'link':
        this.mayHavePaid = true;
        return this.links.open(link);
      case 'linkAndHome':
        return this.leaveFor(link);
      case 'home':
        return this.viewHome(verdict);
    }
  }

  /** Opens a link, and the home behind it. A link into the app opens its page instead. */
  private leaveFor(link: string): void {
    if (this.links.openInApp(link)) return;
    this.links.open(link);
    void this.goHome();
  }

  /** Loads the ticket; null when another page opens instead. */
  private load(isRepeat = false): Observable<TicketState | null> {
    return this.tickets.readTicket(this.ticketId()).pipe(
      map((ticket) => ({ ticket, why: FaultErrorKind.ERROR_BACKEND })),
      catchError((error: unknown) =>
        isHandled(error) ? EMPTY : of({ ticket: null, why: FaultErrorKind.ERROR_FCR }),
      ),
      switchMap(({ ticket, why }) => {
        // an empty answer is a failure, too: the ticket has a result
        const isFailed =
          !!ticket && (isEmptyState(ticket) || ticket.type === FaultErrorKind.ERROR_BACKEND);
        if (isFailed && !isRepeat) return this.load(true);
        const isClosed = ticket?.ticketStatus === TicketStatus.SOLVED;
        const entries = ticket?.additionalData;
        if (!isFailed && !isClosed && Array.isArray(entries) && !hasNoText(readVerdict(entries)))
          return of(ticket);
        void this.stepTo(
          isClosed
            ? FaultPages.confirmation(TicketStatus.SOLVED)
            : FaultPages.adviser(this.ticketId(), why),
        );
        return of(null);
      }),
    );
  }
}
