import { CodeSendRequest } from '../core/session/auth-to-be-http.service';
import { getClientTypeFlag, getSmsTemplateCode } from './auth-flow';
import { AuthFlow, CodeChannelOption } from './sign-in-records';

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
