import { StorageService } from '../core/storage/storage.service';
import { AuthUserData } from './sign-in-records';

const TO_PASSWORD = 'returnToLoginPassword';

/** Notes, when a recovery ends or is left, that the sign-in opens at the password. */
export const noteReturnToPassword = (storage: StorageService): void =>
  storage.setData(TO_PASSWORD, 'true');

/** Reads and removes that note. It counts once, even if the customer then signs in with a mobile number. */
export function takeReturnToPassword(storage: StorageService): boolean {
  const isReturning = storage.getData(TO_PASSWORD) !== null;
  storage.removeData(TO_PASSWORD);
  return isReturning;
}

const USER = 'dataUserStorage';

/** Stores the customer who is asked for a password, but never the password. */
export const keepUser = (storage: StorageService, user: AuthUserData): void =>
  storage.setJsonData(USER, user);

export const keptUser = (storage: StorageService): AuthUserData | null =>
  storage.getJsonData<AuthUserData>(USER, 'record');
