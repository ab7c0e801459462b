import {
  AuthAccess,
  AuthFlow,
  AuthStep,
  LoginStep,
  RegisterStep,
  StopReason,
} from './sign-in-records';

const MINUTE = 60_000;

const REGISTER_KEYS: Record<StopReason, string> = {
  noProduct: 'validateStepsAndDataRegisterNoProducts',
  registeredDocument: 'validateStepsAndDataRegisteredDocument',
  blackListDocument: 'validateStepsAndBlackListDocument',
  blackListEmail: 'validateStepsAndBlackListEmail',
};

/** The first steps of a flow; every later one goes on at the last of them. */
const LOGIN_STEPS: Record<AuthAccess, readonly LoginStep[]> = {
  owner: ['step-1-login-document', 'step-2-login-password'],
  user: ['step-1-login-movil', 'step-2-login-sms'],
};
const REGISTER_STEPS: Record<AuthAccess, readonly RegisterStep[]> = {
  owner: ['step-1-selec-tipo-doc', 'step-2-validate-email', 'step-sms-code-validate'],
  user: ['step-1-enter-phone-number', 'step-sms-code-validate'],
};

/** Where the failures of one way in are stored. */
export function getAttemptRecordKey(
  flow: AuthFlow,
  access: AuthAccess,
  reason: StopReason = 'registeredDocument',
): string {
  if (flow !== 'register')
    return `validateStepsAndDataLogin${access === 'owner' ? 'Owner' : 'User'}`;
  return access === 'user' ? 'validateStepsAndDataRegisterUser' : REGISTER_KEYS[reason];
}

export function getLoginStep(access: AuthAccess, step: number): AuthStep {
  return { stepLogin: nth(LOGIN_STEPS[access], step) };
}

export function getRegisterStep(access: AuthAccess, step: number): AuthStep {
  return { stepRegister: nth(REGISTER_STEPS[access], step) };
}

function nth<T>(steps: readonly T[], step: number): T {
  return steps[step - 1] ?? steps.at(-1)!;
}

/** The end of a lock that starts now. Locks last whole minutes: one set at 10:00:50 ends at 10:15. */
export function lockEnd(): number {
  return startOfMinute() + 15 * MINUTE;
}

export function isTimeInFuture(time?: number | null): boolean {
  return !!time && time > startOfMinute();
}

function startOfMinute(): number {
  return Math.floor(Date.now() / MINUTE) * MINUTE;
}
