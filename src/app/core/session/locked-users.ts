import { StorageService } from '../storage/storage.service';
import { isTimeInFuture } from './lock-times';

const KEY = 'lockedUsers';

/** Ends of the locks that still run, by document or number. They outlive the session. */
export function lockedUsers(storage: StorageService): Record<string, number> {
  const stored = storage.getJsonData<Record<string, number>>(KEY, 'record') ?? {};
  return Object.fromEntries(Object.entries(stored).filter(([, end]) => isTimeInFuture(end)));
}

/** Stores who is locked, and forgets whoever is not locked any more. */
export function storeLockedUsers(storage: StorageService, users: Record<string, number>): void {
  if (Object.keys(users).length) storage.setJsonData(KEY, users);
  else storage.removeData(KEY);
}
