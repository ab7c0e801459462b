/** The remote settings, read once in each run of the app and kept under "getMainApp". */
export interface AppSettings {
  /** 1: the app runs. */
  statusapp?: number;
  blobstorageurl?: string;
  iosappversion?: string;
  androidappversion?: string;
  /** 1: the customer may put the update off. */
  updateios?: number;
  updateandroid?: number;
  /** 1: sign-in goes through the older pages. */
  loginoldios?: number;
  loginoldandroid?: number;
  ratingpopupstatus?: string | number;
  minnumbermonthstomakecapl?: string | number;
  domainloginapi?: string;
  /** Hours after which stored products are loaded again. */
  productsexpirationtime?: string | number;
  newrouletteprize?: string;
  additionalData?: { key: string; value: string }[];
}
