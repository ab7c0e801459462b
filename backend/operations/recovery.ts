import type { Call, Operations, Reply } from '../operation.ts';
import { refusal } from '../operation.ts';
import { signInToken } from '../tokens.ts';
import { owns } from './codes.ts';
import { byDocument } from './registration.ts';

/** Refuses to change an account, unless the last accepted code was sent to its owner. */
function refuseStranger({ body, customer, journey }: Call): Reply | undefined {
  if (body['userId'] !== customer.documentNumber) return refusal(400, '400', 'userId no es válido');
  return owns(customer, journey.codeAcceptedFor)
    ? undefined
    : refusal(403, '403', 'El código era de otra persona');
}

/** Operations for customers who cannot sign in, and change password or address. */
export default {
  'POST api-ne-customer-userchangepassword-oc/v1/changepassword': {
    headers: 'signIn',
    who: byDocument,
    answer: (call) => {
      const password = String(call.body['newpassword']);
      if (!/^\d{6}$/.test(password)) return refusal(400, '400', 'newpassword no es válido');
      const refused = refuseStranger(call);
      if (refused) return refused;
      call.customer.password = password;
      return { body: { jwt: signInToken(call.customer) } };
    },
  },
  'POST api-ne-customer-userchangemail-oc/v1/changemail': {
    headers: 'signIn',
    who: byDocument,
    answer: (call) => {
      const mail = String(call.body['newmail']);
      if (!/^\S+@\S+$/.test(mail)) return refusal(400, '400', 'newmail no es válido');
      const refused = refuseStranger(call);
      if (refused) return refused;
      call.customer.email = mail;
      return { body: {} };
    },
  },
} satisfies Operations;
