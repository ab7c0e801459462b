import { readFileSync, writeFileSync } from 'node:fs';

export interface Change {
  place: string | RegExp;
  replacement: string;
  /** What the file holds already when this is no longer needed. */
  unless?: string;
}

/** Changes a file that the platform's project came with. It may have been changed so before. */
export function change(file: string, changes: readonly Change[]): void {
  const before = readFileSync(file, 'utf8');
  let text = before;
  for (const { place, replacement, unless } of changes) {
    if (unless && before.includes(unless)) continue;
    if (typeof place === 'string' ? !text.includes(place) : text.search(place) < 0)
      throw new Error(`${file} has nothing like ${String(place)} any more`);
    text = text.replace(place, replacement);
  }
  writeFileSync(file, text);
}

/** Both platforms compare versions as whole numbers, too. */
export const buildOf = (version: string) =>
  version.split('.').reduce((number, part) => number * 100 + Number(part), 0);
