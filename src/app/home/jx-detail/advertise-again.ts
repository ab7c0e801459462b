import { StorageService } from '../../core/storage/storage.service';

const DETAIL = 'fromJxDetail';

/** Notes whether the home shows its advertising again the next time that it comes into view. */
export const advertiseAgain = (storage: StorageService, isDue: boolean): void =>
  storage.setData(DETAIL, isDue ? '0' : '1');

/** True when the advertising is due. The call also removes the note. */
export function takeAdvertising(storage: StorageService): boolean {
  const isDue = storage.getData(DETAIL) === '0';
  if (isDue) storage.removeData(DETAIL);
  return isDue;
}
