import { StorageService } from '../storage/storage.service';

const AWAITED = 'productWillChangeFromQPR';

// Notes that a link waits on the home: until its product is selected, or until the customer has answered for which one it
// is. The home shows no pop-up of its own meanwhile.

export const awaitLine = (storage: StorageService): void => storage.setData(AWAITED, 'true');
export const isLineAwaited = (storage: StorageService): boolean =>
  storage.getData(AWAITED) !== null;
export const awaitNoLine = (storage: StorageService): void => storage.removeData(AWAITED);
