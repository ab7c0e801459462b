import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { localTime } from '../core/dates';
import { lockedUsers, storeLockedUsers } from '../core/session/locked-users';
import { SessionEvents } from '../core/session/session-events';
import { noteInventoryDepth } from '../core/session/signed-in';
import { StorageService } from '../core/storage/storage.service';
import { StoredValue } from '../core/storage/stored-value';
import { getAttemptRecordKey, getLoginStep, getRegisterStep } from './auth-flow';
import { FlowAddress, otpBlockingKey } from './flow-address';
import { isTimeInFuture, lockEnd } from '../core/session/lock-times';
import {
  AccessAttemptRecord,
  AuthAccess,
  AuthFlow,
  AuthStep,
  AuthUserData,
  ScreenLockStep,
  StopReason,
} from './sign-in-records';

const DIMENSIONS = [
  'documento',
  'tipo_documento',
  'numero_cliente',
  'tipo_login',
  'tipo_registro',
  'correo',
  'origen',
  'tiempo_carga',
  'error_descripcion',
  'tipo_numero',
];

/** Storage key of the documents and numbers that need a captcha before their next code. */
const CAPTCHAS_DUE = 'captchasOwed';

/** Storage key of the document or number for which the last code was sent. */
const SENT_TO = 'codeSentTo';

/** Number of failures after which a flow is locked. */
export const ATTEMPTS_ALLOWED = 5;

/** Storage keys of the locks on recovery codes. Each of them also locks the owner's sign-in and registration. */
const RECOVERY_LOCKS = [
  'SmsBlockingTimecambio_clave',
  'SmsBlockingTimecambio_correo',
  'EmailBlockingTimecambio_clave',
  'EmailBlockingTimecambio_correo',
];

const OWNER_STOPPERS: Partial<Record<StopReason, ScreenLockStep>> = {
  noProduct: 'step-screen-lock-non-registered',
  registeredDocument: 'step-screen-account-existing',
};

export interface Failure {
  flow: AuthFlow;
  access: AuthAccess;
  document: AccessAttemptRecord['document'];
  /** The step that failed; a failed captcha has none. */
  step?: AuthStep;
  reason?: StopReason;
  /** True when the gateway has locked the account: the app notes the lock, but counts no failure. */
  blockedByService?: boolean;
}

/**
 * Shared by all steps of the sign-in flows. Above all it counts the failures of each flow, separately for owners and
 * users: from the second on, a captcha comes before the next try, and the fifth locks the flow for a quarter of an
 * hour.
 */
