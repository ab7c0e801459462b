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

/** What a department, province or district of Peru is called. */
export const placeName = (code: string): string | undefined => NAMES[code];

/** All of Peru, for whoever lets the customer choose. One name alone is found sooner by its code. */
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
