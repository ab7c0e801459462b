import { AskedLine } from '../flow-record.service';
import { ResultOutcome } from '../outcomes';
import { RESULT_SCREENS } from './results';

it.each<[ResultOutcome, AskedLine, string]>([
  ['ask_df', { phone: '951000201', name: 'Ana' }, 'línea 951 000 201 de Ana?'],
  ['ask_df', { phone: '951000201' }, 'línea 951 000 201?'],
  ['ask_rn', { phone: '' }, 'reenviar tu invitación?'],
  ['ask_eln', { phone: '' }, 'eliminar la invitación?'],
])('the question %s about %o ends with "%s"', (question, asked, end) => {
  const heading = RESULT_SCREENS[question]({ asked }).heading.replaceAll('\u00a0', ' ');
  expect(heading.endsWith(end)).toBe(true);
});
