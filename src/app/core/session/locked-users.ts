import { StorageService } from '../storage/storage.service';
import { isTimeInFuture } from './lock-times';

const KEY = 'lockedUsers';

/** Ends of the locks that still run, by document or mobile number. They stay when the session ends. */
export function lockedUsers(storage: StorageService): Record<string, number> {
  const stored = storage.getJsonData<Record<string, number>>(KEY, 'record') ?? {};
  return Object.fromEntries(Object.entries(stored).filter(([, end]) => isTimeInFuture(end)));
}

/** Stores these locks in place of all others. */
export function storeLockedUsers(storage: StorageService, users: Record<string, number>): void {
  if (Object.keys(users).length) storage.setJsonData(KEY, users);
  else storage.removeData(KEY);
}
