import { inject, Injectable } from '@angular/core';
import { LmaApiPaths } from './lma-api-paths';
import { LmaBackEnd, LmaReply } from './lma-back-end.service';
import {
  LmaCustomerCheck,
  LmaCustomerRequest,
  LmaLinePlan,
  LmaLinePlanRequest,
  LmaOffer,
  LmaStatusReply,
} from './lma-records';

/** The discounted plan, and who may have it. */
@Injectable({ providedIn: 'root' })
export class LmaHomeService {
  private readonly backEnd = inject(LmaBackEnd);

  getInfoPlan(): LmaReply<LmaOffer> {
    return this.backEnd.post(LmaApiPaths.getOffer);
  }

  validateInfo(request: LmaCustomerRequest): LmaReply<LmaCustomerCheck> {
    return this.backEnd.post(LmaApiPaths.validateCustomer, request);
  }

  getPlanActualV2(request: LmaLinePlanRequest): LmaReply<LmaStatusReply<LmaLinePlan>> {
    return this.backEnd.post(LmaApiPaths.validateLineV2, request);
  }
}
