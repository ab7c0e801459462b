import { offeredBy, offeredWithoutFile } from './hub-entries';
import { changeOf } from './outages.service';

const row = (code: string, device?: string, state?: boolean) => ({ code, device, state });

it.each([
  ['nothing of another phone', [row('FAULT_TRACKING', 'ios', true)], []],
  ['what is for every phone', [row('FAULT_TRACKING', undefined, true)], ['FAULT_TRACKING']],
  ['nothing that is not switched on', [row('FAULT_TRACKING')], []],
  [
    'what the later line says',
    [row('DATA_CONSUMPTION', 'ALL', true), row('DATA_CONSUMPTION', 'ALL', false)],
    [],
  ],
  ['only what the app knows', [row('OTHER', 'ALL', true)], []],
])('an Android phone is offered %s', (_, statuses, offered) => {
  expect(offeredBy(statuses, 'android')).toEqual(offered);
});

it('without a file only homes with internet are offered their requests', () => {
  expect(offeredWithoutFile(9)).not.toContain('LINE_REQUEST');
  expect(offeredWithoutFile(2)).toContain('LINE_REQUEST');
});

const change = (requestType: string, day: string) => ({
  requestType,
  plannedStartTime: `${day}T22:30:00-05:00`,
  plannedEndTime: `${day}T23:45:00-05:00`,
});
it.each([
  [
    'a power cut before planned works',
    [change('TTPP', '2026-05-09'), change('CCEE', '2026-05-09')],
    'CCEE',
  ],
  ['nothing of tomorrow', [change('TTPP', '2026-05-10')], undefined],
  [
    'nothing where the first of today is of another kind',
    [change('X', '2026-05-09'), change('TTPP', '2026-05-09')],
    undefined,
  ],
  ['no record without dates', [{ requestType: 'CCEE' }], undefined],
])('tells %s', (_, changes, category) => {
  const notice = changeOf(changes, '1', '2026-05-09');
  expect(notice?.category).toBe(category);
  if (notice) expect([notice.hour1, notice.hour2]).toEqual(['22:30', '23:45']);
});
