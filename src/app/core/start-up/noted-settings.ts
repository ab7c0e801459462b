import { StorageService } from '../storage/storage.service';

// Remote settings that pages read one by one. `ApplicationStatusService` stores them at each start.

/** True when the customer cannot book a date: the technician comes within some days. */
export const visitsHaveNoDate = (storage: StorageService): boolean =>
  storage.getData('isSLAOn') === '1';

/** Number of days after today on which no visit can be booked. */
export const closedVisitDays = (storage: StorageService): number =>
  Number.parseInt(storage.getData('schedulingavailabledate') ?? '', 10) || 0;

/** Months that a line has to wait before its plan can change. */
export const monthsBeforeChange = (storage: StorageService): number =>
  Number(storage.getData('minnumbermonthstomakecapl')) || 0;

/** Mbps below which a home is offered a faster plan. */
export const speedWithoutOffer = (storage: StorageService): number =>
  Number(storage.getData('internetSpeedMax'));

/** Mode of the older sign-in pages. With "login" they show their form; otherwise they lead to the start-up page. */
export const olderSignIn = (storage: StorageService): 'login' | 'loginP' | null =>
  storage.getData('login') as 'login' | 'loginP' | null;

/** Address of the newer version in the phone's app store. */
export const storeOfUpdate = (storage: StorageService): string | null =>
  storage.getData('urlStore');

/** Address of the content store; without it the app uses the build's own address. */
export const contentStore = (storage: StorageService): string | null =>
  storage.getData('blobstorageurl');

const PUT_OFF = 'stepThroughUpdateScreen';

/** Puts off the update until the home shows. The next start offers the update again. */
export const putOffUpdate = (storage: StorageService): void => storage.setData(PUT_OFF, 'paso');
export const isUpdatePutOff = (storage: StorageService): boolean =>
  storage.getData(PUT_OFF) !== null;
export const offerUpdateAgain = (storage: StorageService): void => storage.removeData(PUT_OFF);
