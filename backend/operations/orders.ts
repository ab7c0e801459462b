import type { Product, Sale } from '../customer.ts';
import { isAhead } from '../days.ts';
import type { Call, Operations, Reply } from '../operation.ts';
import { refusal } from '../operation.ts';
import { announceSale } from '../hub.ts';
import { ownerOf, takeOrder } from '../orders.ts';

const provision = 'api-ne-customermanagement-provisionconvergent-oc/v1/';
const PHONE = /^\d{9}$/;

interface Pair {
  key: string;
  value: unknown;
}
interface Sold {
  action: string;
  product?: { id?: string | number };
  productOfferings: ({ id?: string | number; name?: string } | null)[];
  additionalData: Pair[];
}
interface Visit {
  appointment: {
    site: { id?: string; address?: object };
    scheduler: string;
    workforceTeam?: string;
    slaStart?: string;
    slaEnd?: string;
    customer: { contactMedia: { number?: string }[] };
  };
}

interface Contingent {
  internalIdentifier?: number;
  customer?: { phone?: string };
  product?: { name?: string };
}

const textOf = (value: unknown) => (typeof value === 'string' ? value : '');
const valuesOf = (product: Product) => (product['values'] ?? {}) as Record<string, unknown>;
const code = (prefix: string, customer: Call['customer']) =>
  `${prefix}-${customer.documentNumber.slice(0, 4)}${Object.values(customer.orders ?? {}).flat().length + 1}`;

/** Kinds of additional products, by the first digits of their number in the catalogue. */
const ADDED: readonly (readonly [start: string, kind: string])[] = [
  ['62', 'EQUIPMENT'],
  ['63', 'ADDITIONAL'],
  ['64', 'MULTIDESTINO'],
  ['65', 'TARVESCA'],
  ['66', 'OUTCALLS'],
];

const pairOf = ({ additionalData }: Sold, key: string) =>
  additionalData.find((pair) => pair.key === key)?.value;

/** Kind of order that a sale becomes. */
function kindOfSale(sold: Sold): string {
  const {
    action,
    productOfferings: [offering],
  } = sold;
  const value = (key: string) => pairOf(sold, key);
  if (action === 'CEASE' || value('REASONCODE') === 'SUREC') return 'BAJA';
  if (action === 'SUSPEND') return 'SUSPENSION';
  if (action === 'MODIFY')
    return value('reasonCodeRetencion') && !value('PAYMENT_METHOD') ? 'BAJA' : 'MIGRATION';
  return ADDED.find(([start]) => String(offering?.id).startsWith(start))?.[1] ?? 'ALTA_SVAS';
}

/** Sale as the sales search finds it. */
function saleOf(salesId: string, sold: Sold, { identifier, productType }: Product): Sale {
  const { productOfferings, additionalData } = sold;
  const isMobile = productType === 'mobile';
  const names: Record<string, string> = {
    MIGRATION: isMobile ? 'CAMBIO DE PLAN' : 'CAMBIO DE OFERTA',
    SUSPENSION: 'SUSPENSION',
    BAJA: 'BAJA',
  };
  const [offering] = productOfferings;
  return {
    id: salesId,
    status: 'submitted',
    creationDate: new Date().toISOString(),
    productOffering: {
      id: String(offering?.id ?? ''),
      productOfferingPrice: [{ name: offering?.name ?? '' }],
    },
    commercialOperation: [
      {
        name: names[kindOfSale(sold)] ?? 'ALTA SVA',
        product: { publicId: identifier, productType: isMobile ? 'mobile' : String(productType) },
      },
    ],
    additionalData,
  };
}

/** Records a request for the product with that number, and answers with its code. */
function file({ body, customer }: Call, number: unknown, prefix: string): Reply {
  const transactionType = textOf(body['transactionType']);
  const product = ownerOf(customer, ({ identifier }) => identifier === number);
  if (!transactionType || !product)
    return refusal(400, '400', 'transactionType or number is wrong');
  const uniqueCode = code(prefix, customer);
  takeOrder(customer, product.identifier, { transactionType, uniqueCode });
  return { body: { uniqueCode } };
}

