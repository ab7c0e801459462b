import { Chance } from './chance.ts';
import type { Balances, Customer, Product } from './customer.ts';
import { inDays } from './days.ts';
import { takeOrder } from './orders.ts';
import { bill, bundle, homeService, mobileLine } from './products.ts';
import { streamingHome } from './streaming-homes.ts';

// Customers that nobody has made up: mixtures of all that a customer can have. The same number always makes the same
// customer.

const HOMES = [
  'trio',
  'tvAndPhone',
  'internetAndPhone',
  'internetAndTv',
  'phone',
  'router',
  'tv',
  'internet',
] as const;
const LINES = ['postpaid', 'prepaid', 'rodived'] as const;

const PLACES = [
  { department: 'LIMA', province: 'LIMA', district: 'LINCE', ubigeo: '150116' },
  { department: 'CALLAO', province: 'CALLAO', district: 'LA PUNTA', ubigeo: '070105' },
  { department: 'CUSCO', province: 'CUSCO', district: 'CUSCO', ubigeo: '080101' },
  { department: 'LORETO', province: 'MAYNAS', district: 'IQUITOS', ubigeo: '160101' },
];

/** Networks that a house can have, with the inventory's own name and the speeds that they reach. */
const NETWORKS = {
  FTTH: { accessNetworkTechnology: 'Fiber', speeds: [200, 400, 1000] },
  HFC: { accessNetworkTechnology: 'HFC', speeds: [60, 200] },
  ADSL: { accessNetworkTechnology: 'dsl', speeds: [8] },
} as const;

export function customerByChance(number: number): Customer {
  const chance = new Chance(number);
  const documentType = chance.oneIn(6) ? 'CE' : 'DNI';
  const documentNumber = String((documentType === 'CE' ? 600_000_000 : 60_000_000) + number);
  let made = 0;
  const digits = () => String((number % 1_000_000) * 10 + made++).padStart(7, '0');

  /** `suspensions` are the reasons for which such a product can be suspended. */
  const contract = (...suspensions: readonly ('LS' | 'SC' | 'SU')[]) =>
    ({
      owner: documentNumber,
      order: made + 1,
      renews: chance.pick(1, 14, 28),
      system: chance.pick('QOST', 'KETU'),
      suspension: chance.oneIn(6) ? chance.pick(...suspensions) : undefined,
    }) as const;

  const line = (kind: (typeof LINES)[number]): Product => {
    const price = kind === 'postpaid' ? chance.pick(25.9, 39.9, 55.9, 99.9) : 0;
    const hasBillingAddress = kind === 'postpaid' || !chance.oneIn(3);
    return mobileLine(kind, {
      ...(price ? contract('LS', 'SC', 'SU') : contract('LS', 'SU')),
      identifier: `96${digits()}`,
      plan: price
        ? `Ilimitado ${price.toFixed(2)}`
        : kind === 'prepaid'
          ? 'Prepago Libre'
          : 'Rodived',
      price,
      values: { startDate: inDays(-chance.pick(3, 60, 400)) },
      more: hasBillingAddress ? {} : { additionalData: [{ key: 'PlaceBillingId', value: '' }] },
    });
  };

  const home = (kind: (typeof HOMES)[number]) => {
    const technology = chance.pick<keyof typeof NETWORKS>('FTTH', 'FTTH', 'HFC', 'ADSL');
    const { accessNetworkTechnology, speeds } = NETWORKS[technology];
    const hasInternet = /internet|trio|router/i.test(kind);
    const speed = hasInternet ? chance.pick(...speeds) : 0;
    return {
      ...contract('SC', 'SU'),
      ...chance.pick(...PLACES),
      identifier: `1${digits()}`,
      plan: `Plan Hogar ${speed || ''}`.trim(),
      price: chance.pick(49.9, 99.9, 189.9),
      technology,
      speed,
      decoders: chance.pick(0, 1, 3),
      subProduct: { accessNetworkTechnology },
    };
  };

  const total = (count: number): Product => {
    const kind = chance.pick(...HOMES);
    const phones = Array.from(
      { length: count },
      () =>
        ({
          identifier: `96${digits()}`,
          plan: chance.pick('Total Ilimitado', 'Total 40 GB'),
          price: chance.pick(39.9, 49.9),
          suspension: chance.oneIn(8) ? chance.pick('LS', 'SU') : undefined,
        }) as const,
    );
    return bundle(kind, home(kind), phones);
  };

  const makers = [
    ...LINES.map((kind) => () => line(kind)),
    ...HOMES.map((kind) => () => homeService(kind, home(kind))),
    ...[0, 1, 2, 3].map((count) => () => total(count)),
  ];
  // the first product goes through all kinds, from one customer to the next
  const products = [makers[number % makers.length]()];
  while (products.length < 4 && chance.oneIn(2)) products.push(chance.pick(...makers)());

  const phones = products.flatMap((one) => [one, ...((one['phonesList'] ?? []) as Product[])]);
  const mobile = phones.filter(({ productType }) => productType === 'mobile');
  const customer: Customer = {
    shows: 'somebody by chance',
    documentType,
    documentNumber,
    password: '123456',
    firstName: chance.pick('Ana', 'José Luis', 'María del Rosario'),
    lastName: chance.pick('Paz', 'Quispe Mamani', 'Villanueva-Huamán de la Peña'),
    email: chance.oneIn(4) ? '' : `cliente${number}@example.com`,
    phone: mobile[0]?.identifier ?? (chance.oneIn(2) ? '' : `96${digits()}`),
    status: 'active',
    products,
    balances: Object.fromEntries(
      mobile.filter(() => !chance.oneIn(4)).map((one) => [one.identifier, balances(one, chance)]),
    ),
    bills: Object.fromEntries(
      products
        .filter((one) => one['totalPriceWithTax'] && (isInDebt(one) || !chance.oneIn(3)))
        .map((one) => [one.identifier, bills(one, chance)]),
    ),
    ...(chance.oneIn(2) && { widgets: specialWidgets(products) }),
    ...(chance.oneIn(12) && { additionalData: [{ key: 'depth', value: '0' }] }),
    ...(chance.oneIn(12) && { hasNoScore: true as const }),
    ...(chance.oneIn(10) && { hasNulls: true as const }),
  };
  if (chance.oneIn(6))
    takeOrder(customer, chance.pick(...products).identifier, {
      transactionType: chance.pick('MIGRATION', 'BAJA', 'SUSPENSION', 'ADDITIONAL'),
      uniqueCode: `AMM${number}`,
      offerName: 'Plan nuevo',
    });
  return customer;
}

