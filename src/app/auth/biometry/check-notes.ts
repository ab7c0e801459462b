import { StorageService } from '../../core/storage/storage.service';

const WHY = 'BiometricTitle';

/** Stores the reason that the identity check shows as its title. Without one, the check has a general title. */
export function noteReason(storage: StorageService, title?: string): void {
  if (title) storage.setData(WHY, title);
  else storage.removeData(WHY);
}

export const reasonOfCheck = (storage: StorageService): string | null => storage.getData(WHY);

const MAIL = 'changeEmailDisney';

/** Stores the e-mail address for a benefit. The identity check passes it on to the partner's page. */
export const notePartnerMail = (storage: StorageService, email: string): void =>
  storage.setData(MAIL, email);

/** Returns the stored address, and forgets it. */
export function takePartnerMail(storage: StorageService): string | null {
  const email = storage.getData(MAIL);
  storage.removeData(MAIL);
  return email;
}
