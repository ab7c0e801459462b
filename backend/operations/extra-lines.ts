import type { Customer, ExtraLines, Product } from '../customer.ts';
import { inDays } from '../days.ts';
import type { Call, Operation, Operations, Reply } from '../operation.ts';

type Asking = Omit<Call, 'customer'>;

const LIMIT = 3;

const customersOf = ({ journey }: Asking) => Object.values(journey.customers);

/** Finds the customer by the document number: these requests have no token. */
const byDocument = (call: Asking): Customer | undefined => {
  const { documentNumber, subscriberJX, numDocumentCli } = call.body as {
    documentNumber?: string;
    subscriberJX?: { documentNumber: string };
    numDocumentCli?: string;
  };
  const number = documentNumber ?? subscriberJX?.documentNumber ?? numDocumentCli;
  return customersOf(call).find((customer) => customer.documentNumber === number);
};
const byAffiliate = (call: Asking) =>
  customersOf(call).find(({ extraLines }) =>
    extraLines?.afiliados.some(({ phone }) => phone === call.body['phoneJx']),
  );
const byInvitation = (call: Asking) =>
  customersOf(call).find(({ extraLines }) =>
    extraLines?.pendientes.some(({ token }) => token === call.body['token']),
  );

const linesOf = (customer: Customer): ExtraLines =>
  (customer.extraLines ??= { pendientes: [], afiliados: [] });

/** Number of lines that can still join; an invitation does not count yet. */
const room = (customer: Customer) => Math.max(0, LIMIT - linesOf(customer).afiliados.length);

const says = (status: string, response?: object): Reply => ({ body: { status, response } });
const refuses = (code: string): Reply => ({ status: 400, body: { code } });

const isPostpaid = ({ productID }: Product) => productID === 9;
const day = (days: number) => inDays(days).split('-').reverse().join('/');

/**
 * Refusal that the last digits of a number ask for, in place of what the real back end finds out about a line.
 */
function refusalOf(phone: unknown): Reply | undefined {
  const end = String(phone).slice(-3);
  if (/^(00[1-7]|018|888)$/.test(end)) return refuses(`ER${end}`);
  if (end === '101' || end === '102') return refuses(`CER${end.replace('1', '0')}`);
  if (end === '201') return says('Error001');
  if (end === '202') return says('');
  return undefined;
}

const offer = {
  plan: 'Móvil Adicional 29.90',
  internet: '60 GB en alta velocidad',
  priceOffer: 'S/ 29.90',
  price: 'S/ 59.90',
  offerDetail: {
    internet: '60 GB para navegar',
    speed: JSON.stringify({
      gigas: 'Pasa hasta 5 GB a otras líneas',
      int: '8 GB internacionales',
      comp: 'Comparte tus datos',
    }),
    benefits: JSON.stringify({ whatsapp: 'WhatsApp ilimitado', play: 'Zunfo TV por 3 meses' }),
    call: 'Llamadas ilimitadas a todo operador',
    sms: 'SMS ilimitados',
  },
};

/** Own lines of the customer that are not in the bundle. */
const ownLines = (customer: Customer) => {
  const { afiliados } = linesOf(customer);
  return customer.products.filter(
    (product) =>
      isPostpaid(product) && !afiliados.some(({ phone }) => phone === product.identifier),
  );
};
const holder = ({ documentNumber, firstName }: Customer) => ({
  id: `7${documentNumber}`,
  name: firstName,
  segment: null,
});
const planData = ({ identifier }: Product) => ({ offering: `O-${identifier}`, discount: null });

const same = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

function invite(customer: Customer, phone: string, name: string, documentNumber: string): void {
  linesOf(customer).pendientes.push({
    state: 'CREADO PARCIALMENTE',
    name,
    phone,
    invitationExpirationTime: '48',
    numDocumentInv: documentNumber,
    typeDocumentInv: 'DNI',
    token: `T-${phone}`,
    forwarding: 1,
  });
}

const invitationFrom: Operation = {
  headers: 'older',
  who: byDocument,
  answer: ({ body, customer }) => {
    const guest = body['subscriberInv'] as Record<'nameInv' | 'documentNumber' | 'phone', string>;
    const phone = guest.phone ?? String(body['phone']);
    if (!/^\d{9}$/.test(phone) || refusalOf(phone)) return says('Error');
    invite(customer, phone, guest.nameInv, guest.documentNumber);
    return says('OK');
  },
};

