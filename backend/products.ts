import type { Bill, Product } from './customer.ts';
import { inDays } from './days.ts';

// Makes products as the inventory has them. It repeats a product's numbers in many places; the customers' files
// name each only once.

interface Contract {
  /**
   * Number of the line (nine digits) or of the home service: its phone number with area code, or a service
   * number.
   */
  identifier: string;
  /** Document number of the customer. */
  owner: string;
  plan: string;
  /** Price in soles a month, with tax. */
  price: number;
  /** Place in the product selector: the lowest comes first. */
  order?: number;
  /** Days until the plan renews. */
  renews?: number;
  /** Reason of a suspension: theft (LS), debt (SC) or the customer's request (SU). */
  suspension?: 'LS' | 'SC' | 'SU';
  /** Back office that bills the product. */
  system?: 'QOST' | 'KETU';
  /** Further fields of the product, which replace the usual ones; null stays null. */
  more?: Record<string, unknown>;
  /** Further fields of its `values`. */
  values?: Record<string, unknown>;
  /** Further fields of each of its sub-products. */
  subProduct?: Record<string, unknown>;
}

interface HomeContract extends Contract {
  /** Network of the house: fibre, cable, or copper with television from a satellite. */
  technology: 'FTTH' | 'HFC' | 'ADSL';
  /** Speed in Mbps; 0 without internet. */
  speed: number;
  decoders?: number;
  department: string;
  province: string;
  district: string;
  ubigeo: string;
}

const lines = {
  postpaid: { productID: 9, productName: 'Postpago', selectorName: 'POST' },
  rodived: { productID: 10, productName: 'Rodived', selectorName: 'RODIVED' },
  prepaid: { productID: 11, productName: 'Prepago', selectorName: 'PRE' },
  bundled: { productID: 12, productName: 'Postpago', selectorName: 'POST' },
};

interface HomeServices {
  productID: number;
  /** Kind and name of the same services as the home part of a bundle. */
  bundled: [number, string];
  name: string;
  services: string[];
}
type HomeKind =
  | 'trio'
  | 'tvAndPhone'
  | 'internetAndPhone'
  | 'internetAndTv'
  | 'phone'
  | 'router'
  | 'tv'
  | 'internet';

const homes: Record<HomeKind, HomeServices> = {
  trio: {
    productID: 2,
    bundled: [13, 'Trio'],
    name: 'Vazu',
    services: ['landline', 'broadband', 'cableTv'],
  },
  tvAndPhone: {
    productID: 3,
    bundled: [16, 'Duo TV Fijo'],
    name: 'Dúo Tv + Voz',
    services: ['landline', 'cableTv'],
  },
  internetAndPhone: {
    productID: 4,
    bundled: [17, 'Duo Internet Fijo'],
    name: 'Ziz Idadavad + Voz',
    services: ['landline', 'broadband'],
  },
  internetAndTv: {
    productID: 5,
    bundled: [18, 'Duo TV Internet'],
    name: 'Ziz Idadavad + TV',
    services: ['broadband', 'cableTv'],
  },
  phone: { productID: 6, bundled: [19, 'Fijo'], name: 'Voz', services: ['landline'] },
  router: { productID: 7, bundled: [20, 'Internet'], name: 'Internet', services: ['broadband'] },
  tv: { productID: 8, bundled: [21, 'TV'], name: 'TV', services: ['cableTv'] },
  internet: { productID: 14, bundled: [20, 'Internet'], name: 'Internet', services: ['broadband'] },
};

/** Technology of the television, by the network of the house. */
const TELEVISION = { FTTH: 'IPTV', HFC: 'HFC', ADSL: 'DTH' };

export function mobileLine(kind: keyof typeof lines, contract: Contract): Product {
  const { identifier, price, plan } = contract;
  const [, gigabytes] = /(\d+) GB/.exec(plan) ?? [];
  return {
    ...common(contract, 'mobile'),
    ...lines[kind],
    additionalData: traits({
      Plan_data: gigabytes ?? 'ilimitados',
      Plan_data_unit: gigabytes && 'GB',
      Plan_unlimited_calls: 'A todo operador',
      Plan_data_roaming: kind === 'postpaid' && '8 GB',
    }),
    identifierType: 'MSISDN',
    codeService: 'C',
    subProducts: [
      {
        productType: 'mobile',
        publicId: identifier,
        planRank: Math.round(price),
        ...contract.subProduct,
      },
    ],
    values: {
      ...values(contract, 'mobile'),
      billingAccountBillingMethod:
        kind === 'postpaid' || kind === 'bundled' ? 'postpaid' : 'prepaid',
      indicatorJX: kind === 'bundled' ? 'Y' : 'N',
      calls: 'Ilimitados',
      sms: '500 SMS',
      group: 'GRUPO 2',
      ...contract.values,
    },
    ...contract.more,
  };
}

