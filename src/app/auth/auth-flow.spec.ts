import { getAttemptRecordKey, getRegisterStep, getSmsTemplateCode } from './auth-flow';
import { maskContact } from './contact-text';
import { isTimeInFuture } from '../core/session/lock-times';

it.each([
  ['login', 'sms', '3', 'SMS1'],
  ['register', 'sms', 3, 'SMSC1'],
  ['register', 'email', '1', 'SMS2'],
  ['password-recover', 'phone', '3', 'SMSC3'],
  ['password-recover', 'sms', 3, 'SMS3'],
  ['mail-recover', 'sms', '1', 'SMS4'],
  ['mail-recover', 'mail', '3', 'EMAIL3'],
])(
  'a code for %s by %s to a line of origin %s has the template %s',
  (flow, channel, flag, code) => {
    expect(getSmsTemplateCode(flow, channel, flag)).toBe(code);
  },
);

it.each([
  ['owner', 1, 'step-1-selec-tipo-doc'],
  ['owner', '2', 'step-2-validate-email'],
  ['owner', 3, 'step-sms-code-validate'],
  ['user', '1', 'step-1-enter-phone-number'],
  ['user', 2, 'step-sms-code-validate'],
])('registration of the %s resumes at step %s', (role, step, stepRegister) => {
  expect(getRegisterStep(role, step)).toEqual({ stepRegister });
});

it('stores attempts under a key of their own for each flow, role and reason', () => {
  const keys = [
    getAttemptRecordKey('login', 'owner'),
    getAttemptRecordKey('login', 'user'),
    getAttemptRecordKey('register', 'user', 'noProduct'),
    ...['noProduct', 'blackListDocument', 'blackListEmail', 'registeredDocument'].map((reason) =>
      getAttemptRecordKey('register', 'owner', reason),
    ),
  ];
  expect(new Set(keys).size).toBe(7);
});

it('a lock ends at a full minute', () => {
  const minute = new Date(2024, 0, 5, 9, 7).getTime();
  vi.useFakeTimers({ now: minute + 45_000 });
  expect(isTimeInFuture(minute)).toBe(false);
  expect(isTimeInFuture(minute + 30_000)).toBe(true);
  expect(isTimeInFuture(null)).toBe(false);
  vi.useRealTimers();
});

it.each([
  [true, 'rosa.diaz@mail.example', 'ros*****@mail.example'],
  [true, 'al@mail.example', 'al*****@mail.example'],
  [false, '987 654 321', '987 654 ***'],
  [false, '987654321', '987 654 ***'],
  [false, '98765', '***'],
])('masks a contact (e-mail: %s) %s', (isEmail, contact, masked) => {
  expect(maskContact(isEmail, contact)).toBe(masked);
});
