import type { Offering } from '../sale-replies';

interface KeyValue {
  key: string;
  value: string;
}

/** Details of a plan, and the fields that the lists of offers add for their cards. */
export interface OfferDetails {
  internetTechnology?: string;
  internetDownloadSpeed?: string | number;
  internetUploadSpeed?: string | number;
  decoEquipmentQuantity?: { name: string; value: string | number }[];
  /** True when a technician has to come. */
  needsScheduling?: boolean;
  newModemUpgrade?: unknown;
  newSTB?: unknown;
  newWifiRepeater?: unknown;
  /** Ids of a bundle's offer: as a whole, and of its home part. */
  productOfferingIdJX?: string;
  productOfferingIdFija?: string;
  /** Gigabytes of a mobile plan. */
  cantidadInternet?: string | number;
  /** Number of apps without limit. */
  cantidadApps?: string | number;
  planInternet?: string;
  planRpm?: string;
  planSms?: string;
  /** "GRUPO" and its number. */
  grupo?: string;
  beneficios?: unknown;

  offerFixedLine?: string;
  offerFixedInternet?: string | number;
  offerInternetTechnology?: string;
  offerCableChannels?: string;
  offerFixedDecoEquipment?: string | number;
  offerMobileData?: string;
}

/** An offer of the catalogue, and the fields that the lists of offers add for their cards. */
export interface CatalogueOffer {
  offeringId?: string;
  productName?: string;
  productPriceWithTax?: string | number;
  /** "UP", "REPO" or "DOWN", seen from the current plan. */
  gradeType?: string;
  /** Of an add-on: "CHNL" for channels, "DECO" for a decoder, anything else for another device. */
  type?: string;
  status?: boolean;
  components: readonly string[];
  moreDetails?: OfferDetails;
  bonos?: {
    bonoId?: string;
    bonoDescription?: string;
    bonoDataSpeed: string | number;
    bonoDuration: string | number;
    bonoImageUrl?: string;
  }[];
  discounts?: {
    discountId?: string;
    discountName?: string;
    discountAmountWithTax: string | number;
  }[];
  additionalData?: KeyValue[];
  imageURL?: string;
  installmentNumber?: number;
  planName?: string;
  flagIlimitado?: number;
  /** The operator's own record of the offer, as the catalogue sent it: the order sends it back. */
  offering?: Offering;

  offerProductName?: string;
  /** The code of a device. */
  offerProductSVAS?: string;
  offerProductPrice?: string | number;
  /** Price of the whole bundle. */
  offerProductJxPrice?: string | number;
  /** The same object as `moreDetails`. */
  offerMoreDetail?: OfferDetails;
  offerStatus?: boolean;
  offerType?: string;
  offerDetail?: string;
  offerTime?: string;
  /** Source of the offer: the engine that calculates offers, or the app's database. */
  origin?: 'motor' | 'db';
  hasInternet?: boolean;
  keyOfferMap?: string;
}

/** False for a repeater, or another device. */
export const isDecoder = ({ type }: Pick<CatalogueOffer, 'type'>) => type === 'DECO';

/** An offer of the app's own database. It has no field for the price, which follows "S/" in the name. */
export interface DatabaseOffer {
  name: string;
  components: readonly string[];
  aditionalData?: KeyValue[];
}
