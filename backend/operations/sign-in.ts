import type { Customer } from '../customer.ts';
import type { Call, Operations } from '../operation.ts';
import { refusal } from '../operation.ts';
import { readToken, signInToken } from '../tokens.ts';

type Asked = Pick<Call, 'body' | 'journey'>;

function byDocument({ body, journey }: Asked): Customer | undefined {
  return Object.values(journey.customers).find(
    (customer) =>
      customer.documentNumber === body['userId'] &&
      customer.documentType === body['documentType'] &&
      !customer.hasNoAccount,
  );
}

/** Way in which the session began; refreshing it changes nothing. */
const accessMethod = ({ loginType }: Call['body']) => (loginType === 'doc' ? 'document' : 'otp');

/** Operations of the sign-in gateway, which checks passwords and issues tokens. */
export default {
  'POST api-ne-customer-userlogin-oc/v1/logindocument': {
    headers: 'signIn',
    who: byDocument,
    answer: ({ body, customer }) => {
      if (customer.locked) return refusal(423, '423', 'Usuario bloqueado');
      if (body['flagValidate'] === '0') return { body: {} };
      return body['password'] === customer.password
        ? { body: { jwt: signInToken(customer) } }
        : refusal(400, '201', 'Contraseña incorrecta');
    },
  },
  'POST api-ne-customer-usersecurity-oc/v1/refreshtoken': {
    headers: 'signIn',
    who: byDocument,
    answer: ({ body, customer }) =>
      readToken(String(body['refreshToken']), 'refresh')?.sub === customer.documentNumber
        ? { body: { jwt: signInToken(customer, { accessMethod: accessMethod(body) }) } }
        : refusal(400, '203', 'Error 203'),
  },
} satisfies Operations;
