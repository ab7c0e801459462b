import { StorageService } from '../storage/storage.service';

const AWAITED = 'productWillChangeFromQPR';

// Notes that a link of the companion call service waits until the home has selected its line.

export const awaitLine = (storage: StorageService): void => storage.setData(AWAITED, 'true');
export const isLineAwaited = (storage: StorageService): boolean =>
  storage.getData(AWAITED) !== null;
export const awaitNoLine = (storage: StorageService): void => storage.removeData(AWAITED);
