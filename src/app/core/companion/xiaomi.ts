import { StorageService } from '../storage/storage.service';

const XIAOMI = 'iSXiaomi';

export const noteXiaomi = (storage: StorageService, is: boolean): void =>
  storage.setData(XIAOMI, String(is));

/** True only when the phone has said so. Phones of this maker ask for permissions of their own. */
export const isNoXiaomi = (storage: StorageService): boolean => storage.getData(XIAOMI) === 'false';
