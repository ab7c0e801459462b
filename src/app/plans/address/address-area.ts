import { GeoCatalog, GeoNode } from '../../shared/geo/geo-catalog';
import { AddressArea } from './service-address.service';

/** The names behind "150122"; nothing for a place that nobody knows. */
export function getAreaObject(areaCode: string | undefined): AddressArea | null {
  if (!areaCode) return null;
  const within = (nodes: readonly GeoNode[] | undefined, digits: number) =>
    nodes?.find(({ id }) => id === areaCode.slice(0, digits));
  const department = within(GeoCatalog.DepartmentTree, 2);
  const province = within(department?.childrens, 4);
  const district = within(province?.childrens, 6);
  return department && province && district
    ? { department: department.name, province: province.name, district: district.name }
    : null;
}
