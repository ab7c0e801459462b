import { StorageService } from '../storage/storage.service';

const BY_NUMBER = 'isLoginOTP';

/** Whoever has signed in with one line's number and a code sees that line alone. */
export const isSignedInByNumber = (storage: StorageService): boolean =>
  storage.getData(BY_NUMBER) === 'true';

export const noteSignedInByNumber = (storage: StorageService, is: boolean): void =>
  storage.setData(BY_NUMBER, String(is));
