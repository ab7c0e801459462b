import { StorageService } from '../storage/storage.service';

/** Facts about the signed-in customer. The start stores each under its own key. */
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

/** Names from the sign-in. `CustomerService` loads the names of a mobile line's owner. */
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

/** Depth of the inventory query, a code for the back end. It depends on the way in which the customer signed in. */
export const inventoryDepth = (storage: StorageService): string => storage.getData(DEPTH) ?? '3';

export const noteInventoryDepth = (storage: StorageService, depth: string): void =>
  storage.setData(DEPTH, depth);
