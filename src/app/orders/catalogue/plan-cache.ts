import { StorageService } from '../../core/storage/storage.service';

/** The plan and the balances that the home has loaded, null where it has not. */
export const getCachedPlanAndBalance = (storage: StorageService) => ({
  infoServiceDetailPlanMovil: storage.getJsonData<unknown>('infoServiceDetailPlanMovil'),
  infoServiceProductBalance: storage.getJsonData<unknown>('infoServiceProductBalance'),
});
