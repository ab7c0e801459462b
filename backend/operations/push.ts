import type { Operations } from '../operation.ts';
import { refusal } from '../operation.ts';

const path = 'api-ne-customer-pushuser-oc/v1/user';
const isPhone = (device: unknown) => device === 'android' || device === 'ios';

/** Operations that record phones for push messages, and messages that were opened. */
export default {
  [`POST ${path}`]: {
    headers: 'convergent',
    answer: ({ body, customer }) =>
      body['token'] &&
      isPhone(body['device']) &&
      Array.isArray(body['mobileNumbers']) &&
      body['documentNumber'] === customer.documentNumber
        ? {}
        : refusal(400, '400', 'Registro incompleto'),
  },
  [`PUT ${path}`]: {
    headers: 'convergent',
    answer: ({ body }) =>
      body['uuid'] && isPhone(body['device']) ? {} : refusal(400, '400', 'Aviso desconocido'),
  },
} satisfies Operations;
