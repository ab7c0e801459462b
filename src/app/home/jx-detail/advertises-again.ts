import { StorageService } from '../../core/storage/storage.service';

const DETAIL = 'fromJxDetail';

/** The home of a bundle advertises once more when the customer comes back from one of its parts. */
export const advertiseAgain = (storage: StorageService, is: boolean): void =>
  storage.setData(DETAIL, is ? '0' : '1');

/** Once. */
export function takeAdvertising(storage: StorageService): boolean {
  const isDue = storage.getData(DETAIL) === '0';
  if (isDue) storage.removeData(DETAIL);
  return isDue;
}
