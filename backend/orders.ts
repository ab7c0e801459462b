import type { Customer, Order, Product } from './customer.ts';
import { momentOf } from './days.ts';

/** Numbers of the kinds of order in the restrictions; other kinds have none. */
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
  /** Kind of order: "MIGRATION", "ADDITIONAL", "REACTIVACION_SERVICIO" and others. */
  transactionType: string;
  uniqueCode: string;
  offerName?: string;
}

/**
 * Records an order that is under way from now on, and stops the next one of its kind. When the same order is
 * recorded again, the new details count.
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

/**
 * Orders that stop a new one: a suspension, a cancellation or a plan change stops every other, the rest only
 * their own kind.
 */
export function ordersInTheWay(orders: readonly Order[], query: URLSearchParams): Order[] {
  const listed = query.get('searchOrder.types');
  const asked = query.get('transactionType') ?? '';
  const isAboutRecords = query.get('searchOrder.fromService') === 'false';
  return orders.filter(({ of, type }) => {
    if (!of) return true;
    if (listed) return listed.split(',').includes(of);
    return of === asked || (type <= 3 && !isAboutRecords);
  });
}

/** Product that an order is about; for a line of a bundle, the bundle. */
export function ownerOf(
  customer: Customer,
  isIt: (service: Product) => boolean,
): Product | undefined {
  return customer.products.find((product) =>
    [product, ...((product['phonesList'] ?? []) as Product[])].some(isIt),
  );
}

/** Orders for a product. Those for a line of a bundle are among the bundle's. */
export const ordersOf = (customer: Customer, number: string): readonly Order[] => {
  const owner = ownerOf(customer, ({ identifier }) => identifier === number);
  return customer.orders?.[owner?.identifier ?? number] ?? [];
};
