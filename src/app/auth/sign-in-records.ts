export type AuthFlow = 'login' | 'register' | 'password-recover' | 'mail-recover';

/** An owner signs in with a document, a user with the number of one mobile line. */
export type AuthAccess = 'owner' | 'user';

/** What a page of the sign-in flows shows: one of its steps, or a screen that stops the customer. */
export type AuthStep =
  { stepLogin: LoginStep } | { stepRegister: RegisterStep } | { screenLockStep: ScreenLockStep };

export type LoginStep =
  | 'step-1-login-document'
  | 'step-2-login-password'
  | 'step-1-login-movil'
  | 'step-2-login-sms'
  | 'step-captcha-validate';

export type RegisterStep =
  | 'step-1-selec-tipo-doc'
  | 'step-2-validate-email'
  | 'step-3-enter-password'
  | 'step-select-list-option'
  | 'step-1-enter-phone-number'
  | 'step-sms-code-validate'
  | 'step-captcha-validate'
  | 'step-success';

export type ScreenLockStep =
  | 'step-login-screen-blocked'
  | 'step-screen-blocked'
  | 'step-lock-screen-blacklist'
  | 'step-screen-lock-non-registered'
  | 'step-screen-account-existing'
  | 'step-unassociated-mobile-number'
  | 'step-unexpected-error-screen';

export interface CustomerDocument {
  documentType: 'DNI' | 'CE';
  documentNumber: string;
}

/** A product in the gateway's answer to somebody who registers. */
export interface RegisterProduct {
  productType: string;
  mobileNumber?: string;
  /** "3" when the customer is only the contact of this line. */
  flagOriginLine?: string;
}

/** A customer whom the gateway knows by the document, with lines and e-mail address. */
export interface ValidatedUser {
  fullName?: string;
  lastName?: string;
  firstName?: string;
  product: RegisterProduct[];
  /** "200" when a recovery has found the customer. */
  responseCode?: string;
  /** The customer's own number; a blank when there is none. */
  phoneNumber?: string;
  mailUser?: string;
}

/** A line or an address to which a one-time code can go. */
export interface CodeChannelOption {
  /** The contact, masked: only its owner recognises it. */
  label: string;
  value: string;
  type: 'phone' | 'mail';
  /** "3" marks a line at which the customer is only the contact. */
  flagOriginLine?: string;
}

/** Report of a step whose call has failed, or whose answer cannot be read. */
export interface FailedCall {
  as: 'failed';
  /** True when the gateway has locked the account. */
  isBlocked: boolean;
  /** Name of the call, for analytics. */
  origen?: string;
  /** Code that the customer can tell an adviser. */
  codigo_error: string;
  /** True when the registration got no answer: the account may exist all the same. */
  isUnsure?: boolean;
}

/** Why the gateway refuses a document, a number or an e-mail address. */
export type Refusal = StopReason | 'unknown' | 'registeredEmail';

type Ended<As> = As extends 'refused' ? { as: As; reason: Refusal } : { as: As };

/**
 * How a step of a flow ended, with its result. The page that placed the step decides what follows. "locked": too many
 * failures on this phone; "captcha": the customer has to solve one before the next code.
 */
export type AuthStepResult<Outcome, Found = unknown> = (Ended<Outcome> | FailedCall) & Found;

type Consent = Pick<AuthUserData, 'consentValue'>;

export type DocumentResult = AuthStepResult<
  'accepted' | 'refused' | 'locked',
  Consent & { response: { document: CustomerDocument } & Partial<ValidatedUser> }
>;
export type NumberResult = AuthStepResult<
  'accepted' | 'refused' | 'locked' | 'captcha',
  { phoneNumber: string }
>;
export type EmailResult = AuthStepResult<'accepted' | 'refused', Consent & { email: string }>;
export type OptionResult = AuthStepResult<'accepted' | 'locked', { response: CodeChannelOption }>;
/** Result of the step for a code. With "open", the step stays on the screen. */
export type CodeResult =
  | AuthStepResult<'accepted' | 'locked' | 'captcha', { jwt?: string }>
  | { as: 'open'; after: 'wrong' | 'expired' | 'newCode' };
export type CaptchaResult = AuthStepResult<'accepted' | 'locked'>;

/** The customer of the running flow, as its page hands it to every step. */
export interface AuthUserData {
  document: CustomerDocument | null;
  phoneNumber?: string;
  email?: string;
  /** "3" when the customer is only the contact of the line that a recovery code goes to. */
  flagOriginLine?: string;
  phoneOrMail?: string;
  password?: string;
  fullName?: string;
  lastName?: string;
  firstName?: string;
  products?: RegisterProduct[];
  /** "1" when the customer welcomes offers. */
  consentValue?: '0' | '1';
}

/** Why a registration was refused. The failures of each reason are counted separately. */
export type StopReason =
  'noProduct' | 'registeredDocument' | 'blackListDocument' | 'blackListEmail';

/** The failures of a flow, for owners or users, and the step at which the customer goes on. */
export interface AccessAttemptRecord {
  flow: AuthFlow;
  access: AuthAccess;
  accessCount?: number;
  /** End of the running lock, in milliseconds. */
  endTimeBlocked?: number | null;
  validationCaptcha?: { accessCountByCaptcha: number; endTimeBlocked?: number | null } | null;
  resumeToStep?: AuthStep;
  /** The document or mobile number that failed. */
  document?: CustomerDocument | string;
  blockedByService?: boolean;
  /** True for a record that only leads back to the password after a recovery; `TypeClientPage` drops it. */
  deleteOnExit?: boolean;
}
