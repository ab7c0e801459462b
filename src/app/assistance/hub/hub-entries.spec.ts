import { offeredBy, offeredWithoutFile } from './hub-entries';

const row = (code: string, device?: string, state?: boolean) => ({ code, device, state });

it.each([
  ['no entry for the other kind of phone', [row('FAULT_TRACKING', 'ios', true)], []],
  ['an entry for every phone', [row('FAULT_TRACKING', undefined, true)], ['FAULT_TRACKING']],
  ['no entry that is not switched on', [row('FAULT_TRACKING')], []],
  [
    'no entry that a later line switches off',
    [row('DATA_CONSUMPTION', 'ALL', true), row('DATA_CONSUMPTION', 'ALL', false)],
    [],
  ],
  ['no entry that the app does not know', [row('OTHER', 'ALL', true)], []],
])('an Android phone is offered %s', (_, statuses, offered) => {
  expect(offeredBy(statuses, 'android')).toEqual(offered);
});

it('without the file of the operator, only homes with internet are offered "Solicitudes de mi línea"', () => {
  expect(offeredWithoutFile(9)).not.toContain('LINE_REQUEST');
  expect(offeredWithoutFile(2)).toContain('LINE_REQUEST');
});