/** Operations that take orders, and those that tell the operator of them. */
export default {
  'POST api-ne-networkresource-workordermanagement-oc/v1/createWO': {
    headers: 'work_order',
    answer: ({ body, customer }) => {
      const [detail] = (body['details'] ?? []) as { work: Visit }[];
      if (!body['correlationId'] || !detail) return refusal(400, '400', 'no work');
      const {
        site,
        scheduler,
        workforceTeam,
        slaStart,
        slaEnd,
        customer: host,
      } = detail.work.appointment;
      const hasTime = scheduler === 'CLI' ? workforceTeam : slaStart && slaEnd;
      if (!hasTime) return refusal(400, '400', 'no time for the visit');
      if (!PHONE.test(host.contactMedia[0]?.number ?? ''))
        return refusal(400, '400', 'nobody can be called');
      const isHome = customer.products.some((p) => valuesOf(p)['placeInstallID'] === site.id);
      return isHome && site.address
        ? { body: { id: `WO-${textOf(body['correlationId'])}` } }
        : refusal(404, '404', 'unknown site');
    },
  },
  // the order counts from here on, whether or not "blockedorder" follows
  'POST api-ne-postsales-transactionevent-oc/v1/events': {
    headers: 'sales',
    answer: ({ body, customer }) => {
      const salesId = textOf(body['salesId']);
      const sold = (body['commercialOperation'] ?? []) as Sold[];
      const [first] = sold;
      const held = (id: unknown) => (service: Product) =>
        String(valuesOf(service)['id']) === String(id);
      const owner = first && ownerOf(customer, held(first.product?.id));
      if (!owner || sold.some(({ product }) => !ownerOf(customer, held(product?.id))))
        return refusal(404, '404', 'unknown product', 'PRODUCT_NOT_FOUND');
      if (!salesId || sold.some(({ productOfferings }) => productOfferings.includes(null)))
        return refusal(400, '400', 'no salesId, or an offering is null');
      if (kindOfSale(first) === 'SUSPENSION' && !isAhead(pairOf(first, 'initialDateForSuspension')))
        return refusal(400, '400', 'the suspension has begun');
      if (customer.orders?.[owner.identifier]?.some(({ uniqueCode }) => uniqueCode === salesId))
        return refusal(409, '409', 'this salesId has been used');
      takeOrder(customer, owner.identifier, {
        transactionType: kindOfSale(first),
        uniqueCode: salesId,
        offerName: first.productOfferings[0]?.name,
      });
      (customer.sales ??= []).push(saleOf(salesId, first, owner));
      if (kindOfSale(first) === 'ALTA_SVAS') announceSale(customer, owner.identifier);
      return { body: { salesId } };
    },
  },
  [`POST ${provision}blockedorder`]: {
    headers: 'convergent',
    answer: ({ body, customer }) => {
      const { orderCode, identifierNumber, transactionType, offerName } = body;
      const owner = ownerOf(customer, ({ identifier }) => identifier === identifierNumber);
      if (!orderCode || !transactionType || !owner)
        return refusal(400, '400', 'orderCode, transactionType or identifierNumber is wrong');
      takeOrder(customer, owner.identifier, {
        transactionType: textOf(transactionType),
        uniqueCode: textOf(orderCode),
        offerName: textOf(offerName),
      });
      return { body: {} };
    },
  },
  // a package is active at once, everything else becomes an order under way
  [`POST ${provision}regulatorytransaction`]: {
    headers: 'convergent',
    answer: (call) => {
      const { body, customer } = call;
      if (!body['transactionType'] || body['documentNumber'] !== customer.documentNumber)
        return refusal(400, '400', 'transactionType or documentNumber is missing');
      if (body['transactionType'] === 'SUSPENSION' && !isAhead(body['initSuspensionDate']))
        return refusal(400, '400', 'the suspension has begun');
      if (body['transactionType'] !== 'PURCHASE')
        return file(call, body['identifierNumber'], 'REG');
      const { publicId } = (body['piValues'] ?? {}) as { publicId?: string };
      return ownerOf(customer, ({ identifier }) => identifier === publicId)
        ? { body: { uniqueCode: `REG-${customer.documentNumber}` } }
        : refusal(404, '404', 'not a line of this customer');
    },
  },
  [`POST ${provision}contingent`]: {
    headers: 'convergent',
    answer: (call) => {
      const { internalIdentifier, customer, product } = call.body as Contingent;
      // a home is found by its plan: the phone is only for calling back
      const isIt = (service: Product) =>
        service.identifier === customer?.phone ||
        (service.productID === internalIdentifier && valuesOf(service)['name'] === product?.name);
      return file(call, ownerOf(call.customer, isIt)?.identifier, 'CON');
    },
  },
  'POST api-ne-customermanagement-regulatoryconvergent-oc/v1/savetransaction': {
    headers: 'convergent',
    answer: (call) => file(call, call.body['identifierNumber'], 'TIP'),
  },
  'POST api-ne-notifications-messages-oc/v1/messages': {
    headers: 'convergent',
    answer: ({ body }) => {
      const [receiver] = (body['receiver'] ?? []) as { email?: string }[];
      return body['templateID'] && receiver?.email?.includes('@')
        ? { body: {} }
        : refusal(400, '400', 'no template, or nobody to write to');
    },
  },
} satisfies Operations;
