import { StorageService } from '../storage/storage.service';

/** What a start or a sign-in leaves for the home that follows, which reports it once. */
export type StartMark =
  /** The app was opened, and has not just come back to the home. */
  | 'appOpening'
  /** The products were loaded anew. */
  | 'firstTime'
  /** When the password was sent, in milliseconds since the app's page was there. */
  | 'startTimeLoadingLogin';

export const leaveMark = (storage: StorageService, mark: StartMark, value = 'true'): void =>
  storage.setData(mark, value);

export const startMark = (storage: StorageService, mark: StartMark): string | null =>
  storage.getData(mark);

export const dropMark = (storage: StorageService, mark: StartMark): void =>
  storage.removeData(mark);
