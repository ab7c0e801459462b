import { StorageService } from '../../core/storage/storage.service';

const WHY = 'BiometricTitle';

/** Notes why the next offer asks for the identity check; without a reason the check has a title of its own. */
export function noteReason(storage: StorageService, title?: string): void {
  if (title) storage.setData(WHY, title);
  else storage.removeData(WHY);
}

export const reasonOfCheck = (storage: StorageService): string | null => storage.getData(WHY);

const MAIL = 'changeEmailDisney';

/** Notes the address that a benefit is sent to: the check hands it on to the partner. */
export const notePartnerMail = (storage: StorageService, email: string): void =>
  storage.setData(MAIL, email);

/** Gives the noted address once, and forgets it. */
export function takePartnerMail(storage: StorageService): string | null {
  const email = storage.getData(MAIL);
  storage.removeData(MAIL);
  return email;
}
