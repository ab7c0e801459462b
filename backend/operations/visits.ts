import type { Operations } from '../operation.ts';
import { refusal } from '../operation.ts';

const DAY = 86_400_000;

/** Times at which technicians can come: every day but Sundays, within the days that are asked for. */
export default {
  'GET api-ne-visor-appointmentmanagementvisor-oc/v3/timeSlots': {
    headers: 'appoitment',
    answer: ({ query }) => {
      const [from, to] = ['startDate', 'endDate'].map((key) =>
        Date.parse((query.get(key) ?? '').slice(0, 10)),
      );
      if (!(from <= to) || !query.get('operationType') || !query.get('latitude'))
        return refusal(400, '400', 'days, place or operation are missing');
      const days = Array.from(
        { length: (to - from) / DAY },
        (_, i) => new Date(from + (i + 1) * DAY),
      );
      const slots = days
        .filter((day) => day.getUTCDay() !== 0)
        .flatMap((day) => {
          const start = day.toISOString().slice(0, 10);
          return ['AM', 'PM'].map((name) => ({ id: `T-${start}-${name}`, name, start }));
        });
      return {
        body: [
          {
            timeSlots: [
              { id: 'AM', start: '09:00:00', end: '14:00:00' },
              { id: 'PM', start: '14:00:00', end: '18:00:00' },
            ],
            workforceTeams: [{ timeSlots: slots }],
          },
        ],
      };
    },
  },
} satisfies Operations;
