import type { Customer, Product } from './customer.ts';

// Offers of the catalogues. They are calculated from the customer's own product, so that each of them fits.

interface KeyValue {
  key: string;
  value: string;
}
type Service = 'landline' | 'broadband' | 'cableTv' | 'mobile';

export interface Offer {
  offeringId: string;
  productName: string;
  productPriceWithTax: number;
  additionalData: KeyValue[];
  /** Fields that only the raw offering has. */
  offering?: Record<string, unknown>;
  /** Details of the offer's first price. */
  priceData?: KeyValue[];
  [field: string]: unknown;
}

/** Reply of the catalogue: the offers, and the raw offerings behind them as one text. */
export function catalogueReply(offers: Offer[], current?: Product) {
  const offerings = offers.map(
    ({ offeringId: id, productName: name, productPriceWithTax, offering, priceData = [] }) => ({
      id: offering?.['id'] ?? id,
      name: offering?.['name'] ?? name,
      productSpecification: [{ id, ...(offering?.['productSpecification'] as object) }],
      productOfferingPrice: [
        { id, price: { amount: productPriceWithTax, units: 'PEN' }, additionalData: priceData },
      ],
      additionalData: [],
    }),
  );
  return {
    offerList: offers.map((offer) => ({ ...offer, offering: undefined, priceData: undefined })),
    offeringsApiResponse: JSON.stringify(offerings),
    customerProductInfo: current && {
      productName: current.productName,
      productPrice: current['totalPriceWithTax'],
    },
  };
}

interface Plan {
  services: Service[];
  speed: number;
  price: number;
  technology: string;
  grade: 'UP' | 'REPO' | 'DOWN';
  /** True when a technician has to come. */
  visit?: boolean;
  /** Soles that the plan costs less for six months. */
  discount?: number;
  /** Mbps that the plan has more for two months. */
  bonus?: number;
  marks?: KeyValue[];
}

const NAMES: Record<string, string> = {
  'landline broadband cableTv': 'Vazu',
  'landline broadband': 'Dúo Internet + Fijo',
  'landline cableTv': 'Dúo TV + Fijo',
  'broadband cableTv': 'Dúo Internet + TV',
  broadband: 'Internet',
  cableTv: 'TV',
  landline: 'Fijo',
};
const ORDER: Service[] = ['landline', 'broadband', 'cableTv'];
const soles = (amount: number) => Math.round(amount * 100) / 100;

function plan(row: Plan): Offer {
  const { speed, technology, grade, visit = false, discount, bonus } = row;
  const home = ORDER.filter((service) => row.services.includes(service));
  const hasInternet = home.includes('broadband');
  const hasMobile = row.services.includes('mobile');
  const price = soles(Math.max(row.price, 29.9));
  const offeringId = `6${home.map((service) => ORDER.indexOf(service) + 1).join('')}${Math.round(price * 100)}`;
  const kind = NAMES[home.join(' ')];
  const productName = [
    hasMobile ? `Zelkoran Total ${kind}` : kind,
    hasInternet && `${speed} Mbps`,
    technology === 'FTTH' && hasInternet && 'Fibra',
  ]
    .filter(Boolean)
    .join(' ');
  return {
    offeringId,
    productName,
    productPriceWithTax: price,
    gradeType: grade,
    type: 'PLAN',
    status: true,
    components: hasMobile ? [...home, 'mobile'] : home,
    moreDetails: {
      ...(hasInternet && {
        internetTechnology: technology,
        internetDownloadSpeed: String(speed),
        internetUploadSpeed: String(speed / 2),
      }),
      decoEquipmentQuantity: home.includes('cableTv') ? [{ name: 'HD', value: '2' }] : [],
      needsScheduling: visit,
      ...(hasMobile && {
        productOfferingIdJX: offeringId,
        productOfferingIdFija: `${offeringId}1`,
      }),
    },
    bonos: bonus
      ? [
          {
            bonoId: `B${bonus}`,
            bonoDescription: `Bono ${bonus} Mbps`,
            bonoDataSpeed: `${bonus} Mbps`,
            bonoDuration: '2',
          },
        ]
      : [],
    discounts: discount
      ? [
          {
            discountId: `D${discount}`,
            discountName: 'Descuento web',
            discountAmountWithTax: discount,
          },
        ]
      : [],
    additionalData: [
      { key: 'appDatabaseMatchName', value: productName },
      ...(discount ? [{ key: `DURATION_D${discount}`, value: '6' }] : []),
      ...(row.marks ?? []),
    ],
  };
}

