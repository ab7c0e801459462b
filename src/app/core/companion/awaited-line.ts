import { StorageService } from '../storage/storage.service';

const AWAITED = 'productWillChangeFromQPR';

// A link of the companion call service waits until the home has taken its line over.

export const awaitLine = (storage: StorageService): void => storage.setData(AWAITED, 'true');
export const isLineAwaited = (storage: StorageService): boolean =>
  storage.getData(AWAITED) !== null;
export const awaitNoLine = (storage: StorageService): void => storage.removeData(AWAITED);
