import { StorageService } from '../core/storage/storage.service';
import { AuthUserData } from './sign-in-records';

const TO_PASSWORD = 'returnToLoginPassword';

/** Notes that a password was recovered: the sign-in goes on where it is asked for. */
export const returnToPassword = (storage: StorageService): void =>
  storage.setData(TO_PASSWORD, 'true');

/** True when there is such a note. It counts once, also where the customer has chosen another way in since. */
export function takeReturn(storage: StorageService): boolean {
  const isReturning = storage.getData(TO_PASSWORD) !== null;
  storage.removeData(TO_PASSWORD);
  return isReturning;
}

const USER = 'dataUserStorage';

/** Keeps the customer whose password is asked for, never the password. */
export const keepUser = (storage: StorageService, user: AuthUserData): void =>
  storage.setJsonData(USER, user);

export const keptUser = (storage: StorageService): AuthUserData | null =>
  storage.getJsonData<AuthUserData>(USER, 'record');
