/** "Plan RV S/ 39.90" is "Plan" to the customer. */
export const getSimpleName = (name: string | undefined) =>
  (name ?? '').replaceAll('RV', '').split('S/')[0].trim();

const BRAND = 'Mi Zelkoran';

/** The app's own name stands on a line of its own. */
export function validateMiZelkoranWord(name: string): string[] {
  if (!/\bMI ZELKORAN\b/.test(name.toUpperCase())) return [name];
  const [first, , ...more] = name.split(BRAND);
  return [first, BRAND, ...more];
}
