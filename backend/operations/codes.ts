import { readFileSync } from 'node:fs';
import type { Customer, Product } from '../customer.ts';
import type { Journey } from '../journeys.ts';
import type { Call, Operations, Reply } from '../operation.ts';
import { refusal } from '../operation.ts';
import { signInToken } from '../tokens.ts';

/** Code in every message, and number on the captcha. */
export const CODE = '1234';
const EXPIRED = '0202';
/** Number of wrong answers that lock a line or an address. Answers from all phones are added up. */
const WRONG_ANSWERS = 5;
const LOCK = 15 * 60_000;
const TEMPLATES = ['SMS1', 'SMS2', 'SMSC1', 'SMS3', 'SMSC3', 'SMS4', 'SMSC4', 'EMAIL3'];

const picture = readFileSync(new URL('../content/captcha.png', import.meta.url), 'base64');
const captcha = `<svg xmlns='http://www.w3.org/2000/svg'><g><image href='data:image/png;base64,${picture}'/></g></svg>`;

/** Mobile lines of a customer, with those of a bundle. */
export const linesOf = ({ products }: Customer): Product[] =>
  products
    .flatMap((product) => [product, ...((product['phonesList'] as Product[] | undefined) ?? [])])
    .filter(({ productID: kind }) => kind >= 9 && kind <= 12);

/** Product with this number, or line of a bundle: after a sign-in by number the app knows only the line. */
export const serviceOf = (customer: Customer, number: string): Product | undefined =>
  [...customer.products, ...linesOf(customer)].find(({ identifier }) => identifier === number);

/** True when a code that is sent to this number or address reaches the customer. */
export const owns = (customer: Customer, contact: unknown): boolean =>
  !!contact &&
  (contact === customer.email ||
    contact === customer.phone ||
    linesOf(customer).some(({ identifier }) => identifier === contact));

const byContact =
  (field: string) =>
  ({ body, journey }: Pick<Call, 'body' | 'journey'>): Customer | undefined =>
    Object.values(journey.customers).find(
      (customer) =>
        customer.email === body[field] ||
        linesOf(customer).some(({ identifier }) => identifier === body[field]),
    );

const now = ({ minutesAhead }: Journey) => Date.now() + minutesAhead * 60_000;

const invalid = (what: string): Reply => refusal(400, '400', `${what} no es válido`);

/** Operations for one-time codes and captchas of the sign-in gateway. */
export default {
  'POST api-ne-customer-userotpcode-oc/v1/generatecodeotp': {
    headers: 'signIn',
    open: true,
    who: byContact('mobilephoneormail'),
    answer: ({ body, customer, journey }) => {
      const { flagPIU, typeLine, typeMessage, mobilephoneormail: contact, userId } = body;
      const sent = (reply: object): Reply => {
        (journey.codesSent[String(contact)] ??= { isOpen: true, wrong: 0 }).isOpen = true;
        return { body: reply };
      };
      if (!TEMPLATES.includes(String(typeMessage))) return invalid('typeMessage');
      if (!/^(9\d{8}|.+@.+)$/.test(String(contact))) return invalid('mobilephoneormail');
      const named = Object.values(journey.customers).find((c) => c.documentNumber === userId);
      if (userId && !(named && owns(named, contact))) return invalid('userId');
      if (flagPIU !== '1')
        return ['0', '1'].includes(String(typeLine)) ? sent({}) : invalid('typeLine');
      // only a number that somebody has typed may be unknown; the others were offered by the gateway
      if (!customer) return refusal(400, '201', 'El número no existe');
      return customer.corporate
        ? refusal(400, '202', 'Línea corporativa')
        : sent({ flagOriginLine: '1' });
    },
  },
  'POST api-ne-customer-userlogin-oc/v1/loginotp': {
    headers: 'signIn',
    open: true,
    who: (call) =>
      byContact('userId')(call) ??
      Object.values(call.journey.customers).find(({ phone }) => phone === call.body['userId']),
    answer: ({ body, customer, journey }) => {
      const contact = String(body['userId']);
      const sent = journey.codesSent[contact];
      if (!sent) return refusal(400, '201', 'Código incorrecto');
      if ((sent.lockedUntil ?? 0) > now(journey)) return refusal(423, '423', 'Demasiados intentos');
      if (!sent.isOpen || body['codeOtp'] !== CODE) {
        sent.wrong++;
        if (sent.wrong === WRONG_ANSWERS)
          Object.assign(sent, { wrong: 0, lockedUntil: now(journey) + LOCK });
        return body['codeOtp'] === EXPIRED
          ? refusal(400, '202', 'El código ya caducó')
          : refusal(400, '201', 'Código incorrecto');
      }
      Object.assign(sent, { isOpen: false, wrong: 0 });
      journey.codeAcceptedFor = contact;
      if (body['flagJwt'] === '0') return { body: {} };
      if (!customer) return refusal(400, '203', 'Sin cuenta');
      const signedIn = { ...customer, phone: contact };
      return { body: { jwt: signInToken(signedIn, { accessMethod: 'otp' }) } };
    },
  },
  'POST api-ne-customer-usercaptcha-oc/v1/captcha': {
    headers: 'signIn',
    open: true,
    answer: ({ body }) => (body['userId'] ? { body: { image: captcha } } : invalid('userId')),
  },
  'POST api-ne-customer-usercaptcha-oc/v1/validatecaptcha': {
    headers: 'signIn',
    open: true,
    answer: ({ body }) =>
      body['userId'] && body['codeCaptcha'] === CODE
        ? { body: {} }
        : refusal(400, '201', 'Captcha incorrecto'),
  },
} satisfies Operations;