/** Present services of a home, with its speed and price; for a bundle also the mobile lines. */
function current(product: Product) {
  const services = (product['subProducts'] as { productType: Service }[]).map(
    ({ productType }) => productType,
  );
  if ((product['phonesList'] as unknown[] | undefined)?.length) services.push('mobile');
  const speed = Number(product['commercialInternetSpeed']);
  const price = Number(product['totalPriceWithTax']);
  const { internetTechnology } = product['values'] as { internetTechnology: string };
  return { services, speed, price, technology: internetTechnology };
}

/** Plans that a home can change to: better ones, and smaller ones. */
export function homePlans(product: Product): Offer[] {
  const now = current(product);
  const { services, speed, price, technology } = now;
  const lacks = (service: Service) => !services.includes(service);
  const isOnFibre = technology === 'FTTH';
  const fibre = { technology: 'FTTH', visit: !isOnFibre, grade: 'UP' as const };
  // a bundle comes with both
  const withInternet: Service[] = services.includes('mobile')
    ? ['broadband', 'cableTv']
    : ['broadband'];
  const better = services.includes('broadband')
    ? [
        plan({ ...now, ...fibre, speed: speed + 100, price: price + 20 }),
        plan({
          ...now,
          ...fibre,
          speed: speed + 400,
          price: price + 60,
          discount: 15,
          bonus: 1000,
        }),
      ]
    : [
        plan({
          ...now,
          ...fibre,
          visit: true,
          services: [...new Set([...services, ...withInternet])],
          speed: 200,
          price: price + 50,
        }),
      ];
  const more = lacks('cableTv')
    ? [
        plan({
          ...now,
          ...fibre,
          visit: true,
          services: [...services, 'cableTv'],
          price: price + 40,
        }),
      ]
    : [];
  const less = [
    ...(speed > 100
      ? [plan({ ...now, speed: speed - 100, price: price - 20, grade: 'DOWN' })]
      : []),
    ...(services.includes('cableTv') && services.includes('broadband')
      ? [
          plan({
            ...now,
            services: services.filter((service) => service !== 'cableTv'),
            price: price - 40,
            grade: 'DOWN',
          }),
        ]
      : []),
  ];
  return [...better, ...more, ...less];
}

/**
 * Plans of the app's own database: the first offer of the catalogue once more, and plans that this home cannot
 * get.
 */
export function databasePlans(product: Product): Offer[] {
  const { price, ...now } = current(product);
  const services = [...new Set<Service>([...now.services, 'landline', 'broadband', 'cableTv'])];
  const trio = { ...now, services, technology: 'FTTH', visit: true };
  return [
    homePlans(product)[0],
    plan({ ...trio, speed: 1000, price: price + 150, grade: 'UP' }),
    plan({ ...trio, speed: 60, price: price - 60, technology: 'HFC', grade: 'DOWN' }),
  ];
}

/** Offer of a campaign, with its mark; none when the home already has what it adds. */
export function campaignPlans(product: Product, campaign: string): Offer[] {
  const now = current(product);
  const add = (service: Service, mark: string, speed: number, price: number) =>
    now.services.includes(service)
      ? []
      : [
          plan({
            services: [...now.services, service],
            speed,
            price: now.price + price,
            technology: now.technology === 'HFC' && service === 'cableTv' ? 'HFC' : 'FTTH',
            grade: 'UP',
            visit: true,
            bonus: service === 'broadband' ? 1000 : undefined,
            marks: [{ key: mark, value: 'true' }],
          }),
        ];
  if (campaign === 'completeTV') return add('cableTv', 'isCompleteTv', now.speed, 40);
  if (campaign === 'completeBAF') return add('broadband', 'isCompleteBAF', 200, 50);
  if (campaign !== 'increaseSpeed' || !now.services.includes('broadband')) return [];
  return [
    plan({
      ...now,
      speed: now.speed + 100,
      price: now.price + 20.5,
      grade: 'UP',
      visit: now.technology !== 'FTTH',
      marks: [{ key: 'isIncreaseSpeed', value: 'true' }],
    }),
  ];
}

/** Offer for a home whose own offers cannot be calculated; an adviser completes it. */
export function contingentPlans(product: Product): Offer[] {
  const now = current(product);
  const hasInternet = now.services.includes('broadband');
  return [
    plan({
      ...now,
      services: hasInternet ? now.services : [...now.services, 'broadband'],
      speed: hasInternet ? now.speed + 100 : 200,
      price: now.price + 25,
      technology: 'FTTH',
      grade: 'UP',
      visit: true,
    }),
  ];
}

/** Plan that is left when a home gives up its internet, or for a line that leaves a bundle. */
export function remainingPlan(product: Product, kind: string): Offer {
  if (kind === 'MOVIL') return mobilePlan(1, 0);
  const now = current(product);
  const services = now.services.filter((service) => !['broadband', 'mobile'].includes(service));
  return plan({
    ...now,
    services: services.length ? services : ['landline'],
    speed: 0,
    price: now.price / 2,
    grade: 'DOWN',
  });
}

