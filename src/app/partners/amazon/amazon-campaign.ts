import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';

/** All of it may hold markup, but the picture's address. */
export interface AmazonPromo {
  imageUrl?: string;
  duration?: string;
  expiration?: string;
  amount?: string;
}

export interface AmazonCampaignReply {
  /** 200: `responseMessage` says how things stand. */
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

/** How the partner's pages show above the app. */
export const PARTNER_WINDOW = { closeCaption: 'Regresar', barColor: '#0098D2' };

export const ACCESS_NOTE =
  'Accede al contenido desde la plataforma de Amazon Prime Video en cualquier dispositivo.';

const { JX, POSTPAGO } = ProductTypes;
const NO_LINE = 9_999_999_999;

/** The line that takes part: of the bundle the one with the lowest number. Nothing for other products. */
export function campaignLine({ productID, identifier, phonesList = [] }: SelectedProduct): string {
  if (productID === POSTPAGO) return String(identifier);
  if (productID !== JX) return '';
  return String(Math.min(NO_LINE, ...phonesList.map((line) => Number(line.identifier))));
}

/** Whom the campaign is for; a code shows only who holds the phone, not who owns the line. */
export function isEligible(
  product: SelectedProduct,
  { documentType }: Pick<CustomerModel, 'documentType'>,
  isByCode: boolean,
): boolean {
  return !isByCode && !!campaignLine(product) && ['DNI', 'CEX'].includes(documentType);
}

/** As the partner's pages call the product. */
export const campaignName = ({ productID }: Pick<SelectedProduct, 'productID'>) =>
  productID === JX ? 'Zelkoran Total' : productID === POSTPAGO ? 'Zelkoran' : '';