@Injectable({ providedIn: 'root' })
export class AuthToBeService {
  private readonly storage = inject(StorageService);
  private readonly analytics = inject(AnalyticsService);
  private readonly records = new Map<string, StoredValue<AccessAttemptRecord>>();
  /** End of each lock by contact, in memory only: the storage must not reveal which lines belong to a document. */
  private readonly lockedContacts = new Map<string, number>();

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.records.forEach((record) => record.reset()));
  }

  /** The stored failures of a flow, for owners or users. A registration has a record for each `reason`. */
  attempts(flow: AuthFlow, access: AuthAccess, reason?: StopReason) {
    const key = getAttemptRecordKey(flow, access, reason);
    if (!this.records.has(key)) this.records.set(key, new StoredValue(this.storage, key));
    return this.records.get(key)!;
  }

  /** Counts a failure of the sign-in, and returns the screen to show. */
  validateAccessAttemptsLogin(failure: Failure): AuthStep {
    const isOwner = failure.access === 'owner';
    return this.count(
      failure,
      isOwner ? 'step-screen-lock-non-registered' : 'step-screen-account-existing',
    );
  }

  /** Counts a failure of the registration, and returns the screen to show. */
  validateAccessAttemptsRegister(failure: Failure): AuthStep {
    const { access, reason } = failure;
    const ofOwner = (reason && OWNER_STOPPERS[reason]) ?? 'step-lock-screen-blacklist';
    return this.count(failure, access === 'user' ? 'step-screen-account-existing' : ofOwner);
  }

  /** Counts a wrong answer to the captcha, and returns the new count. The fifth locks the flow. */
  countCaptchaFailure({ flow, access, reason, document }: Failure): number {
    const attempts = this.attempts(flow, access, reason);
    const { accessCountByCaptcha, endTimeBlocked } = attempts.current?.validationCaptcha ?? {};
    const [count, end] = countFailure(accessCountByCaptcha, endTimeBlocked);
    if (end) this.lockUser(idOfFailure(document), end);
    attempts.store({
      ...attempts.current,
      flow,
      access,
      document,
      validationCaptcha: { accessCountByCaptcha: count, endTimeBlocked: end },
      deleteOnExit: false, // otherwise `TypeClientPage` would remove the lock, too
    });
    return count;
  }

  /** Starts a new count of failed codes, unless the last code was for the same customer. Returns whether it did. */
  startCodeCount(userId: string, address: FlowAddress): boolean {
    if (this.storage.getData(SENT_TO) === userId) return false;
    this.storage.setData(SENT_TO, userId);
    this.storage.removeData(otpBlockingKey('Sms', address));
    return true;
  }

  /** Sets the step at which the flow goes on after a captcha; `isReset` forgets the captcha instead. */
  updateStepWhenValidatingCaptcha(
    access: AuthAccess,
    flow: AuthFlow,
    stepOrigin: number,
    isReset = false,
    reason?: StopReason,
  ): void {
    const attempts = this.attempts(flow, access, reason);
    if (!attempts.current) return;
    const step = (flow === 'register' ? getRegisterStep : getLoginStep)(access, stepOrigin);
    attempts.store({
      ...attempts.current,
      ...(isReset ? { validationCaptcha: null } : { resumeToStep: step }),
    });
  }

  setStepsAndValues(record: AccessAttemptRecord, reason?: StopReason): void {
    this.attempts(record.flow, record.access, reason).store(record);
  }

  removeValidatesStepsAndValuesByFlow(
    flow: AuthFlow,
    access: AuthAccess,
    reason?: StopReason,
  ): void {
    this.storage.removeData(getAttemptRecordKey(flow, access, reason));
    this.attempts(flow, access, reason).reset();
  }

  /** True when this document or number needs a captcha before its next code, in any flow and after a restart, too. */
  needsCaptcha(user: AuthUserData): boolean {
    return this.captchasDue.includes(userIdOf(user));
  }

  requireCaptcha(user: AuthUserData): void {
    this.dropCaptcha(user);
    this.storage.setJsonData(CAPTCHAS_DUE, [...this.captchasDue, userIdOf(user)]);
  }

  dropCaptcha(user: AuthUserData): void {
    const others = this.captchasDue.filter((userId) => userId !== userIdOf(user));
    this.storage.setJsonData(CAPTCHAS_DUE, others);
  }

  private get captchasDue(): string[] {
    return this.storage.getJsonData<string[]>(CAPTCHAS_DUE, 'list') ?? [];
  }

  /**
   * Forgets the failures after a success. An accepted document clears only the owner's failures (`accesses`): it proves
   * nothing about mobile numbers. The record of a refused e-mail address stays in the storage.
   */
  removeAllStorageAttempts(accesses: readonly AuthAccess[] = ['owner', 'user']): void {
    for (const access of accesses) {
      this.removeValidatesStepsAndValuesByFlow('login', access);
      this.removeValidatesStepsAndValuesByFlow('register', access);
    }
    this.removeValidatesStepsAndValuesByFlow('register', 'owner', 'noProduct');
    this.removeValidatesStepsAndValuesByFlow('register', 'owner', 'blackListDocument');
    this.attempts('register', 'owner', 'blackListEmail').reset();
    for (const key of RECOVERY_LOCKS) this.storage.removeData(key);
    storeLockedUsers(this.storage, lockedUsers(this.storage)); // drops the locks that have ended
  }

  /** True when the flow is locked for this role, after too many failures, captchas or codes. */
  isLocked(address: FlowAddress, reason?: StopReason): boolean {
    const record = this.attempts(address.flow, address.access, reason).current;
    const codeLocks = [otpBlockingKey('Sms', address)];
    const ends = [record?.endTimeBlocked, record?.validationCaptcha?.endTimeBlocked];
    if (address.access === 'owner') {
      codeLocks.push(...RECOVERY_LOCKS);
      ends.push(this.attempts('register', 'owner', 'blackListEmail').current?.endTimeBlocked);
    }
    ends.push(...codeLocks.map((key) => this.storage.getJsonData<number>(key, 'number')));
    return ends.some(isTimeInFuture);
  }

  /** Locks a document or number in every flow until `end`. `sentTo`: line or e-mail address that got the codes. */
  lockUser(userId: string, end: number, sentTo = userId): void {
    this.lockedContacts.set(sentTo, end);
    storeLockedUsers(this.storage, { ...lockedUsers(this.storage), [userId]: end });
  }

  /** Lifts a lock: the last code was right after all. */
  unlockUser(userId: string): void {
    this.lockedContacts.delete(userId);
    const users = lockedUsers(this.storage);
    delete users[userId];
    storeLockedUsers(this.storage, users);
  }

  isUserLocked({ document, phoneNumber }: AuthUserData): boolean {
    const users = lockedUsers(this.storage);
    return [document?.documentNumber, phoneNumber].some(
      (id) => id && isTimeInFuture(users[id] ?? this.lockedContacts.get(id)),
    );
  }

  /** Only dimensions with a value are sent, and only when `hasDimension` asks for them. */
  setValuesFirebaseService(name: string, parameters: Readonly<Record<string, unknown>> = {}): void {
    const known = parameters['hasDimension'] ? DIMENSIONS.filter((key) => parameters[key]) : [];
    const values = Object.fromEntries(known.map((key) => [key, parameters[key]]));
    void this.analytics.report({ firebasePlain: [name, { ...values, hora: localTime() }] });
  }

  /** Stores `depth`, which start-up sends when it asks for the customer's products. */
  setValueDepthValidateProducConvergent(depth: string): void {
    noteInventoryDepth(this.storage, depth);
  }

  private count(failure: Failure, stopper: ScreenLockStep): AuthStep {
    const { flow, access, reason, document, step, blockedByService } = failure;
    const attempts = this.attempts(flow, access, reason);
    const record = attempts.current;
    const [accessCount, endTimeBlocked] = blockedByService
      ? [record?.accessCount ?? 0, record?.endTimeBlocked]
      : countFailure(record?.accessCount, record?.endTimeBlocked);
    if (endTimeBlocked) this.lockUser(idOfFailure(document), endTimeBlocked);
    const captcha: AuthStep =
      flow === 'login'
        ? { stepLogin: 'step-captcha-validate' }
        : { stepRegister: 'step-captcha-validate' };
    const failed = accessCount ? step : record?.resumeToStep;
    attempts.store({
      flow,
      access,
      document,
      accessCount,
      endTimeBlocked,
      validationCaptcha: record?.validationCaptcha,
      resumeToStep: accessCount > 1 && accessCount < ATTEMPTS_ALLOWED ? captcha : failed,
      blockedByService,
    });
    if (accessCount < ATTEMPTS_ALLOWED) return { screenLockStep: stopper };
    return {
      screenLockStep: flow === 'login' ? 'step-login-screen-blocked' : 'step-screen-blocked',
    };
  }
}

/** Document number or, for the user of a line, mobile number: captchas and locks are stored under it. */
export const userIdOf = ({ document, phoneNumber }: AuthUserData) =>
  document?.documentNumber ?? phoneNumber ?? '';

const idOfFailure = (who: Failure['document']) =>
  typeof who === 'object' ? who.documentNumber : (who ?? '');

/** Text for the last two tries: "Tienes 2 intentos más", "Último intento"; otherwise empty. */
export function triesLeft(count = 0, word = 'intentos'): string {
  return { 3: `Tienes 2 ${word} más`, 4: 'Último intento' }[count] ?? '';
}

/**
 * Returns the count after one more failure, and the end of the lock that the fifth one starts. After a lock, the count
 * starts again at one.
 */
function countFailure(count = 0, end?: number | null): [number, number | null] {
  if (isTimeInFuture(end)) return [count + 1, end!];
  if (count >= ATTEMPTS_ALLOWED) return [1, null];
  return [count + 1, count + 1 === ATTEMPTS_ALLOWED ? lockEnd() : null];
}
