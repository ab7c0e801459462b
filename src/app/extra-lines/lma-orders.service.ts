import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of, switchMap, tap } from 'rxjs';
import { HandledError, isHandled } from '../core/api/handled-error';
import { untilFound } from '../core/api/until-found';
import { Once } from '../core/once';
import { SendingService } from '../core/sending.service';
import { Answer, answerOfOrder } from './answer';
import { AskedLine, FlowRecord } from './flow-record.service';
import { LmaBackEnd, LmaReply } from './lma-back-end.service';
import { LmaFlow } from './lma-flow.service';
import { JoiningLine, LmaAffiliates, LmaInvitationRequest, LmaStatusReply } from './lma-records';
import { LmaOperation, Outcome } from './outcomes';

/** Guest who gets the line in place of the holder. */
export interface Guest {
  name: string;
  documentNumber: string;
}

/** True when the lists show that an order was taken. Most orders add a line; `IS_TAKEN` has checks for the others. */
const isListed = ({ pendientes = [], afiliados = [] }: LmaAffiliates, phone: string) =>
  [...pendientes, ...afiliados].some((line) => line.phone === phone);
const IS_TAKEN: Partial<Record<LmaOperation, typeof isListed>> = {
  disenroll: ({ afiliados = [] }, phone) => !afiliados.some((line) => line.phone === phone),
  resend: ({ pendientes = [] }, phone) =>
    !pendientes.some((line) => line.phone === phone && Number(line.forwarding) === 1),
  cancel: ({ pendientes = [] }, token) => !pendientes.some((line) => line.token === token),
};

/** True when the same order may be sent again. */
const maySendAgain = ({ hasFailed, outcome }: Answer) =>
  hasFailed || !outcome || outcome === 'error';

/**
 * Sends each order of the holder once, however often the button is tapped. A cover hides the page until the app knows
 * which page comes next.
 */
@Injectable({ providedIn: 'root' })
export class LmaOrders {
  private readonly record = inject(FlowRecord);
  private readonly backEnd = inject(LmaBackEnd);
  private readonly flow = inject(LmaFlow);
  private readonly sending = inject(SendingService);
  private readonly once = new Once<Answer<LmaStatusReply>>(maySendAgain);

  /** Adds one of the holder's own lines, at the discounted plan. */
  affiliate(line: JoiningLine, email: string): Observable<Answer> {
    return this.send('acceptCondition', line.phone, 'afiliación.', () =>
      this.backEnd.aceptConditionV2({ ...line, email }),
    );
  }

  inviteHolder(nickname: string, phone: string): Observable<Answer> {
    this.record.keep({ invited: phone });
    return this.send('validateLineInv', phone, 'invitación.', () =>
      this.backEnd.validateLineInvV2({ ...this.record.holderFields(), phone, nickname }),
    );
  }

  inviteFromOperator({ name, documentNumber }: Guest, phone: string): Observable<Answer> {
    this.record.keep({ invited: phone });
    return this.send('createInvPorta', phone, 'invitación.', () =>
      this.backEnd.createInvPorta({
        subscriberJX: this.subscriber(),
        subscriberInv: { nameInv: name, documentType: 'DNI', documentNumber, phone },
      }),
    );
  }

  /** Asks for a new line, for the holder or for a guest. */
  requestNewLine(phone: string, guest?: Guest): Observable<Answer> {
    const subscriberJX = this.subscriber();
    const { nameJX, documentType, documentNumber } = subscriberJX;
    const subscriberInv = guest
      ? { nameInv: guest.name, documentType: 'DNI', documentNumber: guest.documentNumber }
      : { nameInv: nameJX, documentType, documentNumber };
    this.record.keep({ invited: guest && phone });
    return this.send('createInvAlta', phone, guest ? 'invitación' : 'afiliación.', () =>
      this.backEnd.createInvAltaV2({ phone, subscriberJX, subscriberInv }),
    );
  }

  withdraw({ phone }: AskedLine): Observable<Answer> {
    return this.send('disenroll', phone, 'solicitud', () =>
      this.backEnd.disenroll({ phoneJx: phone, motivo: 'soli-appcon' }),
    );
  }

  resend(asked: AskedLine): Observable<Answer> {
    const { documentType, documentNumber, phoneJX } = this.record.holderFields();
    return this.send('resend', asked.phone, 'solicitud', () =>
      this.backEnd.resend({
        phoneJx: phoneJX,
        typeDocumentCli: documentType,
        numDocumentCli: documentNumber,
        typeDocumentCliLma: asked.documentType ?? '',
        numDocumentCliLma: asked.documentNumber ?? '',
        phoneInv: asked.phone,
        nickName: asked.name ?? '',
      }),
    );
  }

  cancel({ token = '' }: AskedLine): Observable<Answer> {
    return this.send('cancel', token, 'solicitud', () =>
      this.backEnd.cancel({ token, motivo: 'canc-appcon' }),
    );
  }

  /** Sends an order once for each line, even if the customer changes a name or the e-mail address meanwhile. */
  private send(
    operation: LmaOperation,
    line: string,
    requestName: string,
    call: () => LmaReply<LmaStatusReply>,
  ): Observable<Answer> {
    const answer = () =>
      this.once.run(
        () =>
          answerOfOrder(operation, call()).pipe(
            switchMap((answer) =>
              answer.outcome === 'unanswered'
                ? this.lookFor(operation, line).pipe(map((outcome) => ({ ...answer, outcome })))
                : of(answer),
            ),
            tap(({ outcome }) => {
              const isUnsure = outcome === 'unanswered' || outcome === 'unknown';
              if (isUnsure) this.record.keep({ joining: undefined }); // the summary must not open again
            }),
          ),
        `${operation} ${line}`,
      );
    return this.sending.run(answer, { text: `Estamos procesando tu ${requestName}` });
  }

  /**
   * Looks in the lists of lines for an order that got no answer. Then the page with the lists opens, and shows whether
   * the order was taken. When the lists do not load either, the outcome is "unknown".
   */
  private lookFor(operation: LmaOperation, line: string): Observable<Outcome | undefined> {
    const isTaken = IS_TAKEN[operation] ?? isListed;
    return this.flow.lists().pipe(
      map(({ outcome, body }) => {
        if (!outcome) throw new HandledError('The customer sees a page for it already.');
        if (outcome !== 'next') throw new Error('The lists cannot be read.');
        return body?.response && isTaken(body.response, line) ? true : undefined;
      }),
      untilFound(),
      map((): Outcome => 'unanswered'),
      catchError((error: unknown) => of(isHandled(error) ? undefined : ('unknown' as const))),
    );
  }

  /** Holder, in the fields that an invitation needs. */
  private subscriber(): LmaInvitationRequest['subscriberJX'] {
    const { documentType, documentNumber, phoneJX } = this.record.holderFields();
    const { firstName = '', lastName = '' } = this.record.holder ?? {};
    return { nameJX: `${firstName}; ${lastName},`, documentType, documentNumber, phoneJx: phoneJX };
  }
}