/** Operations for further mobile lines of a bundle, at a discount. */
export default {
  'POST api/v1/getOffer': { headers: 'older', open: true, answer: () => ({ body: offer }) },
  'POST api/v1/validateCustomer': {
    headers: 'older',
    who: byDocument,
    answer: ({ customer }) => ({ body: { identifierType: room(customer) ? 'OK' : 'MAX' } }),
  },
  'POST api/v2/retriveLines': {
    headers: 'older',
    who: byDocument,
    answer: ({ customer }) => ({
      body: {
        productList: ownLines(customer).map(({ identifier }) => ({ phone: identifier })),
        customer: holder(customer),
      },
    }),
  },
  'POST api/v2/validateLine': {
    headers: 'older',
    who: byDocument,
    answer: ({ body, customer, origin }) => {
      const line = ownLines(customer).find(({ identifier }) => identifier === body['phone']);
      if (!line) return refuses('ER002');
      const refusal = refusalOf(line.identifier);
      if (refusal) return refusal;
      const [year, month, date] = inDays(14).slice(2).split('-');
      return says('OK', {
        detailPlan: {
          plan: (line['values'] as { name: string }).name,
          price: `S/ ${Number(line['totalPriceWithTax']).toFixed(2)}`,
          freeData: 20,
          interData: 8,
          benefits: 'Redes sociales ilimitadas',
          group: `${origin.pages}/beneficios-plan`,
          unlCalls: -1,
          sms: 500,
          renovationDay: `${date}/${month}/${year}`,
          ciclyBilling: date,
          penalty: customer.penalties?.[line.identifier]?.toString() ?? null,
        },
        data: planData(line),
      });
    },
  },
  'POST api/v2/validateLineInv': {
    headers: 'older',
    who: byDocument,
    answer: ({ body, customer }) => {
      const phone = String(body['phone']);
      const refusal = refusalOf(phone);
      if (refusal) return refusal;
      if (!room(customer)) return refuses('ER007');
      invite(customer, phone, String(body['nickname']), '10000001');
      return says('Ok');
    },
  },
  'POST api/v1/createInvPorta': invitationFrom,
  'POST api/v2/createInvAlta': invitationFrom,
  'POST api/v2/acceptCondition': {
    headers: 'older',
    who: byDocument,
    answer: ({ body, customer }) => {
      const line = ownLines(customer).find(({ identifier }) => identifier === body['phone']);
      const isWhole =
        line && same(body['data'], planData(line)) && same(body['customer'], holder(customer));
      if (!isWhole || !room(customer)) return says('Error');
      linesOf(customer).afiliados.push({
        phone: line.identifier,
        name: `${customer.firstName} ${customer.lastName}`.toUpperCase(),
        affiliationDate: day(0),
        disenroll: true,
      });
      return says('OK', { codigo: `LMA-${line.identifier.slice(-4)}` });
    },
  },
  'POST api/v1/affiliates/retrieve': {
    headers: 'older',
    who: byDocument,
    answer: ({ customer }) => says('OK', { ...linesOf(customer), qtyAvailableLMA: room(customer) }),
  },
  'POST api/v1/Disenroll': {
    headers: 'older',
    who: byAffiliate,
    answer: ({ body, customer }) => {
      const lines = linesOf(customer);
      lines.afiliados = lines.afiliados.filter(({ phone }) => phone !== body['phoneJx']);
      return says('Ok');
    },
  },
  'POST api/v1/Resend': {
    headers: 'older',
    who: byDocument,
    answer: ({ body, customer }) => {
      const invitation = linesOf(customer).pendientes.find(
        ({ phone }) => phone === body['phoneInv'],
      );
      if (invitation?.forwarding !== 1) return refuses('ER001');
      invitation.forwarding = 0;
      return says('Ok');
    },
  },
  'POST api/v1/Cancel': {
    headers: 'older',
    who: byInvitation,
    answer: ({ body, customer }) => {
      const lines = linesOf(customer);
      lines.pendientes = lines.pendientes.filter(({ token }) => token !== body['token']);
      return says('Ok');
    },
  },
} satisfies Operations;
