import { topUpSwitches } from './top-up-switches';

const page = '/intranet/maintenance-intranet/pay-amounttoup-broke-';
const on = (elementCode?: string | null) => ({ elementCode, elementState: true });

it.each([
  ['nothing', undefined, true, undefined],
  ['a button that is off', [{ elementCode: null, elementState: false }], false, undefined],
  ['one error', [on('ERROR_APP')], true, `${page}app`],
  ['an error that is off', [{ elementCode: 'ERROR_WEB', elementState: false }], true, undefined],
  ['two errors', [on('ERROR_APP'), on('ERROR_WEB')], true, `${page}all`],
  ['two errors, then no code', [on('ERROR_APP'), on('ERROR_WEB'), on()], true, `${page}all`],
  ['an error, then no code', [on('ERROR_APP'), on()], true, undefined],
  ['the banner’s switch', [on('BANNER-HOME-RP')], true, undefined],
])('the widget has %s', (_, elements, hasButton, broken) => {
  expect(topUpSwitches(elements)).toEqual({ hasButton, broken });
});
