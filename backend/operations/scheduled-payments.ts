import { localKeys } from '../../src/environments/local-keys.ts';
import type { Call, Operations } from '../operation.ts';
import { refusal } from '../operation.ts';

const { pagePath, debitPath, offerPath } = localKeys.schedulePayment;

type Asked = Omit<Call, 'customer'>;

const who = ({ user, journey }: Asked) =>
  Object.values(journey.customers).find(({ products }) =>
    products.some(({ identifier }) => identifier === user),
  );

/** Operations for bills that are paid by a schedule. */
export default {
  [`GET ${debitPath}`]: {
    headers: 'schedulePayment',
    who,
    answer: ({ query, user, customer }) => {
      const product = customer.products.find(({ identifier }) => identifier === user);
      const [bill] = customer.bills[user] ?? [];
      const isRight =
        query.get('accountId') === product?.['accountCode'] &&
        [bill?.dueDate, bill?.['invoiceDate']].includes(query.get('fechaVencimiento') ?? '');
      if (!isRight) return refusal(400, '400', 'no such bill');
      const { isOn, isPaying } = customer.schedules?.[user] ?? {};
      return {
        body: {
          showNormalMessage: !!isOn,
          showInProcessMessage: !!isPaying,
          availableToSchedulePayment: !isOn && !isPaying,
        },
      };
    },
  },
  [`POST ${offerPath}`]: {
    headers: 'schedulePayment',
    who,
    answer: ({ user, customer }) => ({ body: !!customer.schedules?.[user]?.isOffered }),
  },
  [`POST ${pagePath}`]: {
    headers: 'schedulePayment',
    who,
    answer: ({ body, user, customer, origin }) => {
      const product = customer.products.find(({ identifier }) => identifier === user);
      const isRight =
        body['line'] === user &&
        body['customerId'] === product?.['subscriberCode'] &&
        body['financialAccount'] === product?.['accountCode'] &&
        body['viewId'] === 'pago_programado_consulta' &&
        /^(\d\d|-)$/.test(String(body['dueDate']));
      if (!isRight || !customer.schedules?.[user]?.isOffered)
        return refusal(400, '400', 'no such schedule');
      return { body: { url: `${origin.pages}/programado?dia=${String(body['dueDate'])}` } };
    },
  },
} satisfies Operations;
