import { StorageService } from '../storage/storage.service';

/** Facts about the signed-in customer, which the start stores one by one. */
export interface Identity {
  /** "document", or "otp": by a mobile number and a code. */
  authenticationFlow: string;
  documentType: string;
  documentNumber: string;
  phoneNumber: string;
  email: string;
  fullName: string;
}

export const identity = (storage: StorageService, key: keyof Identity): string | null =>
  storage.getData(`MSAL${key}`);

export function noteIdentity(
  storage: StorageService,
  notes: { [key in keyof Identity]?: string | null },
): void {
  for (const [key, value] of Object.entries(notes)) storage.setData(`MSAL${key}`, value ?? '');
}

/** Names from the sign-in. Those of a mobile line's owner are asked for elsewhere. */
interface Names {
  fullName?: string;
  firstName?: string;
  lastName?: string;
}
const NAMES = 'MSALnames';

export const namesOf = (storage: StorageService): Names | null =>
  storage.getJsonData<Names>(NAMES, 'record');

export const noteNames = (storage: StorageService, names: Names): void =>
  storage.setJsonData(NAMES, names);

const DEPTH = 'valueDepthValidateProducConvergent';

/** How deep the start looks into the inventory: each way to sign in has its own. */
export const inventoryDepth = (storage: StorageService): string => storage.getData(DEPTH) ?? '3';

export const noteInventoryDepth = (storage: StorageService, depth: string): void =>
  storage.setData(DEPTH, depth);
