import type { Customer, Product } from '../customer.ts';
import type { Journey } from '../journeys.ts';
import type { Call, Operations, Reply } from '../operation.ts';
import { refusal } from '../operation.ts';
import { mobileLine } from '../products.ts';
import { signInToken } from '../tokens.ts';
import { linesOf, owns } from './codes.ts';

const REFUSED_MAIL = 'rechazado@example.com';
const NO_PRODUCTS = '203';
const BLACKLISTED = '206';

type Asked = Pick<Call, 'body' | 'journey'>;

export const byDocument = ({ body, journey }: Asked): Customer | undefined =>
  Object.values(journey.customers).find(
    ({ documentType, documentNumber }) =>
      documentNumber === body['documentNumber'] && documentType === body['documentType'],
  );

/** New customer with two lines for an unknown document, so that anyone can register. */
function newcomer(journey: Journey, body: Call['body']): Customer {
  const documentNumber = String(body['documentNumber']);
  const numbers = [`9${documentNumber.slice(-8)}`, `9${documentNumber.slice(-7)}0`];
  const customer: Customer = {
    shows: 'came by the registration',
    documentType: body['documentType'] as Customer['documentType'],
    documentNumber,
    hasNoAccount: true,
    password: '',
    firstName: 'Alex',
    lastName: 'Nuevo Rojas',
    email: '',
    phone: numbers[0],
    status: 'active',
    products: numbers.map((identifier, i) =>
      mobileLine('prepaid', {
        identifier,
        owner: documentNumber,
        plan: 'Prepago',
        price: 0,
        order: i + 1,
      }),
    ),
    balances: Object.fromEntries(numbers.map((number) => [number, { balances: [] }])),
    bills: {},
  };
  journey.customers[documentNumber] = customer;
  return customer;
}

/**
 * Entry for a home service, which has no mobile number of its own: the customer's contact number stands for it.
 */
const contactOf =
  ({ phone }: Customer) =>
  ({ productType }: Product) => ({
    productType,
    mobileNumber: phone,
    flagOriginLine: phone ? '3' : undefined,
  });

const namesOf = ({ firstName, lastName }: Customer) => ({
  fullName: `${firstName} ${lastName}`,
  firstName,
  lastName,
});

function checkDocument({ body, journey, customer }: Call): Reply {
  const end = String(body['documentNumber']).slice(-3);
  if (!customer && [NO_PRODUCTS, BLACKLISTED].includes(end))
    return refusal(400, end, 'Documento rechazado');
  const person = customer ?? newcomer(journey, body);
  if (!person.hasNoAccount) return refusal(400, '201', 'Documento ya registrado');
  const lines = linesOf(person);
  return {
    body: {
      ...namesOf(person),
      product: [
        ...lines.map(({ identifier }) => ({
          productType: 'mobile',
          mobileNumber: identifier,
          flagOriginLine: '1',
        })),
        ...person.products.filter((product) => !lines.includes(product)).map(contactOf(person)),
      ],
    },
  };
}

function checkMail({ body, journey }: Call): Reply {
  const mail = String(body['mailUser']);
  if (!/^\S+@\S+$/.test(mail)) return refusal(400, '400', 'mailUser no es válido');
  if (mail === REFUSED_MAIL) return refusal(400, BLACKLISTED, 'Correo rechazado');
  const isTaken = Object.values(journey.customers).some(
    ({ email, hasNoAccount }) => email === mail && !hasNoAccount,
  );
  return isTaken ? refusal(400, '202', 'Correo ya registrado') : { body: {} };
}

/** Numbers and address to which a code can go when the password is forgotten. */
function findContacts({ customer }: Call): Reply {
  if (!customer || customer.hasNoAccount) return refusal(404, '404', 'Sin cuenta');
  if (customer.notMigrated) return refusal(404, '204', 'Cliente no migrado');
  const { phone, email } = customer;
  const lines = linesOf(customer).map(({ identifier }) => ({
    productType: 'mobile',
    mobileNumber: identifier,
    flagOriginLine: '1',
  }));
  const contact = { productType: 'mobilenc', mobileNumber: phone, flagOriginLine: '3' };
  const product = lines.length || !phone ? lines : [contact];
  return { body: { responseCode: '200', phoneNumber: phone || ' ', mailUser: email, product } };
}

/** Operations for the registration: whether somebody may register, and the account itself. */
export default {
  'POST api-ne-customer-uservalidateregister-oc/v1/validateuser': {
    headers: 'signIn',
    open: true,
    who: byDocument,
    answer: (call) => {
      const { documentType, documentNumber, validationType } = call.body;
      if (!['DNI', 'CE'].includes(String(documentType)) || !documentNumber)
        return refusal(400, '400', 'El documento no es válido');
      if (validationType === '1') return checkDocument(call);
      if (validationType === '3') return findContacts(call);
      return validationType === '2'
        ? checkMail(call)
        : refusal(400, '400', 'validationType no es válido');
    },
  },
  'POST api-ne-customer-userregister-oc/v1/register': {
    headers: 'signIn',
    who: byDocument,
    answer: ({ body, customer, journey }) => {
      const { userId, documentNumber, email, phoneNumber, password, consentValue } = body;
      const isSound =
        userId === documentNumber &&
        /@/.test(String(email)) &&
        !!phoneNumber &&
        /^\d{6}$/.test(String(password)) &&
        // the names from the check of the document; null for one that was missing there
        Object.entries(namesOf(customer)).every(
          ([key, name]) => body[key] === name || body[key] === null,
        ) &&
        ['0', '1'].includes(String(consentValue));
      if (!isSound) return refusal(400, '400', 'Faltan datos');
      if (!customer.hasNoAccount) return refusal(400, '201', 'Documento ya registrado');
      // the accepted code proves that the document is theirs
      if (phoneNumber !== journey.codeAcceptedFor || !owns(customer, phoneNumber))
        return refusal(403, '403', 'Nadie ha confirmado ese número');
      journey.codeAcceptedFor = undefined;
      Object.assign(customer, { email, password, hasNoAccount: false });
      return { body: { jwt: signInToken(customer) } };
    },
  },
} satisfies Operations;
