import { failureKind, scanData } from './scan-answer';

const wildcards = (...entries: unknown[]) => JSON.stringify({ wildcards: entries });

it.each([
  ['4020001002', 'docMismatch'],
  ['4020001003', 'docMismatch'],
  ['4020001008', 'docMismatch'],
  ['4020001004', 'docExpired'],
  ['4020001005', 'faceMismatch'],
  ['4020001010', 'faceMismatch'],
  ['4020001001', 'genericError'],
  ['4050001005', 'genericError'],
  ['9999999999', 'genericError'],
])('a scan that fails with the code %s is a %s', (code, kind) => {
  expect(failureKind(scanData({ data: wildcards(`${code}: text`, '4020001004') }))).toBe(kind);
});

it.each([undefined, 'no JSON', 'null', '{}', wildcards(), wildcards(null)])(
  'a failure with the details %s is a general one',
  (data) => expect(failureKind(scanData({ data }))).toBe('genericError'),
);
