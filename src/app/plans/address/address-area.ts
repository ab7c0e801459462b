import { placeName } from '../../shared/geo/places';
import { AddressArea } from './service-address.service';

/** Names for an area code like "150122"; null when one of them is unknown. */
export function getAreaObject(areaCode: string | undefined): AddressArea | null {
  if (!areaCode || areaCode.length < 6) return null;
  const [department, province, district] = [2, 4, 6].map((end) =>
    placeName(areaCode.slice(0, end)),
  );
  return department && province && district ? { department, province, district } : null;
}