export function homeService(kind: HomeKind, contract: HomeContract): Product {
  const { productID, name, services } = homes[kind];
  const { identifier, price, technology, speed, decoders = 0 } = contract;
  const { department, province, district, ubigeo } = contract;
  return {
    ...common(contract, services[0]),
    additionalData: traits({
      Plan_channels: services.includes('cableTv') && 'Canales HD + Canales exclusivos',
      Plan_unlimited_calls: services.includes('landline') && 'A fijos Zelkoran',
    }),
    productID,
    productName: name,
    selectorName: name.toUpperCase(),
    identifierType: 'SERVICE',
    codeService: 'T',
    internetSpeed: speed,
    commercialInternetSpeed: speed,
    internetTechnology: technology,
    department,
    province,
    district,
    subProducts: services.map((productType) => ({
      productType,
      publicId: identifier,
      planRank: Math.round(price),
      accessNetworkTechnology: technology,
      serviceTechnology: productType === 'cableTv' ? TELEVISION[technology] : technology,
      accessAccesID: `ACC${identifier}`,
      planProduct: contract.plan,
      values:
        productType === 'broadband'
          ? {
              internetPlanPlanBAF: contract.plan,
              internetPlanActualDownloadSpeed: String(speed),
              internetPlanActualUploadSpeed: String(speed / 2),
            }
          : {},
      addsSVANames: [],
      svaRepeaters: [],
      svaExternals: [],
      svaChannels: [],
      svaDecos: Array.from({ length: productType === 'cableTv' ? decoders : 0 }, (_, i) => ({
        sapID: `DEC-HD-${i + 1}`,
        redeableName: 'Decodificador',
        description: 'HD',
        isPartOfTheService: i === 0,
      })),
      subscriptionList: [],
      ...contract.subProduct,
    })),
    values: {
      ...values(contract, services[0]),
      placeInstallID: `4${identifier}`,
      ubigeo,
      billingAccountBillingMethod: 'postpaid',
      indicatorJX: 'N',
      internetTechnology: technology,
      ...contract.values,
    },
    ...contract.more,
  };
}

/** Bundle of home services and mobile lines under one contract; the lines are on its bill. */
export function bundle(
  kind: HomeKind,
  contract: HomeContract,
  phones: Omit<Contract, 'owner' | 'system' | 'renews'>[],
): Product {
  const home = homeService(kind, contract);
  const [productID, productName] = homes[kind].bundled;
  const part = {
    ...home,
    productID,
    productName,
    values: { ...(home['values'] as object), indicatorJX: 'Y' },
  };
  const { owner, system, renews } = contract;
  return {
    ...part,
    productID: 1,
    productName: 'Zelkoran Total',
    selectorName: 'JX',
    productInfo: [part],
    phonesList: phones.map((phone, i) => ({
      ...mobileLine('bundled', { order: i + 1, ...phone, owner, system, renews }),
      accountCode: home['accountCode'],
    })),
  };
}

/** Bill of a product, due in so many days; with a negative number it is overdue. */
export function bill(product: Product, due: number, amount: number): Bill {
  const [issuedOn, dueOn] = [inDays(due - 20), inDays(due)];
  const { identifier } = product;
  const number = `S${product.productID}-${identifier.slice(-4)}${issuedOn.slice(2).replaceAll('-', '')}`;
  const overdue = due < 0;
  return {
    identifier,
    accountId: product['accountCode'],
    customerId: product['subscriberCode'],
    traceId: `T${number}`,
    cityCode: '1',
    status: 'ready',
    orphan: false,
    expiration: overdue ? 1 : 0,
    dueDate: dueOn,
    // names of the fields in the QOST back office
    billNo: number,
    billDate: issuedOn,
    invoiceAmount: amount.toFixed(2),
    invoiceUnit: 'PEN',
    expiredDebt: overdue ? `Deuda vencida del ${dueOn}` : '',
    // names of the fields in the older back offices
    invoiceNumber: number,
    originalInvoiceDate: issuedOn.replaceAll('-', ''),
    invoiceDate: dueOn.replaceAll('-', ''),
    receiptMonth: Number(issuedOn.slice(5, 7)),
    taxTotal: amount.toFixed(2),
    codService: product['codeService'],
    codeStatusDebt: overdue ? 'V' : 'P',
  };
}

function common(contract: Contract, productType: string | undefined) {
  const { identifier, price, order = 1, renews = 14, suspension } = contract;
  return {
    identifier,
    order,
    productType,
    productPS: 3_100_000 + Math.round(price * 10),
    status: suspension ? ('suspended' as const) : ('active' as const),
    suspensionDetail: suspension ? { typeAction: suspension } : null,
    internetSpeed: 0,
    hasPromoSpeed: false,
    commercialInternetSpeed: 0,
    promotionalInternetSpeed: null,
    salesID: null,
    totalPriceWithTax: price,
    totalPrice: Number((price / 1.18).toFixed(2)),
    totalPlanRank: Math.round(price),
    valorDeuda: false,
    accountCode: `1${identifier}`,
    subscriberCode: `2${identifier}`,
    typeRent: 'R',
    renovationDate: inDays(renews),
    parkType: contract.system ?? 'QOST',
    department: null,
    province: null,
    district: null,
  };
}

/** Characteristics of a plan; the inventory leaves out what it does not include. */
const traits = (of: Record<string, string | false | undefined>) =>
  Object.entries(of).flatMap(([key, value]) => (value ? [{ key, value }] : []));

function values(contract: Contract, productType: string | undefined) {
  const { identifier, owner, plan, price, renews = 14, system = 'QOST' } = contract;
  return {
    id: `3${identifier}`,
    description: plan,
    productPrice: price,
    // day of the month on which the plan renews
    cycleBilling: String(Number(inDays(renews).slice(-2))),
    startDate: inDays(-400),
    relatedPartyId: `7${owner}`,
    relatedPartyHref: `/customer/7${owner}`,
    relatedPartyFullName: `Titular ${owner}`,
    billingArrangementId: `8${identifier}`,
    productId: identifier,
    publicId: identifier,
    productType,
    name: plan,
    productOfferingId: String(5_100_000 + Math.round(price * 10)),
    relatedPartyNationalID: owner,
    billingAccountId: `1${identifier}`,
    originSystem: system,
    placeInstallID: null as string | null,
    ubigeo: null as string | null,
    internetTechnology: null as string | null,
  };
}
