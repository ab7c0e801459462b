import { handOverStatus } from './whatsapp.page';

it.each([
  ['broadband', 'CREATED', false, 'WA_DEFAULT'],
  ['broadband', 'RESET_SOLVED', false, 'WHATSAPP'],
  ['broadband', 'FAULT', false, null],
  ['cableTv', 'RESET', false, null],
  ['cableTv', 'RESET', true, 'WA_DEFAULT'],
  ['cableTv', 'REFRESH_SOLVED', false, 'WHATSAPP'],
  ['mobile', 'RESET_TOTAL', false, 'WHATSAPP'],
  ['mobile', '', false, 'WA_DEFAULT'],
  ['broadband', '', false, null],
])('a %s ticket with the status "%s" (over IP: %s) goes to an adviser as: %s', (...about) => {
  const [service, status, isIptv, next] = about;
  expect(handOverStatus(service, status, isIptv)).toBe(next);
});
