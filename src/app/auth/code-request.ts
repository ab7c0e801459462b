import { CodeSendRequest } from '../core/session/auth-to-be-http.service';
import { getClientTypeFlag, getSmsTemplateCode } from './auth-flow';
import { AuthFlow } from './sign-in-records';

/** A line or an address to which a one-time code can go. */
export interface CodeChannelOption {
  /** The contact, masked: only its owner recognises it. */
  label: string;
  value: string;
  type: 'phone' | 'mail';
  /** "3" marks a line at which the customer is only the contact. */
  flagOriginLine?: string;
}

/** Request for a code to a contact that the gateway itself has offered or accepted. */
export function codeRequest(
  flow: AuthFlow,
  { value, type, flagOriginLine }: Omit<CodeChannelOption, 'label'>,
): CodeSendRequest {
  return {
    userId: '',
    mobilephoneormail: value,
    flagPIU: '0',
    typeMessage: getSmsTemplateCode(flow, type, flagOriginLine) ?? '',
    typeLine: type === 'mail' ? '0' : getClientTypeFlag(flagOriginLine),
  };
}
