import { TestBed } from '@angular/core/testing';
import { AuthToBeService } from './auth-to-be.service';
import { FlowAddress } from './flow-address';
import { AuthStep } from './sign-in-records';

const document = { documentType: 'DNI', documentNumber: '87654321' } as const;
const step: AuthStep = { stepLogin: 'step-1-login-document' };
const owner = { flow: 'login', access: 'owner', document } as const;
const address: FlowAddress = { ...owner, stepOrigin: 1, flowWord: 'login', accessWord: 'titular' };
const at = (time: string) => vi.setSystemTime(new Date(`2026-03-09T${time}`));

let limiter: AuthToBeService;
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'] });
  limiter = TestBed.inject(AuthToBeService);
});
afterEach(() => vi.useRealTimers());

it('the first failure leads back to the step, the second to a captcha, the fifth to a lock', () => {
  const failAt = (time: string) => {
    at(time);
    const shown = Object.values(limiter.validateAccessAttemptsLogin({ ...owner, step }))[0];
    const { accessCount, resumeToStep } = limiter.attempts('login', 'owner').current!;
    return [accessCount, shown, Object.values(resumeToStep!)[0]];
  };
  const help = 'step-screen-lock-non-registered';
  expect(failAt('10:00:00')).toEqual([1, help, 'step-1-login-document']);
  expect(failAt('10:00:10')).toEqual([2, help, 'step-captcha-validate']);
  expect(failAt('10:00:20')).toEqual([3, help, 'step-captcha-validate']);
  expect(failAt('10:00:30')).toEqual([4, help, 'step-captcha-validate']);
  expect(failAt('10:00:50')).toEqual([5, 'step-login-screen-blocked', 'step-1-login-document']);
  at('10:14:59');
  expect(limiter.isLocked(address)).toBe(true);
  at('10:15:00');
  expect(limiter.isLocked(address)).toBe(false);
  expect(failAt('10:15:00')).toEqual([1, help, 'step-1-login-document']);
});

it('a lock that was set while the clock was a day ahead is over when the clock is right', () => {
  vi.setSystemTime(new Date('2026-03-10T10:00:00'));
  for (let i = 0; i < 5; i++) limiter.validateAccessAttemptsLogin({ ...owner, step });
  expect(limiter.isLocked(address)).toBe(true);
  at('10:00:00');
  expect(limiter.isLocked(address)).toBe(false);
});

it('notes that the gateway has locked an account, but counts no failure', () => {
  limiter.validateAccessAttemptsLogin({ ...owner, step, blockedByService: true });
  expect(limiter.attempts('login', 'owner').current).toMatchObject({
    accessCount: 0,
    blockedByService: true,
  });
});

it('counts wrong captchas separately; a right one leads back to the interrupted step', () => {
  at('10:00:00');
  limiter.validateAccessAttemptsLogin({ ...owner, step });
  const counts = [1, 2, 3, 4, 5].map(() => limiter.countCaptchaFailure(owner));
  expect(counts).toEqual([1, 2, 3, 4, 5]);
  expect(limiter.attempts('login', 'owner').current?.accessCount).toBe(1);
  expect(limiter.isLocked(address)).toBe(true);
  limiter.updateStepWhenValidatingCaptcha('owner', 'login', 2);
  expect(limiter.attempts('login', 'owner').current?.resumeToStep).toEqual({
    stepLogin: 'step-2-login-password',
  });
  limiter.updateStepWhenValidatingCaptcha('owner', 'login', 1, true);
  expect(limiter.isLocked(address)).toBe(false);
});

it.each([
  ['user', undefined, 'step-screen-account-existing'],
  ['owner', 'noProduct', 'step-screen-lock-non-registered'],
  ['owner', 'registeredDocument', 'step-screen-account-existing'],
  ['owner', 'blackListEmail', 'step-lock-screen-blacklist'],
] as const)('a refused registration of the %s (%s) shows %s', (access, reason, screenLockStep) =>
  expect(
    limiter.validateAccessAttemptsRegister({ flow: 'register', access, reason, document }),
  ).toEqual({ screenLockStep }),
);

it('after a success only a refused e-mail address and the locked documents stay stored', () => {
  at('10:00:00');
  const refused = { flow: 'register', access: 'owner', document } as const;
  for (let i = 0; i < 5; i++) {
    limiter.validateAccessAttemptsLogin({ ...owner, step });
    limiter.validateAccessAttemptsRegister({ ...refused, reason: 'blackListEmail' });
  }
  localStorage.setItem('SmsBlockingTimecambio_clave', '4'); // wrong codes of a recovery
  limiter.removeAllStorageAttempts();
  expect(limiter.attempts('login', 'owner').current).toBeNull();
  expect(Object.keys(localStorage).sort()).toEqual([
    'lockedUsers',
    'validateStepsAndBlackListEmail',
  ]);
  expect(limiter.isLocked(address)).toBe(true);
  expect(limiter.isUserLocked({ document })).toBe(true);
});

it.each([
  ['SmsBlockingTimelogintitular', true],
  ['SmsBlockingTimecambio_clave', true],
  ['SmsBlockingTimeloginusuario', false],
])('a lock on codes under the key %s also locks the sign-in by document: %s', (key, isLocked) => {
  at('10:00:00');
  localStorage.setItem(key, String(Date.now() + 60_000));
  expect(limiter.isLocked(address)).toBe(isLocked);
  localStorage.setItem(key, '4'); // four wrong codes: no lock yet
  expect(limiter.isLocked(address)).toBe(false);
});
