import { StorageService } from '../storage/storage.service';

const PLAN_DATA = 'balanceInternetSpeed';

/** GB of data in the line's plan, from its latest balances. */
export const planData = (storage: StorageService): string | null => storage.getData(PLAN_DATA);

export const notePlanData = (storage: StorageService, gigabytes: string): void =>
  storage.setData(PLAN_DATA, gigabytes);

/** `planData` as a number with one decimal; 0 when it is unknown. */
export function getBalanceInternetSpeed(storage: StorageService): number {
  const gigabytes = Number.parseFloat(planData(storage) ?? '');
  return gigabytes ? Math.round(gigabytes * 10) / 10 : 0;
}
