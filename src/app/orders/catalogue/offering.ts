import { StorageService } from '../../core/storage/storage.service';
import { CatalogueReply, Offering } from '../sale-replies';

/** How an offer is found again among what the catalogue has sent. */
export type OfferingKey =
  | { home: { offeringId?: string; productName?: string } }
  | { addOn: string | number | undefined }
  | { mobile: string | number | undefined };

const same = (one: unknown, other: unknown) => String(one) === String(other);

function isIt(offering: Offering, key: OfferingKey): boolean {
  if ('home' in key) {
    const { offeringId, productName } = key.home;
    return same(offering.id, offeringId) && offering.name === productName;
  }
  return 'addOn' in key
    ? same(offering.productSpecification?.[0]?.id, key.addOn)
    : same(offering.productOfferingPrice?.[0]?.id, key.mobile);
}

/** All offerings of a reply: some come as text, and some flows keep the reply with its status. */
export function offeringsOf(reply: CatalogueReply | { body?: CatalogueReply } | null): Offering[] {
  const { offeringsApiResponse } =
    (reply && 'body' in reply ? reply.body : (reply as CatalogueReply | null)) ?? {};
  const offerings =
    typeof offeringsApiResponse === 'string'
      ? (JSON.parse(offeringsApiResponse || '[]') as Offering[] | null)
      : offeringsApiResponse;
  return Array.isArray(offerings) ? offerings : [];
}

/** What stands behind an offer of this reply. */
export const offeringIn = (
  reply: Parameters<typeof offeringsOf>[0],
  key: OfferingKey,
): Offering | undefined => offeringsOf(reply).find((offering) => isIt(offering, key));

/** What stands behind an offer of the last catalogue. An order without it must not go out. */
export const offeringOf = (
  storage: StorageService,
  key: OfferingKey,
  stored = 'offerResponseMotor',
): Offering | undefined => offeringIn(storage.getJsonData<CatalogueReply>(stored), key);
