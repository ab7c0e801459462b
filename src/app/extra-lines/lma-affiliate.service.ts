import { inject, Injectable } from '@angular/core';
import {
  LmaApiPaths,
  LmaLineInventoryApiPaths,
  LmaNewLineApiPaths,
  LmaPortabilityApiPaths,
} from './lma-api-paths';
import { LmaBackEnd, LmaReply } from './lma-back-end.service';
import {
  LmaGuestLineRequest,
  LmaInvitationRequest,
  LmaOwnLines,
  LmaOwnLinesRequest,
  LmaStatusReply,
} from './lma-records';

/** The lines that may join: the holder's own, and those that are invited. */
@Injectable({ providedIn: 'root' })
export class LmaAffiliateService {
  private readonly backEnd = inject(LmaBackEnd);

  retriveLinesV2(request: LmaOwnLinesRequest): LmaReply<LmaOwnLines> {
    return this.backEnd.post(LmaApiPaths.retriveLinesV2, request);
  }

  validateLineInvV2(request: LmaGuestLineRequest): LmaReply<LmaStatusReply> {
    return this.backEnd.post(LmaLineInventoryApiPaths.validateLineInvV2, request);
  }

  createInvPorta(request: LmaInvitationRequest): LmaReply<LmaStatusReply> {
    return this.backEnd.post(LmaPortabilityApiPaths.createInvPorta, request);
  }

  createInvAltaV2(request: LmaInvitationRequest): LmaReply<LmaStatusReply> {
    return this.backEnd.post(LmaNewLineApiPaths.createInvAltaV2, request);
  }
}
