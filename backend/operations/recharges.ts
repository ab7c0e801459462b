import type { Customer, Product } from '../customer.ts';
import { inDays } from '../days.ts';
import type { Journey } from '../journeys.ts';
import type { Operations } from '../operation.ts';
import { refusal } from '../operation.ts';
import { linesOf } from './codes.ts';

const family = 'api-ne-customermanagement-recharges-oc/v1/recharges/v1/';

/** Line with that number, of any customer: people may top up for others. */
function findLine(
  { customers }: Journey,
  number: unknown,
): { owner: Customer; line: Product } | undefined {
  return Object.values(customers)
    .flatMap((owner) => linesOf(owner).map((line) => ({ owner, line })))
    .find(({ line }) => line.identifier === number);
}

function topUp(owner: Customer, number: string, amount: number): void {
  const { balances } = owner;
  const line = (balances[number] ??= { balances: [] });
  const before = line.prepaidBalance?.amount ?? 0;
  line.prepaidBalance = { amount: before + amount, expirationDays: inDays(30) };
  ((owner.bonuses ??= {})[number] ??= {}).hasSpin = true;
}

/** Operations for the top-ups of mobile lines. */
export default {
  'GET api-ne-customer-webadminbenefitrecharge-oc/v1/benefitrecharge/': {
    headers: 'convergent',
    host: 'gw2',
    answer: ({ origin }) => ({
      body: [7, 10].map((range) => ({
        range,
        context: `Recarga S/ ${range}`,
        imageUrl: `${origin.content}/pictures/recarga-${range}.svg`,
      })),
    }),
  },
  [`POST ${family}pricelist`]: {
    headers: 'convergentTest',
    answer: ({ body, customer }) =>
      linesOf(customer).some(({ identifier }) => identifier === body['identifier'])
        ? { body: [6, 7, 10].map((price) => ({ price })) }
        : refusal(404, '404', 'not a line of this customer'),
  },
  [`POST ${family}searchcustomer`]: {
    headers: 'convergentTest',
    answer: ({ body, journey }) => {
      const found = findLine(journey, body['phone']);
      if (!found) return refusal(404, '404', 'unknown number');
      const codeStatus = found.line.status === 'active' ? '0' : '1';
      return {
        body: { codeStatus, analyticsCode: 'REC-PRE', correlationId: `C${found.line.identifier}` },
      };
    },
  },
  [`POST ${family}getuserinfo`]: {
    headers: 'convergentTest',
    answer: ({ body, journey }) => {
      const found = findLine(journey, body['telefonoContexto']);
      return found
        ? { body: { accountId: found.line['accountCode'] } }
        : refusal(404, '404', 'unknown number');
    },
  },
  [`POST ${family}generatewebviewtoken`]: {
    headers: 'convergentTest',
    answer: ({ body, customer, journey, origin }) => {
      const found = findLine(journey, body['itemId']);
      const amount = Number(body['amount']);
      const isRight =
        found &&
        body['accountId'] === found.line['accountCode'] &&
        body['correlationId'] === `C${found.line.identifier}` &&
        linesOf(customer).some(({ identifier }) => identifier === body['antiFraud2']) &&
        body['application'] === 'tarvo_id' &&
        body['channelId'] === '02500000002' &&
        body['callbackURL'] &&
        Number.isInteger(amount) &&
        amount >= 5 &&
        amount <= 50;
      if (!isRight) return refusal(400, '400', 'no such top-up');
      journey.payments.push(() => topUp(found.owner, found.line.identifier, amount));
      const pago = journey.payments.length;
      return { body: { url: `${origin.pages}/pago?pago=${pago}&monto=${amount.toFixed(2)}` } };
    },
  },
} satisfies Operations;
