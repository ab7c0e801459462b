import { StorageService } from '../storage/storage.service';
import { isTimeInFuture } from './lock-times';

const KEY = 'lockedUsers';

/** When each lock ends, by document or mobile number, for locks that still run. Locks outlive the session. */
export function lockedUsers(storage: StorageService): Record<string, number> {
  const stored = storage.getJsonData<Record<string, number>>(KEY, 'record') ?? {};
  return Object.fromEntries(Object.entries(stored).filter(([, end]) => isTimeInFuture(end)));
}

/** Stores these locks in place of all others. */
export function storeLockedUsers(storage: StorageService, users: Record<string, number>): void {
  if (Object.keys(users).length) storage.setJsonData(KEY, users);
  else storage.removeData(KEY);
}
