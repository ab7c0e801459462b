import { offeredBy, offeredWithoutFile } from './hub-entries';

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

it('without the file of the operator, only homes with internet are offered "Solicitudes de mi línea"', () => {
  expect(offeredWithoutFile(9)).not.toContain('LINE_REQUEST');
  expect(offeredWithoutFile(2)).toContain('LINE_REQUEST');
});
