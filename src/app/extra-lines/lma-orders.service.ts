import { inject, Injectable } from '@angular/core';
import { map, Observable, of, switchMap, tap } from 'rxjs';
import { untilFound } from '../core/api/until-found';
import { Once } from '../core/once';
import { SendingService } from '../core/sending.service';
import { ProductService } from '../core/products/product.service';
import { Answer, answerOf, answerOfOrder } from './answer';
import { AskedLine, FlowRecord } from './flow-record.service';
import { LmaBackEnd, LmaReply } from './lma-back-end.service';
import { JoiningLine, LmaAffiliates, LmaInvitationRequest, LmaStatusReply } from './lma-records';
import { LmaOperation } from './outcomes';

/** Who gets the line. */
export interface Guest {
  name: string;
  documentNumber: string;
}

/** By these a line's plan changes at once or soon. */
const CHANGES_PLAN: readonly LmaOperation[] = ['acceptCondition', 'disenroll'];

const isListed =
  (phone: string) =>
  ({ pendientes = [], afiliados = [] }: LmaAffiliates) =>
    [...pendientes, ...afiliados].some((line) => line.phone === phone);

/** After these another try may begin at once. */
const isOpenAgain = ({ hasFailed, outcome }: Answer) =>
  hasFailed || !outcome || outcome === 'error';

/**
 * What the holder orders: once, however often it is tapped. The page is covered until it hears where it leads.
 */
@Injectable({ providedIn: 'root' })
export class LmaOrders {
  private readonly record = inject(FlowRecord);
  private readonly productService = inject(ProductService);
  private readonly backEnd = inject(LmaBackEnd);
  private readonly sending = inject(SendingService);
  private readonly once = new Once<Answer<LmaStatusReply>>(isOpenAgain);

  /** Takes in an own line, at the discounted plan. */
  affiliate(line: JoiningLine, email: string): Observable<Answer> {
    const request = { ...line, email };
    return this.send(
      'acceptCondition',
      line.phone,
      () => this.backEnd.aceptConditionV2(request),
      isListed(line.phone),
      'afiliación.',
    );
  }

  inviteHolder(nickname: string, phone: string): Observable<Answer> {
    const request = { ...this.record.who(), phone, nickname };
    this.record.keep({ invited: phone });
    return this.send(
      'validateLineInv',
      phone,
      () => this.backEnd.validateLineInvV2(request),
      isListed(phone),
      'invitación.',
    );
  }

  inviteFromOperator({ name, documentNumber }: Guest, phone: string): Observable<Answer> {
    const request: LmaInvitationRequest = {
      subscriberJX: this.subscriber(),
      subscriberInv: { nameInv: name, documentType: 'DNI', documentNumber, phone },
    };
    this.record.keep({ invited: phone });
    return this.send(
      'createInvPorta',
      phone,
      () => this.backEnd.createInvPorta(request),
      isListed(phone),
      'invitación.',
    );
  }

  /** For the holder, or for a guest. */
  requestNewLine(phone: string, guest?: Guest): Observable<Answer> {
    const { nameJX, documentType, documentNumber } = this.subscriber();
    const request: LmaInvitationRequest = {
      phone,
      subscriberJX: this.subscriber(),
      subscriberInv: guest
        ? { nameInv: guest.name, documentType: 'DNI', documentNumber: guest.documentNumber }
        : { nameInv: nameJX, documentType, documentNumber },
    };
    this.record.keep({ invited: guest && phone });
    return this.send(
      'createInvAlta',
      phone,
      () => this.backEnd.createInvAltaV2(request),
      isListed(phone),
      guest ? 'invitación' : 'afiliación.',
    );
  }

  withdraw({ phone }: AskedLine): Observable<Answer> {
    const request = { phoneJx: phone, motivo: 'soli-appcon' } as const;
    return this.send(
      'disenroll',
      phone,
      () => this.backEnd.disenroll(request),
      ({ afiliados = [] }) => !afiliados.some((line) => line.phone === phone),
    );
  }

  resend(asked: AskedLine): Observable<Answer> {
    const { documentType, documentNumber, phoneJX } = this.record.who();
    const request = {
      phoneJx: phoneJX,
      typeDocumentCli: documentType,
      numDocumentCli: documentNumber,
      typeDocumentCliLma: asked.documentType ?? '',
      numDocumentCliLma: asked.documentNumber ?? '',
      phoneInv: asked.phone,
      nickName: asked.name ?? '',
    };
    return this.send(
      'resend',
      asked.phone,
      () => this.backEnd.resend(request),
      ({ pendientes = [] }) =>
        !pendientes.some(
          ({ phone, forwarding }) => phone === asked.phone && Number(forwarding) === 1,
        ),
    );
  }

  cancel({ token = '' }: AskedLine): Observable<Answer> {
    const request = { token, motivo: 'canc-appcon' } as const;
    return this.send(
      'cancel',
      token,
      () => this.backEnd.cancel(request),
      ({ pendientes = [] }) => !pendientes.some((invitation) => invitation.token === token),
    );
  }

  /** Once for a line: with another name or address the same line would be ordered twice. */
  private send(
    operation: LmaOperation,
    line: string,
    call: () => LmaReply<LmaStatusReply>,
    isTaken: (lists: LmaAffiliates) => boolean,
    what = 'solicitud',
  ): Observable<Answer> {
    const answer$ = this.once.run(
      () =>
        answerOfOrder(operation, call()).pipe(
          switchMap((answer) =>
            answer.outcome === 'unanswered'
              ? this.lists(isTaken).pipe(map(() => answer))
              : of(answer),
          ),
          tap(({ hasFailed, outcome }) => {
            const isPerhapsDone = !hasFailed || outcome === 'unanswered';
            if (isPerhapsDone && CHANGES_PLAN.includes(operation))
              this.productService.forgetAnswers();
          }),
        ),
      `${operation} ${line}`,
    );
    return this.sending.run(answer$, { text: `Estamos procesando tu ${what}` });
  }

  /** Without an answer the list of lines tells: it opens when the operator has done the work. */
  private lists(isTaken: (lists: LmaAffiliates) => boolean): Observable<unknown> {
    const { documentNumber, documentType } = this.record.who();
    return answerOf(
      'affiliates',
      this.backEnd.listaConsulta({ documentNumber, documentType }),
    ).pipe(
      map(({ body }) => (body?.response && isTaken(body.response) ? true : undefined)),
      untilFound(),
    );
  }

  /** The holder as the invitations name them. */
  private subscriber(): LmaInvitationRequest['subscriberJX'] {
    const { documentType, documentNumber, phoneJX } = this.record.who();
    const { firstName = '', lastName = '' } = this.record.holder ?? {};
    return { nameJX: `${firstName}; ${lastName},`, documentType, documentNumber, phoneJx: phoneJX };
  }
}
