import { StorageService } from '../storage/storage.service';

const ORPHANS = 'Orphan_Debts';

/** Whether the operator wants the debts of lines outside the inventory asked for, too. The home notes it. */
export const hasOrphanDebts = (storage: StorageService): boolean =>
  ['1', '"1"', 'true'].includes(storage.getData(ORPHANS) ?? '');

export const noteOrphanDebts = (storage: StorageService, wanted: unknown): void =>
  storage.setData(ORPHANS, String(wanted));
