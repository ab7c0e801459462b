import type { Customer } from '../customer.ts';
import type { Call, Operations } from '../operation.ts';
import { refusal } from '../operation.ts';
import { CODE } from './codes.ts';

/**
 * Templates of the messages: for the streaming service, and for the two videos that a home's plan may include.
 */
const TEMPLATES = ['380053', '397585', '356419'];

function wrongField({ body }: Call, customer: Customer, more: string[]): string | undefined {
  const list = body['additionalData'] as { key: string; value?: unknown }[];
  const fields = new Map(list.map(({ key, value }) => [key, value]));
  const known =
    [...fields.keys()].join() === ['documentType', 'documentNumber', 'identifier', ...more].join();
  if (!known || body['context'] !== 'DUROVAZADAVUVI') return 'additionalData';
  if (fields.get('documentNumber') !== customer.documentNumber) return 'documentNumber';
  if (!customer.products.some(({ identifier }) => identifier === fields.get('identifier')))
    return 'identifier';
  return more.length && !TEMPLATES.includes(String(fields.get('templateId')))
    ? 'templateId'
    : undefined;
}

/** Operations for the codes that prove an e-mail address to a partner. */
export default {
  'POST api-ne-custom-tokenconvergent-oc/v1/token': {
    headers: 'convergent',
    answer: (call) => {
      const { body, customer, journey } = call;
      const address = String(body['emailAddress']);
      const wrong = wrongField(call, customer, ['templateId', 'userName']);
      if (wrong || !/^\S+@\S+\.\S+$/.test(address))
        return refusal(400, '400', `${wrong ?? 'emailAddress'} no es válido`);
      journey.codeSentTo = address;
      return { body: {} };
    },
  },
  'POST api-ne-custom-tokenconvergent-oc/v1/validationtoken': {
    headers: 'convergent',
    answer: (call) => {
      const { body, customer, journey } = call;
      const wrong = wrongField(call, customer, []);
      if (wrong) return refusal(400, '400', `${wrong} no es válido`);
      const isRight = !!journey.codeSentTo && body['token'] === CODE;
      return { body: { resultCode: isRight ? 0 : 1 } };
    },
  },
} satisfies Operations;
