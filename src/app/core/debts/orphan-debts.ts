import { StorageService } from '../storage/storage.service';

/** Whether the operator wants the debts of lines outside the inventory asked for, too. The home notes it. */
export const hasOrphanDebts = (storage: StorageService): boolean =>
  ['1', '"1"', 'true'].includes(storage.getData('Orphan_Debts') ?? '');
