import { CATEGORIES } from './package-categories';
import { PackageCatalogItem } from './package-records';
import listZones from './roaming-zones.json';

/** A package as the catalogue shows it. */
export interface ShownPackage extends PackageCatalogItem {
  /** Region in which a roaming package is valid: "Zona Europa". */
  zone?: string;
  countries?: string[];
}

export function filterByType(
  catalogue: readonly PackageCatalogItem[],
  order: string,
): ShownPackage[] {
  const category = CATEGORIES[order]?.id;
  const found = catalogue.filter((item) =>
    item.category?.some(({ categoryId }) => categoryId === category),
  );
  if (category !== 'data') return found;
  return found.map((item) => {
    const { zone, countries } = listZones.find(({ id }) => id === item.paqueteId) ?? {};
    return { ...item, zone, countries };
  });
}
