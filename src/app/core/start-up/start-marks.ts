import { StorageService } from '../storage/storage.service';

/** Marks that a start or a sign-in leaves for the home, which reports each of them once. */
export type StartMark =
  /** The app was opened, and the home does not just show again. */
  | 'appOpening'
  /** The products were loaded anew. */
  | 'firstTime'
  /** Time at which the password was sent, from `performance.now()`. */
  | 'startTimeLoadingLogin';

export const leaveMark = (storage: StorageService, mark: StartMark, value = 'true'): void =>
  storage.setData(mark, value);

export const startMark = (storage: StorageService, mark: StartMark): string | null =>
  storage.getData(mark);

export const dropMark = (storage: StorageService, mark: StartMark): void =>
  storage.removeData(mark);
