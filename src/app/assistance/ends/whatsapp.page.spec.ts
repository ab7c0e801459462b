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
])(
  'when an adviser takes over a %s ticket with the status "%s" (over IP: %s), the app writes: %s',
  (...about) => {
    const [service, status, isIptv, next] = about;
    expect(handOverStatus(service, status, isIptv)).toBe(next);
  },
);