// Mobile plans: price, GB and group. The list is the same for every line; the line's own price tells which are
// better.
const MOBILE: readonly [price: number, gigabytes: number, group: number][] = [
  [25.9, 5, 1],
  [29.9, 10, 1],
  [35.9, 20, 2],
  [39.9, 30, 2],
  [49.9, 60, 3],
  [55.9, 75, 3],
  [74.9, 110, 4],
  [99.9, 150, 5],
];

function mobilePlan(index: number, currentPrice: number, isRetention = false): Offer {
  const [price, gigabytes, group] = MOBILE[index];
  const grade = price > currentPrice ? 'UP' : price < currentPrice ? 'DOWN' : 'REPO';
  const isDearest = index === MOBILE.length - 1;
  const planName = `Ilimitado ${price.toFixed(2)}`;
  return {
    offeringId: String(7_100_000 + Math.round(price * 10)),
    planName,
    productName: planName,
    productPriceWithTax: price,
    gradeType: grade,
    type: 'PLAN',
    status: true,
    flagIlimitado: 1,
    components: ['mobile'],
    moreDetails: {
      cantidadInternet: String(gigabytes),
      cantidadApps: '5',
      planInternet: `${gigabytes} GB en alta velocidad`,
      planRpm: 'Llamadas ilimitadas',
      planSms: '500',
      grupo: `GRUPO ${group}`,
      beneficios: 'WhatsApp ilimitado',
    },
    bonos: isDearest
      ? [
          {
            bonoId: 'B50',
            bonoDescription: 'Bono 50 GB',
            bonoDataSpeed: '50 GB',
            bonoDuration: '6',
          },
        ]
      : [],
    discounts:
      isDearest && grade === 'UP'
        ? [{ discountId: 'D10', discountName: 'Descuento web', discountAmountWithTax: 10 }]
        : [],
    additionalData: [
      { key: 'Product', value: 'POSTPAID' },
      ...(isDearest ? [{ key: 'DURATION_D10', value: '6' }] : []),
    ],
    // "N": only an adviser may sell it
    priceData: [{ key: 'AutomaticFlow', value: isRetention ? 'N' : 'Y' }],
  };
}

/**
 * Plans for a line: two smaller ones, one of them for retention, its own, the more expensive ones, and prepaid.
 */
export function mobilePlans(currentPrice: number): Offer[] {
  const smaller = MOBILE.filter(([price]) => price < currentPrice).length;
  const plans = MOBILE.map((_, i) => i)
    .filter((i) => i >= smaller - 2)
    .map((i) => mobilePlan(i, currentPrice, i === smaller - 2));
  if (!currentPrice) return plans;
  const prepaid = {
    ...mobilePlan(0, currentPrice),
    offeringId: '7100000',
    planName: 'PREPAGO LIBRE',
    productName: 'PREPAGO LIBRE',
    productPriceWithTax: 0,
    additionalData: [{ key: 'Product', value: 'PREPAID' }],
  };
  return [...plans, prepaid];
}

/** Plans for prepaid lines that change to a monthly bill. */
export const lusketPlans = (prices: readonly number[] = []): Offer[] =>
  MOBILE.map((_, i) => mobilePlan(i, 0)).filter(
    ({ productPriceWithTax }) => !prices.length || prices.includes(productPriceWithTax),
  );

const addOn = (offeringId: string, productName: string, price: number, more: object): Offer => ({
  offeringId,
  billingOfferId: offeringId,
  productName,
  productPriceWithTax: price,
  status: true,
  additionalData: [],
  ...more,
});

const subProducts = (product: Product) =>
  product['subProducts'] as {
    productType: string;
    svaChannels?: { idBillingOffer?: string }[];
  }[];
export const hasService = (product: Product, kind: Service) =>
  subProducts(product).some(({ productType }) => productType === kind);

/** Equipment for a home: a decoder for one more television, a repeater for the internet. */
export const equipment = (product: Product, content: string): Offer[] => [
  ...(hasService(product, 'cableTv')
    ? [
        addOn('62000010', 'Decodificador HD', 12, {
          type: 'DECO',
          offering: { name: 'STB' }, // tells the technician what to bring
          installmentNumber: 0,
          imageURL: `${content}/pictures/decodificador.svg`,
        }),
      ]
    : []),
  ...(hasService(product, 'broadband')
    ? [
        addOn('62000020', 'Repetidor Ultra Wi-Fi', 15, {
          type: 'REPE',
          offering: { name: 'Sarvik WiFi' },
          installmentNumber: 12,
          imageURL: `${content}/pictures/repetidor.svg`,
        }),
      ]
    : []),
];

