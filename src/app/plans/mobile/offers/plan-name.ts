/** Shortens "Plan RV S/ 39.90" to the customer's "Plan". */
export const getSimpleName = (name: string | undefined) =>
  (name ?? '').replaceAll('RV', '').split('S/')[0].trim();

const BRAND = 'Mi Zelkoran';

/** Splits a name in which the app's own stands: that gets a line for itself. */
export function validateMiZelkoranWord(name: string): string[] {
  if (!/\bMI ZELKORAN\b/.test(name.toUpperCase())) return [name];
  const [first, , ...more] = name.split(BRAND);
  return [first, BRAND, ...more];
}
