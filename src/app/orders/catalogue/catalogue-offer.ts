export type ServiceKind = 'landline' | 'broadband' | 'cableTv' | 'mobile';

/** An offer of the catalogue, as far as it is compared with the current plan. */
export interface CatalogueOffer {
  productName?: string;
  offerProductName?: string;
  components: readonly string[];
  moreDetails?: { internetDownloadSpeed?: string | number; internetTechnology?: string };
  productPriceWithTax?: string | number;
  /** Of the bundle. */
  offerProductJxPrice?: string | number;
  offerType?: string;
  bonos?: { bonoDataSpeed: string | number; bonoDuration: string | number }[];
  discounts?: { discountId?: string | number; discountAmountWithTax: string | number }[];
}

/** An offer of the app's own database: its price stands in the name, behind "S/". */
export interface DatabaseOffer {
  name: string;
  components: readonly string[];
  aditionalData?: { key: string; value: string }[];
}
