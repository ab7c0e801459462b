import { StorageService } from '../storage/storage.service';

const WORKING = 'selectedProductActive';

/** Whether the home has shown a product that works: whoever leaves a suspended one can go back there. */
export const hadWorkingLine = (storage: StorageService): boolean => !!storage.getData(WORKING);

export const noteWorkingLine = (storage: StorageService, product: object): void =>
  storage.setJsonData(WORKING, product);
