import { Routes } from '@angular/router';
import * as assistance from '../assistance/assistance.routes';
import * as homeNetwork from '../home-network/home-network.routes';
import * as lineRecords from '../line-records/line-records.routes';

/** "intranet/assistance-traza": pages that help with a service. */
export default [
  ...homeNetwork.inAssistance,
  ...lineRecords.inAssistance,
  ...assistance.inAssistance,
] satisfies Routes;