/** Blocks of channels; those that the customer already has cannot be bought again. */
export function channels(product: Product, content: string): Offer[] {
  if (!hasService(product, 'cableTv')) return [];
  const held = subProducts(product).flatMap(({ svaChannels = [] }) =>
    svaChannels.map(({ idBillingOffer }) => idBillingOffer),
  );
  const block = (id: string, name: string, price: number, picture: string) =>
    addOn(id, name, price, {
      type: 'CHNL',
      status: !held.includes(id),
      imageURL: `${content}/pictures/${picture}.svg`,
    });
  return [
    block('63000010', 'Bloque Cine', 35, 'canales-cine'),
    block('63000020', 'Bloque Deportes', 45, 'canales-deportes'),
    block('63000030', 'Bloque HD', 20, 'canales-hd'),
  ];
}

/** Plans for calls to other countries from a landline. */
export const callingPlans = (content: string): Offer[] =>
  [
    ['64000010', 'PLAN MULTIDESTINO 100', 10],
    ['64000020', 'PLAN MULTIDESTINO 300', 20],
    ['64000030', 'PLAN MULTIDESTINO ILIMITADO', 35],
  ].map(([id, name, price]) =>
    addOn(String(id), String(name), Number(price), {
      type: 'SVA',
      imageURL: `${content}/pictures/llamadas.svg`,
    }),
  );

export const security = (content: string): Offer[] => [
  addOn('65000010', 'Seguridad Total', 9.9, {
    type: 'SVA',
    offering: { name: 'SVA SEGURIDAD' }, // name of the service in the orders
    imageURL: `${content}/pictures/terminos.svg`,
  }),
];

export const callRecords = (): Offer[] => [
  addOn('66000010', 'Detalle de llamadas salientes', 5, { type: 'SVA' }),
];

/**
 * Numbers of the streaming service in sales and inventories: for a line with television, and for one without.
 */
const STREAMING = { TV: '50817265', INTERNET: '50817865' };

function streamingOffer(
  line: keyof typeof STREAMING,
  [offeringId, productName, service]: [id: string, name: string, service: string],
  price: number,
  imageURL: string,
  details: Record<string, string>,
): Offer {
  const characteristic = {
    name: 'NombreSPS',
    productSpecCharacteristicValue: [{ value: service }],
  };
  return addOn(offeringId, productName, price, {
    imageURL,
    additionalData: Object.entries(details).map(([key, value]) => ({ key, value })),
    offering: {
      id: STREAMING[line],
      productSpecification: {
        refinedProduct: { productCharacteristics: [characteristic] },
        productPrice: [{ taxAmount: { amount: price } }],
      },
    },
  });
}

/**
 * Offers of the brand's own streaming service, by the services of the home. Some plans include a session,
 * others pay for it.
 */
export function streaming(product: Product, content: string): Offer[] {
  const picture = `${content}/appqv/zunfo/banner.png`;
  const two = 'SVA ZELKORAN TV APP TV X2';
  const session = product['streamingSession'] as number | undefined;
  if (hasService(product, 'cableTv'))
    return [
      streamingOffer('TV', ['50817271', 'Zelkoran TV App Plus', two], 29.9, picture, {
        discountPercentage: '50',
        discountDuration: '3',
        streamingSpecificType: 'ZUNFO_PLUS',
        isBonified: 'false',
      }),
      streamingOffer('TV', ['50817272', 'Zelkoran TV App Max', two], 39.9, picture, {
        streamingSpecificType: 'ZUNFO_MAX',
        isBonified: 'false',
      }),
      ...(session === undefined
        ? []
        : [
            streamingOffer(
              'TV',
              ['50817273', 'Zelkoran TV App', 'SVA ZELKORAN TV APP TV'],
              session,
              picture,
              { streamingSpecificType: 'ZUNFO_FREE', isBonified: String(!session) },
            ),
          ]),
    ];
  return hasService(product, 'broadband')
    ? [
        streamingOffer(
          'INTERNET',
          ['50817871', 'Zelkoran TV App Max', 'SVA ZELKORAN TV APP INTERNET'],
          34.9,
          picture,
          { streamingSpecificType: 'ZUNFO_MAX', isBonified: 'false' },
        ),
      ]
    : [];
}

/** Product of the customer with that number: a home, a bundle, a line, or a line of a bundle. */
export const productOf = ({ products }: Customer, identifier: unknown): Product | undefined =>
  products
    .flatMap((product) => [product, ...((product['phonesList'] as Product[] | undefined) ?? [])])
    .find((product) => product.identifier === identifier);
