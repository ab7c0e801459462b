import { inDays } from '../days.ts';
import type { Operations } from '../operation.ts';
import { refusal } from '../operation.ts';
import { ownsService } from '../tickets.ts';

/** Time of today at that hour, in the format of the operator's planning. */
const at = (hour: string) => `${inDays(0)}T${hour}:00-05:00`;

/** Operations for what disturbs a home: known faults, and planned cuts and works. */
export default {
  'GET api-ne-durovazadavuvi-serviceproblemmanagement-oc/v1/serviceProblem': {
    headers: 'comPro',
    answer: ({ query, customer }) => {
      if (!ownsService(customer, query.get('affectedServiceId') ?? '') || !query.get('status'))
        return refusal(404, '404', 'unknown service');
      const isNear = customer.outage === 'AAMM';
      return { body: isNear ? [{ category: 'AAMM', creationDate: at('06:15') }] : [] };
    },
  },

  'GET api-ne-visor-changemanagement-oc/v1/changeRequest': {
    headers: 'comPro',
    answer: ({ query, customer }) => {
      const from = query.get('startPlannedEndTime') ?? '';
      if (!ownsService(customer, query.get('impactEntityId') ?? '') || !/T.*-05:00$/.test(from))
        return refusal(404, '404', 'unknown service');
      const { outage } = customer;
      const isPlanned = outage === 'CCEE' || outage === 'TTPP';
      const hours = { plannedStartTime: at('22:30'), plannedEndTime: at('23:45') };
      return { body: isPlanned ? [{ requestType: outage, ...hours }] : [] };
    },
  },
} satisfies Operations;
