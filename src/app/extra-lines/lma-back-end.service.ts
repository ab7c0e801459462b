import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { environment } from '../../environments/environment';
import { ApiService } from '../core/api/api.service';
import { Purpose } from '../core/api/purpose';
import {
  LmaAffiliates,
  LmaAffiliatesRequest,
  LmaCancelRequest,
  LmaConditionRequest,
  LmaCustomerCheck,
  LmaCustomerRequest,
  LmaDisenrollRequest,
  LmaGuestLineRequest,
  LmaInvitationRequest,
  LmaLinePlan,
  LmaLinePlanRequest,
  LmaOffer,
  LmaOwnLines,
  LmaOwnLinesRequest,
  LmaResendRequest,
  LmaStatusReply,
} from './lma-records';

export type LmaReply<T> = Observable<HttpResponse<T | null>>;

/** Calls to the orders back end, which knows the app by its client id and wants no token. */
@Injectable({ providedIn: 'root' })
export class LmaBackEnd {
  private readonly apiService = inject(ApiService);

  /** Asks for the discounted plan. */
  getInfoPlan(): LmaReply<LmaOffer> {
    return this.ask('v1/getOffer');
  }

  /** Asks whether the holder may add a line. */
  validateInfo(request: LmaCustomerRequest): LmaReply<LmaCustomerCheck> {
    return this.ask('v1/validateCustomer', request);
  }

  /** Asks whether a line may join, and for its present plan. */
  getPlanActualV2(request: LmaLinePlanRequest): LmaReply<LmaStatusReply<LmaLinePlan>> {
    return this.ask('v2/validateLine', request);
  }

  /** Asks for the holder's own lines. */
  retriveLinesV2(request: LmaOwnLinesRequest): LmaReply<LmaOwnLines> {
    return this.ask('v2/retriveLines', request);
  }

  /** Asks for the lines that have joined, and the invitations. */
  listaConsulta(request: LmaAffiliatesRequest): LmaReply<LmaStatusReply<LmaAffiliates>> {
    return this.ask('v1/affiliates/retrieve', request);
  }

  /** Adds one of the holder's own lines. */
  aceptConditionV2(request: LmaConditionRequest): LmaReply<LmaStatusReply<{ codigo?: string }>> {
    return this.order('v2/acceptCondition', request);
  }

  /** Invites another holder's line. */
  validateLineInvV2(request: LmaGuestLineRequest): LmaReply<LmaStatusReply> {
    return this.order('v2/validateLineInv', request);
  }

  /** Invites a line of another operator. */
  createInvPorta(request: LmaInvitationRequest): LmaReply<LmaStatusReply> {
    return this.order('v1/createInvPorta', request);
  }

  /** Asks for a new line, for the holder or a guest. */
  createInvAltaV2(request: LmaInvitationRequest): LmaReply<LmaStatusReply> {
    return this.order('v2/createInvAlta', request);
  }

  disenroll(request: LmaDisenrollRequest): LmaReply<LmaStatusReply> {
    return this.order('v1/Disenroll', request);
  }

  resend(request: LmaResendRequest): LmaReply<LmaStatusReply> {
    return this.order('v1/Resend', request);
  }

  cancel(request: LmaCancelRequest): LmaReply<LmaStatusReply> {
    return this.order('v1/Cancel', request);
  }

  private ask<T>(path: string, request?: object): LmaReply<T> {
    return this.post(path, request, 'ask');
  }

  private order<T>(path: string, request: object): LmaReply<T> {
    return this.post(path, request, 'order');
  }

  private post<T>(path: string, request: object | undefined, purpose: Purpose): LmaReply<T> {
    return this.apiService
      .setUrlPathApi(`${environment.apiBases.orders}api/${path}`)
      .execPostJson(request, purpose);
  }
}
