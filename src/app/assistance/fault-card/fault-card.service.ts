import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Observable } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { GIVEN_UP, ModalOpenerService } from '../../core/modal/modal-opener.service';
import { getUseCaseWhatsappLink } from '../adviser-links';
import { FaultRecordService } from '../fault-record.service';
import { TicketUseCase } from '../tickets/use-cases';
import { cardEvents, FaultCardExit, useCaseOfCard } from './fault-card-events';
import { FaultMessages, getFaultScreenForUseCase } from './fault-texts';
import { ModalAveriasComponent } from './modal-averias.component';

export interface FaultCard {
  /** Title above the message. */
  body?: string;
  /** Text of the message. */
  footer: string;
  /** Label of the main button. */
  bottom: string;
  imagen?: string;
  /** Name of the card, a `FaultModalScreen`. */
  pantalla: string;
  /** Page that replaces the present one when the card is left, except on the way to the chat. */
  routerlink?: string;
  routerlinkWhatsApp?: string;
  failOrigin?: string;
  /** Closes the card when it emits: a card that opens by itself must not outlive its page. */
  until$?: Observable<unknown>;
}

/** Opens the card. When it begins to close, returns how it was left, or null when another page has opened. */
@Injectable({ providedIn: 'root' })
export class FaultCardService {
  private readonly modals = inject(ModalOpenerService);
  private readonly nav = inject(NavController);
  private readonly links = inject(LinkOpenerService);
  private readonly analytics = inject(AnalyticsService);
  private readonly record = inject(FaultRecordService);

  async open(card: FaultCard): Promise<FaultCardExit | null> {
    const { body, footer, bottom, pantalla, imagen = FaultMessages.URL_IMG_MODAL, until$ } = card;
    const events = cardEvents(pantalla);
    const modal = await this.modals.open(
      body ?? 'Aviso',
      ModalAveriasComponent,
      { body: body ?? '', footer, bottom, imagen, showBtnWhatsapp: !!events.hasWhatsapp },
      { cssClass: 'mz-sheet', until$ },
    );
    this.report(events.view, card);
    const { role } = await modal.onWillDismiss();
    if (role === GIVEN_UP) return null;
    // a tap beside the card and the phone's back key have other roles
    const exit = role === 'main' || role === 'whatsapp' ? role : 'closed';
    this.report(events.exits[exit], card);
    if (exit === 'whatsapp') this.links.open(card.routerlinkWhatsApp);
    else if (card.routerlink)
      void this.nav.navigateForward(card.routerlink, {
        replaceUrl: true,
        animationDirection: exit === 'main' ? 'forward' : 'back',
      });
    return exit;
  }

  /** Says that something cannot be done now; where an adviser can help, the card offers the chat. */
  openFailure(
    useCase: string,
    footer: string,
    more: Partial<FaultCard> & Pick<FaultCard, 'failOrigin'>,
  ): Promise<FaultCardExit | null> {
    const { pantalla = '', txtBoton: bottom = 'VOLVER AL INICIO' } =
      getFaultScreenForUseCase(useCase) ?? {};
    const routerlinkWhatsApp = getUseCaseWhatsappLink(useCase);
    return this.open({ footer, bottom, pantalla, routerlinkWhatsApp, ...more });
  }

  /** Says that a diagnosis needs a network. The card closes with its page, which emits `left$`. */
  openNetworkNotice(left$: Observable<unknown>): Promise<FaultCardExit | null> {
    return this.openFailure(TicketUseCase.MOVIL_RED, FaultMessages.MOVIL_RED, {
      failOrigin: undefined,
      until$: left$,
    });
  }

  /** Says that an operation of the home network has failed. All of them share one chat. */
  openHomeFailure(useCase: string, footer: string, failOrigin: string, routerlink = '') {
    const routerlinkWhatsApp = getUseCaseWhatsappLink(TicketUseCase.GESTION_HOGAR);
    return this.openFailure(useCase, footer, { failOrigin, routerlink, routerlinkWhatsApp });
  }

  private report(event: string | undefined, { pantalla, failOrigin = '' }: FaultCard): void {
    if (!event) return;
    const { flow } = cardEvents(pantalla);
    const tipo_averia = this.record.getUseCaseLabel(useCaseOfCard[pantalla]);
    // when the customer closes the card before the chat, the report does not name the fault
    const isPlain = !flow || event === 'popup_cerrar_click';
    const about = isPlain ? undefined : { tipo_averia, flow, origen: failOrigin };
    void this.analytics.report({ firebase: [event + this.record.getTechnologySuffix(), about] });
  }
}
