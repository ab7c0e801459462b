import { StorageService } from '../../core/storage/storage.service';

/** The plan and the balances that the home has loaded, null where it has not. */
export const getCachedPlanAndBalance = (storage: StorageService) => ({
  infoServiceDetailPlanMovil: storage.getJsonData<unknown>('infoServiceDetailPlanMovil'),
  infoServiceProductBalance: storage.getJsonData<unknown>('infoServiceProductBalance'),
});

export interface MotorOffering {
  productOfferingPrice?: { id: string | number }[];
}

/** An offer of the last catalogue that the plan change has asked for, by its first price. */
export function findMotorOffer<Offering extends MotorOffering>(
  storage: StorageService,
  priceId: string | number,
): Offering | undefined {
  return storage
    .getJsonData<{ offeringsApiResponse?: Offering[] }>('offerResponseMotor')
    ?.offeringsApiResponse?.find(
      ({ productOfferingPrice }) => String(productOfferingPrice?.[0]?.id) === String(priceId),
    );
}
