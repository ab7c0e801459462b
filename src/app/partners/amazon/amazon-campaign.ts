import { CustomerModel } from '../../core/customer/customer.service';
import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';

/** Offer of the partner. All its texts may hold markup; only the picture's address does not. */
export interface AmazonPromo {
  imageUrl?: string;
  duration?: string;
  expiration?: string;
  amount?: string;
}

export interface AmazonCampaignReply {
  /** Code of the reply; with 200, `responseMessage` tells the status. */
  responseCode?: number;
  responseMessage?: string;
  responseData?: AmazonPromo & {
    resumeUrl?: string;
    amazonPromo?: AmazonPromo;
    redirectionUrl?: string;
  };
}

export interface AmazonCampaignRequest {
  documentType: string;
  documentNumber: string;
  mobileNumber: string;
  productId: number;
}

/** Title and colour of the window in which the partner's pages open above the app. */
export const PARTNER_WINDOW = { closeCaption: 'Regresar', barColor: '#0098D2' };

export const ACCESS_NOTE =
  'Accede al contenido desde la plataforma de Amazon Prime Video en cualquier dispositivo.';

const { JX, POSTPAGO } = ProductTypes;
const NO_LINE = 9_999_999_999;

/** Number of the line that takes part: of a bundle the lowest one; "" for a product that cannot take part. */
export function campaignLine({
  productID,
  identifier,
  phonesList = [],
}: ContractedProduct): string {
  if (productID === POSTPAGO) return String(identifier);
  if (productID !== JX) return '';
  return String(Math.min(NO_LINE, ...phonesList.map((line) => Number(line.identifier))));
}

/**
 * True when the campaign is for this product and customer. Signing in by a code shows only who holds the phone,
 * not who owns the line.
 */
export function isEligible(
  product: SelectedProduct,
  { documentType }: Pick<CustomerModel, 'documentType'>,
  isByCode: boolean,
): boolean {
  return !isByCode && !!campaignLine(product) && ['DNI', 'CEX'].includes(documentType);
}

/** Name of the product on the partner's pages. */
export const campaignName = ({ productID }: Pick<SelectedProduct, 'productID'>) =>
  productID === JX ? 'Zelkoran Total' : productID === POSTPAGO ? 'Zelkoran' : '';
