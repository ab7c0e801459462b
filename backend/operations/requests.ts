import type { Order, RegisteredRequest } from '../customer.ts';
import type { Operations } from '../operation.ts';
import { refusal } from '../operation.ts';
import { ordersOf } from '../orders.ts';
import { linesOf, serviceOf } from './codes.ts';

const KINDS: Readonly<Record<number, RegisteredRequest['tipoDesc']>> = {
  1: 'SUSPENSION',
  2: 'BAJA',
  3: 'MIGRACION',
  4: 'ALTA SVA',
  5: 'ALTA SVA',
  17: 'ALTA SVA',
  18: 'ALTA SVA',
};

/** Entry for an order under way in the list of the customer's requests. */
const registered = ({ type, requestDate }: Order, productName: string): RegisteredRequest => ({
  tipo: type,
  tipoDesc: KINDS[type] ?? 'OTROS',
  estadoDesc: 'EN PROCESO',
  productName,
  fechaSolicitud: requestDate.split('-').reverse().join('/'),
});

/** Operations for the customer's requests, and for the partner who renews phones. */
export default {
  'GET api-ne-customermanagement-validationconvergent/v1/clientorders': {
    headers: 'convergent',
    answer: ({ query, customer }) => {
      const number = query.get('identifierNumber') ?? '';
      const product = serviceOf(customer, number);
      if (!product || Number(query.get('productID')) !== product.productID)
        return refusal(404, '404', 'unknown product');
      const underWay = ordersOf(customer, number).map((one) =>
        registered(one, product.productName),
      );
      return { body: { orders: [...underWay, ...(customer.requests?.[number] ?? [])] } };
    },
  },
  'GET api-ne-partnermanagement-partner-oc/v1/partner/v1/productinformation': {
    headers: 'dovrin',
    answer: ({ query, customer, origin }) => {
      const line = query.get('publicIdentifier');
      if (!query.get('section') || !linesOf(customer).some((one) => one.identifier === line))
        return { status: 404, body: { error: { errorCode: 404 } } };
      return { body: { data: [{ key: `${origin.pages}/renovar?linea=${line}` }] } };
    },
  },
} satisfies Operations;
