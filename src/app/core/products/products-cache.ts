import { localMoment, parseLocal } from '../dates';
import { AppSettings } from '../start-up/app-settings';
import { StorageService } from '../storage/storage.service';

/** Back-end answers that pages keep between screens, for the product that is selected. */
const CACHED_RESPONSE_KEYS = [
  'infoServiceProductWidget',
  'infoServiceJxProductDebt',
  'infoServiceProductDebt',
  'infoServiceProductBalance',
  'infoServiceBalanceToUp',
  'infoServiceUrlRecargaDCP',
  'infoServiceDetailPlanMovil',
  'infoServiceDetailPlanHogar',
  'currentOffer',
  'balanceInternetSpeed',
  'lineaSuspendida',
  'infoRetrieveListConfig',
];

const HOUR = 3_600_000;

/** Whether the stored products are older than the settings allow. */
export function isProductsCacheExpired(storage: StorageService): boolean {
  const settings = storage.getJsonData<AppSettings>('getMainApp', 'record');
  if (!settings) return false;
  const loaded = storage.getData('loginTime') ?? noteDefaultTime(storage);
  const hours = Math.trunc((Date.now() - parseLocal(loaded).getTime()) / HOUR);
  return hours >= Number(settings.productsexpirationtime);
}

/** Drops the answers that belong to one product, or to an earlier start. */
export function clearAnswers(storage: StorageService): void {
  const keepsPlan = !isProductsCacheExpired(storage);
  for (const key of CACHED_RESPONSE_KEYS)
    if (key !== 'infoServiceDetailPlanMovil' || !keepsPlan) storage.removeData(key);
}

/** The same time on the last Saturday: one to seven days back. */
function noteDefaultTime(storage: StorageService): string {
  const saturday = new Date();
  saturday.setDate(saturday.getDate() - saturday.getDay() - 1);
  const moment = localMoment(saturday);
  storage.setData('loginTime', moment);
  return moment;
}

/** The plan's data allowance in GB, with one decimal; 0 when none is known. */
export function getBalanceInternetSpeed(storage: StorageService): number {
  const gigabytes = Number.parseFloat(storage.getData('balanceInternetSpeed') ?? '');
  return gigabytes ? Math.round(gigabytes * 10) / 10 : 0;
}
