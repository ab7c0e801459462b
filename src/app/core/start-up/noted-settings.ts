import { StorageService } from '../storage/storage.service';

// What the remote settings say and pages read one by one. `ApplicationStatusService` notes it at each start.

/** Whether a technician comes within some days, and nobody books a date. */
export const visitsHaveNoDate = (storage: StorageService): boolean =>
  storage.getData('isSLAOn') === '1';

/** So many of the next days are closed for visits. */
export const closedVisitDays = (storage: StorageService): number =>
  Number.parseInt(storage.getData('schedulingavailabledate') ?? '', 10) || 0;

/** Months that a line has to wait before its plan can change. */
export const monthsBeforeChange = (storage: StorageService): number =>
  Number(storage.getData('minnumbermonthstomakecapl')) || 0;

/** Mbps up to which homes are offered more. */
export const highestSpeed = (storage: StorageService): number =>
  Number(storage.getData('internetSpeedMax'));

/** How the older pages sign in; "loginP" asks whoever comes back once more. */
export const olderSignIn = (storage: StorageService): 'login' | 'loginP' | null =>
  storage.getData('login') as 'login' | 'loginP' | null;

/** Where the phone's store has the newer version that is due. */
export const storeOfUpdate = (storage: StorageService): string | null =>
  storage.getData('urlStore');

/** Where the content files lie, unless the build says so. */
export const contentStore = (storage: StorageService): string | null =>
  storage.getData('blobstorageurl');

const PUT_OFF = 'stepThroughUpdateScreen';

/** Until the home has come; the next start offers the update again. */
export const putOffUpdate = (storage: StorageService): void => storage.setData(PUT_OFF, 'paso');
export const isUpdatePutOff = (storage: StorageService): boolean =>
  storage.getData(PUT_OFF) !== null;
export const offerUpdateAgain = (storage: StorageService): void => storage.removeData(PUT_OFF);
