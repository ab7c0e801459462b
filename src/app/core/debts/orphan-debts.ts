import { StorageService } from '../storage/storage.service';

const ORPHANS = 'Orphan_Debts';

/** True when the app is to ask also for the debts of lines outside the inventory. The home stores this setting. */
export const hasOrphanDebts = (storage: StorageService): boolean =>
  ['1', '"1"', 'true'].includes(storage.getData(ORPHANS) ?? '');

export const noteOrphanDebts = (storage: StorageService, wanted: unknown): void =>
  storage.setData(ORPHANS, String(wanted));
