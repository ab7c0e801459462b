import { CustomerModel } from '../customer/customer.service';
import { SelectedProduct } from '../products/product-records';
import { isBundleProduct, OriginSystems } from '../products/product-types';

/** Asks for the bills of a QOST product. */
export interface InvoicesRequest {
  identifier: string;
  body: {
    data: {
      userPhone?: string;
      orphanDepts: boolean;
      productType?: string;
      subscriberCode?: string;
      accountCode?: string;
    };
    responseCode: number;
    responseMessage: null;
    responseCodeSX: null;
    messageCode: null;
  };
}

/** Asks for the debts of the bundle: its home service, and its first mobile line. */
export interface JxDebtQueryRequest {
  products: { codPayment: string; codService?: string; ubigeo?: string | null }[];
}

export interface DebtQueryRequest {
  codPayment?: string;
  codService?: string;
  documentType: string;
  documentNumber: string;
  ubigeo: string | null;
}

type Product = Pick<SelectedProduct, 'productID' | 'identifier'> & Partial<SelectedProduct>;
type Customer = Pick<CustomerModel, 'documentType' | 'documentNumber'>;

/** Builds the request for a product's debts, in the form that its back end takes. */
export function buildDebtQueryRequest(
  product: Product,
  customer: Customer,
): InvoicesRequest | JxDebtQueryRequest | DebtQueryRequest {
  if (product.originSystem === OriginSystems.QOST) return invoicesRequest(product);
  return isBundleProduct(product)
    ? jxDebtQueryRequest(product)
    : debtQueryRequest(product, customer);
}

export function jxDebtQueryRequest(product: Product): JxDebtQueryRequest {
  const { identifier, codeService, phonesList: [line] = [] } = product;
  return {
    products: [
      { codPayment: identifier, codService: codeService, ubigeo: getFirstFourDigits(product) },
      ...(line ? [{ codPayment: line.identifier, codService: line.codeService }] : []),
    ],
  };
}

export function debtQueryRequest(product: Product, customer: Customer): DebtQueryRequest {
  const { identifier, subscriberCode, codeService: codService } = product;
  const { documentType, documentNumber = '' } = customer;
  const isPaidByIdentifier = codService === 'T' || codService === 'C';
  return {
    codPayment: isPaidByIdentifier ? identifier : subscriberCode,
    codService,
    documentType,
    documentNumber: isPaidByIdentifier ? documentNumber : `${documentNumber}-${identifier}`,
    ubigeo: getFirstFourDigits(product),
  };
}

/** Department and province of the service's address. */
const getFirstFourDigits = ({ values }: Product) => values?.ubigeo?.slice(0, 4) || null;

/** `orphanDepts`: also the debts of lines that are no longer among the products. */
export function invoicesRequest(product: Product, orphanDepts = false): InvoicesRequest {
  const { identifier, subscriberCode, accountCode } = product;
  const { publicId, productType } = makeReq(product);
  return {
    identifier,
    body: {
      data: { userPhone: publicId, orphanDepts, productType, subscriberCode, accountCode },
      responseCode: 0,
      responseMessage: null,
      responseCodeSX: null,
      messageCode: null,
    },
  };
}

const HOME_SERVICES = ['landline', 'broadband', 'cableTv'];

/** The service under whose number a product is billed. */
function makeReq(product: Product): { publicId?: string; productType?: string } {
  const { subProducts } = product;
  if (product.productType === 'mobile') return product;
  for (const type of HOME_SERVICES) {
    const service = subProducts?.findLast(({ productType }) => productType === type);
    if (service) return service;
  }
  return subProducts?.[0] ?? product;
}
