import { StorageService } from '../storage/storage.service';

const WORKING = 'selectedProductActive';

/** True when the home has shown a working product, to which the customer can go back from a suspended one. */
export const hadWorkingLine = (storage: StorageService): boolean => !!storage.getData(WORKING);

export const noteWorkingLine = (storage: StorageService, product: object): void =>
  storage.setJsonData(WORKING, product);
