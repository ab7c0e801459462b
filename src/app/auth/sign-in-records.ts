/** What a page of the sign-in flows shows: a step of its own, or a screen that stands in the way. */
export type AuthStep =
  { stepLogin: LoginStep } | { stepRegister: string } | { screenLockStep: ScreenLockStep };

export type LoginStep =
  | 'step-1-login-document'
  | 'step-2-login-password'
  | 'step-1-login-movil'
  | 'step-2-login-sms'
  | 'step-captcha-validate';

export type ScreenLockStep =
  | 'step-login-screen-blocked'
  | 'step-screen-lock-non-registered'
  | 'step-screen-account-existing'
  | 'step-unexpected-error-screen';

export interface CustomerDocument {
  documentType: 'DNI' | 'CE';
  documentNumber: string;
}

/** How a step of a flow ended. The page that placed the step decides what follows. */
export interface AuthStepResult {
  /** 200, 100 for a running lock, or the HTTP status of a failed call. */
  status: number | undefined;
  message?: string;
  response?: { document?: CustomerDocument };
  responseCode?: string;
  phoneNumber?: string;
  jwt?: string;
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
  flagOriginLine?: string;
  phoneOrMail?: string;
  checkPermission?: boolean;
}
