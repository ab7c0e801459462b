import { AuthStep } from './sign-in-records';

// Flows are "login", "register", "password-recover" and "mail-recover", as their addresses name them.
// The "owner" of a service signs in with a document, the "user" of a mobile line with its number.

type LineOrigin = string | number | null | undefined;

const isSentToPhone = (channel: string) => channel === 'sms' || channel === 'phone';

/** Template (`typeMessage`) of the message with a one-time code. */
export function getSmsTemplateCode(
  flow: string,
  channel: string,
  flagOriginLine?: LineOrigin,
): string | undefined {
  switch (flow) {
    case 'login':
      return 'SMS1';
    case 'register':
      return String(flagOriginLine) === '3' ? 'SMSC1' : 'SMS2';
    case 'password-recover':
      if (!isSentToPhone(channel)) return 'EMAIL3';
      return flagOriginLine === '3' ? 'SMSC3' : 'SMS3';
    case 'mail-recover':
      if (!isSentToPhone(channel)) return 'EMAIL3'; // codes by mail have no fourth template
      return flagOriginLine === '3' ? 'SMSC4' : 'SMS4';
    default:
      return undefined;
  }
}

/** `typeLine` of a code that goes to a phone: "1" for a line at which the customer is only the contact. */
export const getClientTypeFlag = (flagOriginLine: LineOrigin) =>
  String(flagOriginLine) === '3' ? '1' : '0';

const ROLE_LABELS: Readonly<Record<string, string>> = { owner: 'titular', user: 'usuario' };
const FLOW_LABELS: Readonly<Record<string, string>> = {
  register: 'registro',
  login: 'login',
  'password-recover': 'cambio_clave',
};

/** Role and flow as analytics name them; storage keys are built from them as well. */
export const getClientTypeLabel = (role: string) => ROLE_LABELS[role] ?? '';
export const getAuthFlowLabel = (flow: string) => FLOW_LABELS[flow] ?? 'cambio_correo';

/** Name of a step: "step-1-login-document". */
export const stepName = (step: AuthStep) => Object.values(step)[0];

/** Step of a registration by its `stepOrigin`: the first one, or the one that follows a captcha. */
export function getRegisterStep(role: string, step: number | string): AuthStep {
  const isOwner = role === 'owner';
  if (Number(step) === 1)
    return { stepRegister: isOwner ? 'step-1-selec-tipo-doc' : 'step-1-enter-phone-number' };
  if (Number(step) === 2 && isOwner) return { stepRegister: 'step-2-validate-email' };
  return { stepRegister: 'step-sms-code-validate' };
}

export function getLoginStep(role: string, step: number | string): AuthStep | undefined {
  const isFirst = Number(step) === 1;
  if (role === 'owner')
    return { stepLogin: isFirst ? 'step-1-login-document' : 'step-2-login-password' };
  if (role === 'user') return { stepLogin: isFirst ? 'step-1-login-movil' : 'step-2-login-sms' };
  return undefined;
}

const REGISTER_RECORDS: Readonly<Record<string, string>> = {
  noProduct: 'validateStepsAndDataRegisterNoProducts',
  blackListDocument: 'validateStepsAndBlackListDocument',
  blackListEmail: 'validateStepsAndBlackListEmail',
};

/** Key under which a flow's failed attempts are stored. */
export function getAttemptRecordKey(flow: string, role: string, reason = ''): string {
  if (flow !== 'register') return `validateStepsAndDataLogin${role === 'owner' ? 'Owner' : 'User'}`;
  if (role === 'user') return 'validateStepsAndDataRegisterUser';
  return REGISTER_RECORDS[reason] ?? 'validateStepsAndDataRegisteredDocument';
}
