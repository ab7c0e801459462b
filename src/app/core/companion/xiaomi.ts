import { StorageService } from '../storage/storage.service';

const XIAOMI = 'iSXiaomi';

export const noteXiaomi = (storage: StorageService, is: boolean): void =>
  storage.setData(XIAOMI, String(is));

/** Only where the phone has said so: such phones ask for permissions of their own. */
export const isNoXiaomi = (storage: StorageService): boolean => storage.getData(XIAOMI) === 'false';
