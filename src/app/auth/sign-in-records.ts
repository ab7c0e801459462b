export type AuthFlow = 'login' | 'register' | 'password-recover' | 'mail-recover';

/** The holder of a document, or the user of one mobile line. */
export type AuthAccess = 'owner' | 'user';

/** What a page of the sign-in flows shows: a step of its own, or a screen that stands in the way. */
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

/** A product as the gateway names it to someone who registers. */
export interface RegisterProduct {
  productType: string;
  mobileNumber?: string;
  /** "3": the customer is only the contact of this line. */
  flagOriginLine?: string;
}

/** The status of a step that asks for a captcha before it sends another code. */
export const CAPTCHA_FIRST = 102;

/** How a step of a flow ended. The page that placed the step decides what follows. */
export interface AuthStepResult {
  /** 200, 100 or 101 for a lock, `CAPTCHA_FIRST`, or the HTTP status of a failed call. */
  status: number | undefined;
  /** Of the code step with 100 and 101: the step to show next. */
  message?: string;
  /** What the step found out. */
  response?: {
    document?: CustomerDocument;
    fullName?: string;
    lastName?: string;
    firstName?: string;
    product?: RegisterProduct[];
    [field: string]: unknown;
  };
  responseCode?: string;
  phoneNumber?: string;
  email?: string;
  jwt?: string;
  remainingAttempts?: number;
  /** "1": offers are welcome. */
  consentValue?: '0' | '1';
  /** Which call failed, for analytics. */
  origen?: string;
  /** What the customer can tell an adviser. */
  codigo_error?: string;
}

/** The customer of the running flow, as its page hands it to every step. */
export interface AuthUserData {
  document: CustomerDocument | null;
  phoneNumber?: string;
  email?: string;
  /** Of the line or address that a recovery code goes to. */
  flagOriginLine?: string;
  phoneOrMail?: string;
  /** The captcha stands between two codes. */
  checkPermission?: boolean;
  password?: string;
  fullName?: string;
  lastName?: string;
  firstName?: string;
  products?: RegisterProduct[];
  consentValue?: '0' | '1';
}

/** Why a registration was refused; each reason counts for itself. */
export type StopReason =
  'noProduct' | 'registeredDocument' | 'blackListDocument' | 'blackListEmail';

/** The failures of one way in, and where it goes on after a stop. */
export interface AccessAttemptRecord {
  flow: AuthFlow;
  access: AuthAccess;
  accessCount?: number;
  /** End of the running lock, in milliseconds. */
  endTimeBlocked?: number | null;
  validationCaptcha?: { accessCountByCaptcha: number; endTimeBlocked?: number | null } | null;
  resumeToStep?: AuthStep;
  /** Who failed: a document, or a mobile number. */
  document?: CustomerDocument | string;
  blockedByService?: boolean;
  /** Recovery leads back to the password by this record; choosing a way in drops it. */
  deleteOnExit?: boolean;
}
