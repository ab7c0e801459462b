import { inject, Injectable } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { Once } from '../core/once';
import { ProductService } from '../core/products/product.service';
import { Answer, answerOfOrder } from './answer';
import { FlowRecord } from './flow-record.service';
import { LmaAffiliateService } from './lma-affiliate.service';
import { LmaAffiliatesService } from './lma-affiliates.service';
import { LmaReply } from './lma-back-end.service';
import { LmaInvitationRequest, LmaStatusReply } from './lma-records';
import { LmaSummaryService } from './lma-summary.service';
import { LmaOperation } from './outcomes';

/** Who gets the line. */
export interface Guest {
  name: string;
  documentNumber: string;
}

/** By these a line's plan changes at once or soon. */
const CHANGES_PLAN: readonly LmaOperation[] = ['acceptCondition', 'disenroll'];

/** After these another try may begin at once. */
const isOpenAgain = ({ hasFailed, outcome }: Answer) =>
  hasFailed || !outcome || outcome === 'error';

/**
 * What the holder orders: once, however often it is tapped and whether or not the page stays. The page
 * hears where it leads.
 */
@Injectable({ providedIn: 'root' })
export class LmaOrders {
  private readonly record = inject(FlowRecord);
  private readonly productService = inject(ProductService);
  private readonly lmaAfiliarServ = inject(LmaAffiliateService);
  private readonly lmaAfiliadosServ = inject(LmaAffiliatesService);
  private readonly lmaResumenServ = inject(LmaSummaryService);
  private readonly once = new Once<Answer<LmaStatusReply>>(isOpenAgain);

  /** Takes in the own line that was chosen, at the discounted plan. */
  affiliate(email: string): Observable<Answer> {
    const request = {
      ...this.record.holder(),
      phone: this.record.read('phoneJoin'),
      email,
      ciclyBilling: this.record.read('ciclyBilling'),
      data: this.record.readJson('dataPlan'),
      customer: this.record.readJson('customerJX'),
    };
    return this.send('acceptCondition', request, () =>
      this.lmaResumenServ.aceptConditionV2(request).pipe(
        tap(({ body }) => {
          const code = body?.response?.codigo;
          if (code) this.record.keep({ codeJoin: code });
        }),
      ),
    );
  }

  inviteHolder(nickname: string, phone: string): Observable<Answer> {
    const request = { ...this.record.holder(), phone, nickname };
    this.record.keep({ phoneInv: phone });
    return this.send('validateLineInv', request, () =>
      this.lmaAfiliarServ.validateLineInvV2(request),
    );
  }

  inviteFromOperator({ name, documentNumber }: Guest, phone: string): Observable<Answer> {
    const request: LmaInvitationRequest = {
      subscriberJX: this.subscriber(),
      subscriberInv: { nameInv: name, documentType: 'DNI', documentNumber, phone },
    };
    this.record.keep({ phoneInvOP: phone });
    return this.send('createInvPorta', request, () => this.lmaAfiliarServ.createInvPorta(request));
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
    this.record.keep(guest ? { typeNewLine: '2', phoneInvNLOP: phone } : { typeNewLine: '1' });
    return this.send('createInvAlta', request, () => this.lmaAfiliarServ.createInvAltaV2(request));
  }

  withdraw(): Observable<Answer> {
    const request = {
      phoneJx: this.record.read('numDisenroll'),
      motivo: 'soli-appcon',
    } as const;
    return this.send('disenroll', request, () => this.lmaAfiliadosServ.disenroll(request));
  }

  resend(): Observable<Answer> {
    const { documentType, documentNumber, phoneJX } = this.record.holder();
    const request = {
      phoneJx: phoneJX,
      typeDocumentCli: documentType,
      numDocumentCli: documentNumber,
      typeDocumentCliLma: this.record.read('typeDocReinvite'),
      numDocumentCliLma: this.record.read('numDocReinvite'),
      phoneInv: this.record.read('phoneReinvite'),
      nickName: this.record.read('nameReinvite'),
    };
    return this.send('resend', request, () => this.lmaAfiliadosServ.resend(request));
  }

  cancel(): Observable<Answer> {
    const request = { token: this.record.read('tokenCancel'), motivo: 'canc-appcon' } as const;
    return this.send('cancel', request, () => this.lmaAfiliadosServ.cancel(request));
  }

  private send(
    operation: LmaOperation,
    request: object,
    call: () => LmaReply<LmaStatusReply>,
  ): Observable<Answer> {
    return this.once.run(
      () =>
        answerOfOrder(operation, call()).pipe(
          tap(({ hasFailed, outcome }) => {
            const isPerhapsDone = !hasFailed || outcome === 'unanswered';
            if (isPerhapsDone && CHANGES_PLAN.includes(operation))
              this.productService.forgetAnswers();
          }),
        ),
      JSON.stringify([operation, request]),
    );
  }

  /** The holder as the invitations name them. */
  private subscriber(): LmaInvitationRequest['subscriberJX'] {
    const { documentType, documentNumber, phoneJX } = this.record.holder();
    const [first, last] = [this.record.read('nameJX'), this.record.read('lastNameJX')];
    return { nameJX: `${first}; ${last},`, documentType, documentNumber, phoneJx: phoneJX };
  }
}
