import { StorageService } from '../storage/storage.service';

const BY_NUMBER = 'isLoginOTP';

/** True when the customer has signed in with a mobile number and a code. This customer sees only that line. */
export const isSignedInByNumber = (storage: StorageService): boolean =>
  storage.getData(BY_NUMBER) === 'true';

export const noteSignedInByNumber = (storage: StorageService, is: boolean): void =>
  storage.setData(BY_NUMBER, String(is));
