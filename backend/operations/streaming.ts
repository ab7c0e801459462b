import type { Customer, StreamingAccount } from '../customer.ts';
import { HUB, listenerToken } from '../hub.ts';
import type { Call, Operations, Reply } from '../operation.ts';
import { refusal } from '../operation.ts';
import { documentTypeOf } from './identity.ts';

const accounts = 'api-ne-portalpublico-managementgdazentaps-oc/v2/';

/**
 * Service for which an account is, from its alias: "DNI-52511111-15100001". Undefined when it is not this
 * customer's.
 */
function lineOf(customer: Customer, alias: unknown): string | undefined {
  const start = `${documentTypeOf(customer)}-${customer.documentNumber}-`;
  const line = String(alias).startsWith(start) ? String(alias).slice(start.length) : '';
  return customer.products.some(({ subProducts }) =>
    (subProducts as { publicId: string }[]).some(({ publicId }) => publicId === line),
  )
    ? line
    : undefined;
}

const accountAt = (customer: Customer, alias: unknown): StreamingAccount | undefined =>
  customer.streamingAccounts?.[lineOf(customer, alias) ?? ''];

const none: Reply = { body: { codeResponse: '1', exceptionAppCode: '04', subscription: [] } };
const fine = (more: object = {}): Reply => ({ body: { codeResponse: '0', ...more } });

/** Answers of the one operation for all queries, by the code that the app sends. */
const INFO: Readonly<Record<string, (call: Call) => Reply>> = {
  CC: ({ query, customer }) => {
    const line = query.get('telephone') ?? '';
    const account = customer.streamingAccounts?.[line];
    if (query.get('document') !== customer.documentNumber || !line)
      return refusal(400, '400', 'not a line of this customer');
    if (!account?.isRecorded) return none;
    const alias = `${documentTypeOf(customer)}-${customer.documentNumber}-${line}`;
    const known = {
      aditionalInfo12: customer.documentNumber,
      aditionalInfo14: line,
      aditionalInfo16: account.email,
      aditionalInfo17: account.isActive ? 'ACTIVO' : 'SUSPENDIDO',
      aditionalInfo18: `ID-${alias}`,
      aditionalInfo20: alias,
    };
    return fine({ subscription: [known] });
  },
  CS: ({ query, customer }) => {
    const account = accountAt(customer, query.get('aditionalInfo1')?.replace('ID-', ''));
    if (!account) return none;
    return fine({ subscription: account.service ? [{ productService: account.service }] : [] });
  },
  CPS: ({ query, customer }) => {
    const account = accountAt(customer, query.get('aditionalInfo1'));
    const [service] = (query.get('aditionalInfo2') ?? '').split('|');
    if (!account || !service) return refusal(404, '404', 'unknown account, or no offer');
    account.service = service;
    return fine({ aditionalInfo2: 'ZTV-1001;ZTV-1002' });
  },
  RU: ({ query, customer }) => {
    const account = accountAt(customer, query.get('aditionalInfo1'));
    const fields = (query.get('aditionalInfo2') ?? '').split('|');
    if (!account?.isActive || fields.length !== 13 || fields[11] !== account.email)
      return refusal(400, '400', 'the record does not fit the account');
    account.isRecorded = true;
    return fine();
  },
  BU: ({ query, customer }) =>
    lineOf(customer, query.get('aditionalInfo1')) ? fine() : refusal(404, '404', 'unknown account'),
};

/** Operation that switches the service of an account on or off. */
const switches =
  (isActive: boolean) =>
  ({ body, customer }: Call): Reply => {
    const { alias } = (body['userId'] ?? {}) as { alias?: string };
    const account = accountAt(customer, alias);
    if (!account || body['serviceId'] !== '10') return refusal(404, '404', 'unknown account');
    if (!isActive && !account.isActive) return refusal(400, '400', 'nothing is switched on');
    account.isActive = isActive;
    return { body: {} };
  };

/** Operations for the accounts of the brand's streaming service, and for the announcement of its purchases. */
export default {
  'GET api-ne-portalpublico-managementgda104ps-oc/v2/accounts': {
    headers: 'convergent',
    answer: (call) =>
      INFO[call.query.get('aditionalInfo10') ?? '']?.(call) ??
      refusal(400, '400', 'unknown operation'),
  },
  [`POST ${accounts}users`]: {
    headers: 'convergent',
    answer: ({ body, customer, journey }) => {
      const { userNickName, email, userPassword } = (body['userCreation'] ?? {}) as {
        userNickName?: { alias?: string };
        email?: string;
        userPassword?: string;
      };
      const line = lineOf(customer, userNickName?.alias);
      if (!line || !email || !/^([0-9a-f]{32})+$/.test(userPassword ?? ''))
        return refusal(400, '400', 'no line, no address, or a password in the clear');
      const refused = (code: string, why: string): Reply => ({
        status: 400,
        body: { exceptionText: `GDA: ${code} USERS: ${why}` },
      });
      if (customer.streamingAccounts?.[line]) return refused('74701', 'the account exists');
      const isTaken = Object.values(journey.customers).some((other) =>
        Object.values(other.streamingAccounts ?? {}).some((account) => account.email === email),
      );
      if (isTaken) return refused('74702', 'the address belongs to another account');
      (customer.streamingAccounts ??= {})[line] = { email };
      return { body: {} };
    },
  },
  [`DELETE ${accounts}users/{alias}`]: {
    headers: 'convergent',
    answer: ({ ids, customer }) => {
      const line = lineOf(customer, ids['alias']);
      if (!line || !customer.streamingAccounts?.[line])
        return refusal(404, '404', 'unknown account');
      delete customer.streamingAccounts[line];
      return { body: {} };
    },
  },
  [`POST ${accounts}services`]: { headers: 'convergent', answer: switches(true) },
  [`POST ${accounts}deActivateService`]: { headers: 'convergent', answer: switches(false) },
  [`PUT ${accounts}services`]: {
    headers: 'convergent',
    answer: ({ body, customer }) => {
      const { alias } = (body['userId'] ?? {}) as { alias?: string };
      return accountAt(customer, alias)?.isActive && body['productPurchaseInfo']
        ? { body: {} }
        : refusal(400, '400', 'no active account, or nothing for it');
    },
  },
  'GET api-ne-customer-transactionnotification-oc/v1/notificationParameters': {
    headers: 'convergent',
    answer: ({ query, customer }) => {
      const owner = `-${documentTypeOf(customer)}-${customer.documentNumber}`;
      const line = (query.get('userId') ?? '').replace(owner, '');
      return customer.products.some(({ identifier }) => identifier === line)
        ? { body: { connectionUrl: HUB, accessToken: listenerToken(customer, line) } }
        : refusal(404, '404', 'not a line of this customer');
    },
  },
} satisfies Operations;
