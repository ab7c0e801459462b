import type { Customer, Order, Product } from './customer.ts';
import { momentOf } from './days.ts';

/** The number by which the restrictions name a kind of order; any other kind has none of its own. */
const TYPES: Readonly<Record<string, number>> = {
  SUSPENSION: 1,
  BAJA: 2,
  MIGRATION: 3,
  ADDITIONAL: 4,
  EQUIPMENT: 5,
  MULTIDESTINO: 17,
  TARVESCA: 18,
};

interface Taken {
  /** "MIGRATION", "ADDITIONAL", "REACTIVACION_SERVICIO" and others. */
  transactionType: string;
  uniqueCode: string;
  offerName?: string;
}

/**
 * An order that the operator has taken is under way from now on, and the next one of its kind meets it.
 * Told of the same one twice, it keeps what the second says.
 */
export function takeOrder(
  customer: Customer,
  number: string,
  { transactionType, uniqueCode, offerName }: Taken,
): void {
  const orders = ((customer.orders ??= {})[number] ??= []);
  const known = orders.find((order) => order.uniqueCode === uniqueCode);
  const order: Order = {
    type: TYPES[transactionType] ?? 99,
    uniqueCode,
    offerName: offerName || known?.offerName || '',
    origin: 'APP',
    requestDate: momentOf(0),
    of: transactionType,
  };
  if (known) Object.assign(known, order);
  else orders.push(order);
}

/** A suspension, a cancellation and a plan change stop all others; the rest only what is like it. */
export function ordersInTheWay(orders: Order[] = [], query: URLSearchParams): Order[] {
  const listed = query.get('searchOrder.types');
  const asked = query.get('transactionType') ?? '';
  const isAboutRecords = query.get('searchOrder.fromService') === 'false';
  return orders.filter(({ of, type }) => {
    if (!of) return true;
    if (listed) return listed.split(',').includes(of);
    return of === asked || (type <= 3 && !isAboutRecords);
  });
}

/** Whose service an order is about: its number, or the bundle's that the line belongs to. */
export function ownerOf(
  customer: Customer,
  isIt: (service: Product) => boolean,
): Product | undefined {
  return customer.products.find((product) =>
    [product, ...((product['phonesList'] ?? []) as Product[])].some(isIt),
  );
}
