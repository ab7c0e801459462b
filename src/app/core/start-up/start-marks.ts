import { StorageService } from '../storage/storage.service';

/** Marks that a start or a sign-in stores for the home. The home reports each mark once. */
export type StartMark =
  /** The home has not shown yet since the app was opened. */
  | 'appOpening'
  /** The start has loaded the products from the back end. */
  | 'firstTime'
  /** Time at which the password was sent, from `performance.now()`. */
  | 'startTimeLoadingLogin';

export const leaveMark = (storage: StorageService, mark: StartMark, value = 'true'): void =>
  storage.setData(mark, value);

export const startMark = (storage: StorageService, mark: StartMark): string | null =>
  storage.getData(mark);

export const dropMark = (storage: StorageService, mark: StartMark): void =>
  storage.removeData(mark);
