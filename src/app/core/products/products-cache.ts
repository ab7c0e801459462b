import { localMoment, parseLocal } from '../dates';
import { knownSettings } from '../start-up/app-settings';
import { StorageService } from '../storage/storage.service';

/** Storage keys of the back ends' answers about the selected product. */
const CACHED_RESPONSE_KEYS = [
  'infoServiceProductWidget',
  'infoServiceProductBalance',
  'infoServiceBalanceToUp',
  'currentOffer',
  'balanceInternetSpeed',
  'lineaSuspendida',
  'infoRetrieveListConfig',
];
/**
 * Keys that stay after an order or a payment: the reports need the gigabytes of the plan, and the home has told the
 * customer of the line's suspension already.
 */
const KEPT_AFTER_ORDER = ['balanceInternetSpeed', 'lineaSuspendida'];

const HOUR = 3_600_000;
const LOADED = 'loginTime';

export const noteLoaded = (storage: StorageService): void => storage.setData(LOADED, localMoment());

/** The next start loads the products again. */
export const forgetLoaded = (storage: StorageService): void => storage.removeData(LOADED);

/** Whether the stored products are older than the settings allow. */
export function isProductsCacheExpired(storage: StorageService): boolean {
  const settings = knownSettings(storage);
  if (!settings) return false;
  const loaded = storage.getData(LOADED) ?? noteDefaultTime(storage);
  const hours = Math.trunc((Date.now() - parseLocal(loaded).getTime()) / HOUR);
  // a time in the future was written while the phone's clock was wrong: the products may have any age
  return (hours < 0 ? Infinity : hours) >= Number(settings.productsexpirationtime);
}

/** Drops the stored answers about the selected product. */
export function clearAnswers(storage: StorageService, { isOrdered = false } = {}): void {
  const kept = isOrdered ? KEPT_AFTER_ORDER : [];
  for (const key of CACHED_RESPONSE_KEYS) if (!kept.includes(key)) storage.removeData(key);
}

/** When the time of loading is missing, the products count as loaded last Saturday, at this hour. */
function noteDefaultTime(storage: StorageService): string {
  const saturday = new Date();
  saturday.setDate(saturday.getDate() - saturday.getDay() - 1);
  const moment = localMoment(saturday);
  storage.setData(LOADED, moment);
  return moment;
}
