import {
  ContractedProduct,
  ProductInventoryResponse,
  SelectedProduct,
} from '../../core/products/product-records';

interface Price {
  name?: string;
  taxIncluded?: boolean;
  price?: { amount?: number | null } | null;
  taxRate?: number;
}

interface Related {
  name?: string;
  /** "device" for equipment. */
  productType?: string;
  characteristic?: { name: string; value: string | number }[];
  productPrice?: Price[];
}

/** Product of the customer, with the fields that its contract needs. */
export interface InventoryEntry {
  publicId?: string;
  name?: string;
  relatedParty?: { name?: string; nationalIdType?: string; nationalId?: string }[];
  place?: { description?: string }[];
  productPrice?: Price[];
  characteristic?: { value?: { dataQuota?: { dataAllowance?: string | number }[] } }[];
  productRelationship?: { product: Related }[];
}

export interface ContractServiceRow {
  name: string;
  price: number | string;
}

/** Contents of a service contract. */
export interface ContractData {
  productsIncludes: string[];
  fullName: string;
  typeDocument: string;
  numDocument: string;
  country: string;
  email: string;
  address: string;
  namePlan: string;
  price: number | string;
  telephone: string;
  isMobile: boolean;
  isJx: boolean;
  isHogar: boolean;
  voiceCreditLimit?: string;
  sMSCreditLimit?: string;
  numberGb?: string | number;
  services: ContractServiceRow[];
}

const SUB_PRODUCTS: Readonly<Record<string, string>> = {
  broadband: 'Internet fijo',
  cableTv: 'Television de paga',
  landline: 'Telefonia fija',
};

/**
 * Collects the contents of a contract. It fails when `product` is not among the customer's products: a contract must be
 * true.
 */
export function formattedDataProductInventory(
  product: SelectedProduct,
  email: string,
  products: ProductInventoryResponse | null,
  inventory: readonly InventoryEntry[],
): ContractData {
  const { publicId } = product;
  const entry = inventory.find((held) => publicId && held.publicId === publicId);
  const isIn = (list: ContractedProduct[] = []) =>
    list.some(({ values }) => values?.publicId === publicId);
  // after a sign-in by number the product can be one line of a bundle
  const isBundled = !!products?.jx?.some(({ phonesList }) => isIn(phonesList));
  const [isMobile, isJx, isHogar] = [
    isBundled || isIn(products?.mobile),
    isIn(products?.jx),
    isIn(products?.hogar),
  ];
  if (!entry || !(isMobile || isJx || isHogar))
    throw new Error('The inventory lacks the product of this contract.');
  const { relatedParty: [holder] = [], place, name = '', productPrice } = entry;
  const lines = isJx ? (product.phonesList ?? []) : [];
  return {
    productsIncludes: [
      ...(product.subProducts ?? []).flatMap(({ productType }) => SUB_PRODUCTS[productType] ?? []),
      ...(lines.length ? ['Telefonia Móvil'] : []),
    ],
    fullName: holder?.name ?? '',
    typeDocument: holder?.nationalIdType ?? '',
    numDocument: holder?.nationalId ?? '',
    country: !holder ? '' : holder.nationalIdType === 'DNI' ? 'Peru' : 'Extranjera',
    email,
    address: place?.[0]?.description ?? '',
    namePlan: name,
    price: priceOf(productPrice?.[0]),
    telephone: publicId!,
    isMobile,
    isJx,
    isHogar,
    ...(isMobile && {
      voiceCreditLimit: findVoiceOrSms(entry, 'VoiceCreditLimit'),
      sMSCreditLimit: findVoiceOrSms(entry, 'SMSCreditLimit'),
      numberGb: entry.characteristic?.find(({ value }) => value?.dataQuota)?.value?.dataQuota?.[0]
        ?.dataAllowance,
    }),
    services: isMobile ? [] : findServices(entry, lines),
  };
}

/** Price with tax. Where the tax is not included, `taxRate` is added to the price. */
function priceOf(price: Price | undefined): number | string {
  const amount = price?.price?.amount ?? '';
  if (!price || amount === '') return '';
  return price.taxIncluded ? amount : (Number(amount) + Number(price.taxRate ?? 0)).toFixed(2);
}

function findVoiceOrSms(entry: InventoryEntry, limit: string): string | undefined {
  const plan = entry.productRelationship?.find(({ product }) => product.name === 'Plan');
  return plan?.product.characteristic?.find(({ name }) => name === limit)?.value?.toString();
}

/** Services of a product, without equipment; the lines of a bundle come last. */
function findServices(
  { productRelationship = [] }: InventoryEntry,
  lines: readonly ContractedProduct[],
): ContractServiceRow[] {
  return [
    ...productRelationship
      .filter(({ product }) => product.productType !== 'device')
      .map(({ product: { name = '', productPrice } }) => ({
        name: productPrice?.[0]?.name ?? name,
        price: priceOf(productPrice?.[0]),
      })),
    ...lines.map(({ values, productName, totalPriceWithTax }) => ({
      name: values?.name || productName,
      price: values?.productPrice ?? totalPriceWithTax ?? '',
    })),
  ];
}
