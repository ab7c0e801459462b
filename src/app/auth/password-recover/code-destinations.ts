import { maskContact } from '../contact-text';
import { RecoverFlowState } from '../flow-state.store';
import { CodeChannelOption, ValidatedUser } from '../sign-in-records';

const MOBILE = ['mobile', 'mobilenc'];
const NOT_OFFERED = '4';

/**
 * Lists where the code of a recovery can go: to the customer's own line, or to any line when the own one is not listed,
 * and to the e-mail address. Without an own number or any line, the code goes to the e-mail address at once.
 */
export function codeDestinations({
  phoneNumber,
  mailUser,
  product,
}: ValidatedUser): Pick<
  RecoverFlowState,
  'listOptions' | 'infoUser' | 'hasMobileLines' | 'shouldSendOtp'
> {
  const own = phoneNumber?.trim();
  const email = mailUser?.trim();
  const lines = new Map<string, CodeChannelOption>(); // several services may name one number
  for (const { productType, mobileNumber: value, flagOriginLine } of own || !email ? product : [])
    if (value && MOBILE.includes(productType) && flagOriginLine !== NOT_OFFERED)
      if (!lines.has(value))
        lines.set(value, {
          label: maskContact(false, value),
          value,
          type: 'phone',
          flagOriginLine,
        });

  const address: CodeChannelOption[] = email
    ? [{ label: maskContact(true, email), value: email, type: 'mail' }]
    : [];
  if (!lines.size)
    return { listOptions: [], infoUser: address[0], hasMobileLines: false, shouldSendOtp: true };
  const ownLine = lines.get(own!);
  return {
    listOptions: [...(ownLine ? [ownLine] : lines.values()), ...address],
    hasMobileLines: true,
  };
}
