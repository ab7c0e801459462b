import names from './ubigeo.json';

const NAMES: Readonly<Record<string, string | undefined>> = names;
const LEVELS = ['department', 'province', 'district'] as const;

export interface GeoNode {
  /** Two digits for each level: "150122" lies in "1501", and that in "15". */
  id: string;
  name: string;
  level: (typeof LEVELS)[number];
  childrens?: GeoNode[];
}

/** Name of a department, province or district of Peru. */
export const placeName = (code: string): string | undefined => NAMES[code];

/** All places of Peru, for a page on which the customer chooses one. For a single name `placeName` is faster. */
export function departmentTree(): GeoNode[] {
  const departments: GeoNode[] = [];
  const known = new Map<string, GeoNode>();
  for (const [id, name] of Object.entries(names).sort(([one], [other]) => (one < other ? -1 : 1))) {
    const level = LEVELS[id.length / 2 - 1];
    const node = { id, name, level, ...(level !== 'district' && { childrens: [] }) };
    known.set(id, node);
    (known.get(id.slice(0, -2))?.childrens ?? departments).push(node);
  }
  return departments;
}
