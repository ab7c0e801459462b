import { inject, Injectable } from '@angular/core';
import {
  LmaAffiliatesApiPaths,
  LmaCancelApiPaths,
  LmaDisenrollApiPaths,
  LmaResendApiPaths,
} from './lma-api-paths';
import { LmaBackEnd, LmaReply } from './lma-back-end.service';
import {
  LmaAffiliates,
  LmaAffiliatesRequest,
  LmaCancelRequest,
  LmaDisenrollRequest,
  LmaResendRequest,
  LmaStatusReply,
} from './lma-records';

/** The lines that have joined, the invitations, and what the holder does with them. */
@Injectable({ providedIn: 'root' })
export class LmaAffiliatesService {
  private readonly backEnd = inject(LmaBackEnd);

  listaConsulta(request: LmaAffiliatesRequest): LmaReply<LmaStatusReply<LmaAffiliates>> {
    return this.backEnd.post(LmaAffiliatesApiPaths.afiliantesRetrive, request);
  }

  disenroll(request: LmaDisenrollRequest): LmaReply<LmaStatusReply> {
    return this.backEnd.post(LmaDisenrollApiPaths.disenroll, request);
  }

  resend(request: LmaResendRequest): LmaReply<LmaStatusReply> {
    return this.backEnd.post(LmaResendApiPaths.resend, request);
  }

  cancel(request: LmaCancelRequest): LmaReply<LmaStatusReply> {
    return this.backEnd.post(LmaCancelApiPaths.cancel, request);
  }
}