/** Cards that only some homes have. The operator gives them to single products: here they would show for all. */
function specialWidgets([product, ...others]: Product[]): Customer['widgets'] {
  const services = (product['subProducts'] as { productType: string }[]).map(
    (one) => one.productType,
  );
  if (others.length || services.includes('mobile')) return {};
  if (!services.includes('landline')) return streamingHome;
  const name = 'ServiceMultidestinoPlanComponent';
  return { also: [{ name, widgetID: 33, order: 99, status: true, elements: [] }] };
}

function balances({ productID }: Product, chance: Chance): Balances {
  const isPrepaid = productID === 10 || productID === 11;
  const left = chance.pick(0, 30, 100);
  return {
    balances: [
      {
        group: 'Plan',
        name: 'Datos en Alta Velocidad',
        type: 'data',
        category: 'Limitado',
        maxValue: 10_240,
        consumptionValue: 102.4 * (100 - left),
        consumptionPercentage: left,
        durationTime: chance.pick(0, 1, 14),
      },
    ],
    ...(isPrepaid && {
      prepaidBalance: { amount: chance.pick(0, 3, 50), expirationDays: inDays(chance.pick(1, 30)) },
    }),
  };
}

const isInDebt = ({ suspensionDetail }: Product) =>
  (suspensionDetail as { typeAction: string } | null)?.typeAction === 'SC';

/** Bills, each due in so many days. Who is suspended for debt has overdue ones. */
const bills = (product: Product, chance: Chance) =>
  chance
    .pick(...(isInDebt(product) ? [] : [[12]]), [12, -18], [-3], [-3, -33, -63])
    .map((due) => bill(product, due, Number(product['totalPriceWithTax'])));
