/** Shortens "Plan RV S/ 39.90" to "Plan". */
export const getSimpleName = (name: string | undefined) =>
  (name ?? '').replaceAll('RV', '').split('S/')[0].trim();

const BRAND = 'Mi Zelkoran';

/** Splits a plan's name so that "Mi Zelkoran" has a line of its own. */
export function validateMiZelkoranWord(name: string): string[] {
  if (!/\bMI ZELKORAN\b/.test(name.toUpperCase())) return [name];
  const [first, , ...more] = name.split(BRAND);
  return [first, BRAND, ...more];
}
