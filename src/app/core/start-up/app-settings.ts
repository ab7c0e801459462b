import { StorageService } from '../storage/storage.service';

/** The remote settings, read once in each run of the app. */
export interface AppSettings {
  /** 1: the app runs. */
  statusapp?: number;
  blobstorageurl?: string;
  iosappversion?: string;
  androidappversion?: string;
  /** 1: the customer may put the update off. */
  updateios?: number;
  updateandroid?: number;
  /** 1: the older sign-in pages lead to the start-up page (see `olderSignIn`). */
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

const SETTINGS = 'getMainApp';
const GATEWAY = 'baseUrlLoginToBe';

export const knownSettings = (storage: StorageService): AppSettings | null =>
  storage.getJsonData<AppSettings>(SETTINGS, 'record');

export const hasSettings = (storage: StorageService): boolean => storage.getData(SETTINGS) !== null;

export function keepSettings(storage: StorageService, settings: AppSettings): void {
  storage.setJsonData(SETTINGS, settings);
  if (settings.domainloginapi) storage.setJsonData(GATEWAY, settings.domainloginapi);
}

/** The next start loads the settings again. */
export const forgetSettings = (storage: StorageService): void => storage.removeData(SETTINGS);

/** The sign-in gateway that the settings have named. */
export const signInGateway = (storage: StorageService): string | null =>
  storage.getJsonData<string>(GATEWAY, 'text');
