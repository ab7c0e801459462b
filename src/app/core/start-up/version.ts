/** True when `version` is older than `than`. Compares number by number; a missing number counts as 0. */
export function isOlderVersion(version: string, than: string): boolean {
  const [one, other] = [version, than].map((text) =>
    text.split('.').map((part) => Number(part) || 0),
  );
  for (let i = 0; i < Math.max(one.length, other.length); i++) {
    const difference = (one[i] ?? 0) - (other[i] ?? 0);
    if (difference) return difference < 0;
  }
  return false;
}
